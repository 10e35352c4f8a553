import type { ProductNames } from '@/core/productTexts';
import type { PageQuery } from './endpoint';
import type { OrderType } from './orders';

type Id = string | number;
type Text = string | null;
/** Money and quantities travel as numbers or as their texts. */
type Amount = number | string;

/** What becomes of goods that go back: money, others in their place, or less to be paid. */
export type ReturnMethod = 'Return_Goods' | 'Exchange_Goods' | 'Cut_Account_Return_Of_Goods';

/** The same as a return keeps it: one of goods with an invoice is told by the invoice's state. */
export type ReturnKind =
  | ReturnMethod
  | 'Certified_Invoice_Return_Goods'
  | 'Across_The_Month_Uncertified_Invoice_Return_Goods'
  | 'This_Month_Uncertified_Invoice_Return_Goods';

/** With whom goods were traded, by its company: the buyer of what was sold, or the supplier of what was bought. */
export interface TradedWith {
  orderType: OrderType;
  purchaserId?: Id;
  supplierId?: Id;
}

/** Asks for a partner's orders of which something was delivered, by a part of their number. */
export type DeliveredOrderQuery = PageQuery & TradedWith & { condition?: string };

/** Asks for what such an order has brought, or what all of them have. */
export interface DeliveredProductQuery extends DeliveredOrderQuery {
  orderNo?: string;
  /** Sent by habit: an empty text of sales, 0 of purchases. */
  invoice?: '' | 0;
  invoiceNo?: string;
}

export interface DeliveredProduct extends ProductNames {
  productName?: Text;
  materialId?: Id;
  purchaseProductId?: Id;
  materialCode?: string;
  picturePath?: Text;
  smallestUnitName?: Text;
  packageValueList?: Text;
  /** Nothing: see whoever reads it. */
  unitType?: Text;
}

/** Asks how much of some products may still go back. */
export interface ReturnableQuery extends TradedWith {
  orderNo?: string;
  invoiceNo: string;
  productCodes: (string | undefined)[];
  /** A return whose own lines don't count: the one that is being changed. */
  filterReturnNo?: string;
}

/** How much of a product may still go back at one of its prices. */
export interface Returnable {
  materialCode?: string;
  saleProductId?: Id;
  purchaseProductId?: Id;
  /** Of purchases: the line of the order. */
  itemId?: Id;
  businessDealPrice?: Amount;
  businessQuantity?: Amount;
  unitType?: Text;
}

/** Asks in which states the invoices of an order are. Everybody calls the order, and what is done with it, by another name. */
export interface InvoiceStatusQuery {
  handling?: ReturnMethod;
  returnOfGoodsType?: ReturnMethod;
  orderNo?: string;
  orderOn?: string;
  saleOrderNo?: string;
  complaintBillId?: Id;
}

export interface InvoiceStatus {
  label?: string;
  value?: ReturnKind;
}

/** Asks for the numbers of an order's invoices. */
export interface TaxNumberQuery {
  customerId?: Id;
  orderOn?: string;
  invoiceNo?: '';
}

/** Several invoices that belong together read as one number: "04471201/04471202". */
export interface TaxNumber {
  label?: string;
  value?: string;
}
