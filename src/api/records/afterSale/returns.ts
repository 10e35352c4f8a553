import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { OrderType } from '../ordering/orders';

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
export type DeliveredOrderQuery = TradedWith & { condition?: string };

/** Asks for what such an order has brought, or what all of them have. */
export interface DeliveredProductQuery extends DeliveredOrderQuery {
  orderNo?: string;
  /** Sent by habit: an empty text of sales, 0 of purchases. */
  invoice?: '' | 0;
  invoiceNo?: string;
}

export interface DeliveredProduct extends ProductNames {
  productName?: string;
  materialId?: Id;
  purchaseProductId?: Id;
  /** Of purchases: the line of the order, if the product says it and not its prices. */
  itemId?: Id;
  materialCode?: string;
  picturePath?: string;
  smallestUnitName?: string;
  packageValueList?: string;
  /** Nothing: see whoever reads it. */
  unitType?: string;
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
  unitType?: string;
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

/** How far a return is. Bought goods leave the warehouse, sold ones come into it; "Remove" stands in no list. */
export type ReturnState =
  | 'Sale_Return_Pending'
  | 'Sale_Return_Waiting_Return'
  | 'Sale_Return_It_Has_Arrived'
  | 'Sale_Return_Tested'
  | 'Sale_Return_Warehousing'
  | 'Sale_Return_Cuttered'
  | 'Sale_Return_Expired'
  | 'Sale_Return_Remove'
  | 'Purchase_Return_Pending'
  | 'Purchase_Return_Out_Of_The_Library'
  | 'Purchase_Out_Of_Stock'
  | 'Purchase_Return_Cuttered'
  | 'Purchase_Return_Expired'
  | 'Purchase_Return_Remove';

/** What was wrong with the goods, as far as somebody has said so. */
export interface ReturnReason {
  complaintItem?: string;
  issueDescription?: string;
  /** Paths of pictures, joined by ";". */
  issuePic?: string;
}

/** A product that goes back, with its quantities on the way. */
export interface ReturnItem extends DeliveredProduct {
  returnOfGoodsType?: ReturnKind;
  returnPrice?: Amount;
  plannedReturnQuantity?: Amount;
  orderNo?: string;
  purchaseOrderNo?: string;
  saleOrderNo?: string;
  saleProductId?: Id;
  /** Of a return that came to nothing. */
  newSaleTheFailureOf?: Amount;
  newToGoodsNum?: Amount;
  newTheActuaQuantity?: Amount;
  newQualifiedQuantity?: Amount;
  newFailedQuantity?: Amount;
  actualStorageQuantity?: Amount;
}

export interface GoodsReturn extends ReturnReason {
  id?: Id;
  returnOfGoodsBillNo?: string;
  returnOfGoodsType?: ReturnKind;
  returnGoodsWorkflowFlag?: ReturnState;
  cutTheBillNo?: string;
  orderNo?: string;
  invoiceNo?: string;
  createDate?: WrittenDate;
  isAudit?: boolean;
  /** Whose goods were sold: in lists, and to be changed. */
  customer?: string;
  customerName?: string;
  purchaseEnterpriseId?: Id;
  /** The same of bought goods. */
  supplierName?: string;
  saleEnterpriseName?: string;
  saleEnterpriseId?: Id;
  /** The complaint that was handled so. */
  sourceComplaintBillId?: Id;
  sourceComplaintBillNo?: string;
  returnOfGoodsBillDetailDTOList?: ReturnItem[];
}

export interface ReturnQuery {
  orderType: OrderType;
  returnGoodsWorkflowFlag?: ReturnState;
  /** Of both sides. */
  purchaseEnterpriseId?: Id;
  materialId?: Id;
  startTime?: string;
  endTime?: string;
  /** Parts of the names that are looked for, and the page of partners. */
  customerName?: string;
  condition?: string;
  changePage?: number;
}

type EnteredItem = Pick<ReturnItem, 'returnPrice' | 'plannedReturnQuantity' | 'materialCode' | 'saleProductId' | 'purchaseProductId'>;

/** A return as it is sent, to be added or changed. */
export interface ReturnEntry extends ReturnReason {
  id?: Id;
  returnOfGoodsBillNo?: string;
  orderType: OrderType;
  orderNo?: string;
  purchaseEnterpriseId?: Id;
  saleEnterpriseId?: Id;
  returnOfGoodsType?: ReturnMethod;
  returnOfGoodsBillDetailDTOList: (EnteredItem & Pick<Returnable, 'businessQuantity'>)[];
  invoiceNo?: string;
  invoiceStatus?: ReturnKind;
  moduleId: number;
}

export interface ReturnApproval {
  approvalType: 'Order_Return_Goods';
  approvalEnum: string;
  returnOfGoodsBillBOList: Pick<GoodsReturn, 'returnOfGoodsBillNo' | 'id' | 'returnOfGoodsType' | 'invoiceNo'>[];
  pageId: number;
  approvalRemark: string;
}

/** Puts a return into a state. */
export interface ReturnMove {
  orderType: OrderType;
  returnGoodsId: Id;
  returnOfGoodsType: ReturnKind | '';
  returnGoodsWorkflowFlag: ReturnState;
}

/** Lets go of the invoices that a return has named. */
export interface InvoiceRelease extends ReturnMove {
  invoiceNo?: string;
  returnOfGoodsBillDetailBOList: Pick<ReturnItem, 'purchaseOrderNo' | 'saleOrderNo' | 'purchaseProductId' | 'saleProductId'>[];
}
