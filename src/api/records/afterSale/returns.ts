import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { OrderType } from '../ordering/orders';

/** What the customer gets for returned goods: money, other goods, or a lower bill. */
export type ReturnMethod = 'Return_Goods' | 'Exchange_Goods' | 'Cut_Account_Return_Of_Goods';

/** A return method as a return stores it. If the goods have an invoice, the value also says the invoice's state. */
export type ReturnKind =
  | ReturnMethod
  | 'Certified_Invoice_Return_Goods'
  | 'Across_The_Month_Uncertified_Invoice_Return_Goods'
  | 'This_Month_Uncertified_Invoice_Return_Goods';

/** The company with which goods were traded: the buyer of sold goods, or the supplier of bought goods. */
export interface TradedWith {
  orderType: OrderType;
  purchaserId?: Id;
  supplierId?: Id;
}

/** Asks for a partner's orders of which something was delivered, by a part of the order number. */
export type DeliveredOrderQuery = TradedWith & { condition?: string };

/** Asks for the delivered products of one order, or of all the partner's orders. */
export interface DeliveredProductQuery extends DeliveredOrderQuery {
  orderNo?: string;
  /** Always sent: an empty text for sales, 0 for purchases. */
  invoice?: '' | 0;
  invoiceNo?: string;
}

export interface DeliveredProduct extends ProductNames {
  productName?: string;
  materialId?: Id;
  purchaseProductId?: Id;
  /** For purchases, the id of the order's line. In some answers, the prices have it instead. */
  itemId?: Id;
  materialCode?: string;
  picturePath?: string;
  smallestUnitName?: string;
  packageValueList?: string;
  /** Whether the goods are counted or measured. If it is missing, the screen that reads it decides. */
  unitType?: string;
}

/** Asks how much of some products can still be returned. */
export interface ReturnableQuery extends TradedWith {
  orderNo?: string;
  invoiceNo: string;
  productCodes: (string | undefined)[];
  /** The number of the return that is being changed. Its own lines don't count. */
  filterReturnNo?: string;
}

/** How much of a product can still be returned at one of its prices. */
export interface Returnable {
  materialCode?: string;
  saleProductId?: Id;
  purchaseProductId?: Id;
  /** For purchases, the id of the order's line. */
  itemId?: Id;
  businessDealPrice?: Amount;
  businessQuantity?: Amount;
  unitType?: string;
}

/** Asks for the states of an order's invoices. Each method has its own names for the order and the return method. */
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

/** The state of a return. Bought goods leave the warehouse, sold goods come into it. "Remove" is in no list. */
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

/** What was wrong with the goods, if somebody has entered it. */
export interface ReturnReason {
  complaintItem?: string;
  issueDescription?: string;
  /** Paths of pictures, joined by ";". */
  issuePic?: string;
}

/** A returned product, with its quantities in each state. */
export interface ReturnItem extends DeliveredProduct {
  returnOfGoodsType?: ReturnKind;
  returnPrice?: Amount;
  plannedReturnQuantity?: Amount;
  orderNo?: string;
  purchaseOrderNo?: string;
  saleOrderNo?: string;
  saleProductId?: Id;
  /** The quantity of a return that has failed. */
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
  /** The customer of sold goods. Lists have `customer`, a return that is changed has `customerName`. */
  customer?: string;
  customerName?: string;
  purchaseEnterpriseId?: Id;
  /** The supplier of bought goods. Lists have `supplierName`, a return that is changed has `saleEnterpriseName`. */
  supplierName?: string;
  saleEnterpriseName?: string;
  saleEnterpriseId?: Id;
  /** The complaint that led to this return. */
  sourceComplaintBillId?: Id;
  sourceComplaintBillNo?: string;
  returnOfGoodsBillDetailDTOList?: ReturnItem[];
}

export interface ReturnQuery {
  orderType: OrderType;
  returnGoodsWorkflowFlag?: ReturnState;
  /** The partner's id, for sales and for purchases. */
  purchaseEnterpriseId?: Id;
  materialId?: Id;
  startTime?: string;
  endTime?: string;
  /** For look-ups: `customerName` and `condition` are parts of names, `changePage` is the page of partners. */
  customerName?: string;
  condition?: string;
  changePage?: number;
}

type EnteredItem = Pick<ReturnItem, 'returnPrice' | 'plannedReturnQuantity' | 'materialCode' | 'saleProductId' | 'purchaseProductId'>;

/** A return that is added or changed. */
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

/** Changes the state of a return. */
export interface ReturnMove {
  orderType: OrderType;
  returnGoodsId: Id;
  returnOfGoodsType: ReturnKind | '';
  returnGoodsWorkflowFlag: ReturnState;
}

/** Removes the link between a return and its invoices. */
export interface InvoiceRelease extends ReturnMove {
  invoiceNo?: string;
  returnOfGoodsBillDetailBOList: Pick<ReturnItem, 'purchaseOrderNo' | 'saleOrderNo' | 'purchaseProductId' | 'saleProductId'>[];
}
