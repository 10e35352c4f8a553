import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '@/api/endpoint';
import type { LineGrade } from './grades';
import type { Order, OrderLine } from '../ordering/orders';

/** What a request changes: the terms of an order, its products, or their delivery. */
export type ChangeSubject = 'Order_Change' | 'Product_Change' | 'Delivery_Change';

/** Which of an order's terms is changed. */
export type ChangeType = 'Design_Change' | 'Quantity_Change' | 'Price_Change' | 'Payment_Change';

export type ChangeState = 'Wait_Submit' | 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail';

/** The quantity of a line that is in one state. */
export interface StateQuantity {
  itemId?: Id;
  orderStatus?: string;
  businessQuantity?: Amount;
  smallestUnitName?: string;
  unitName?: string;
  /** "DELETE" if this quantity should be cancelled. */
  operateStatus?: string;
}

/** A line of an order that can be changed. */
export interface ChangeableLine extends OrderLine {
  productCode?: string;
  gradeList?: LineGrade[];
  /** The part of the grade, unless the line has it itself. */
  gradeInfo?: Pick<OrderLine, 'diameterRangeStr' | 'lengthRangeStr'>;
  packageRelationJson?: string;
  packageRelationName?: string;
  unitId?: Id;
  /** The planned date of delivery. */
  planDate?: WrittenDate;
  itemStatusList?: StateQuantity[];
  /** "ADD" for a line that is added by the request. */
  operateStatus?: string;
}

export interface ChangeableOrder extends Pick<Order, 'orderNo' | 'connectionFlag' | 'zezevaFlag'> {
  warehouseId?: Id;
  warehouseName?: string;
  warehouseType?: string;
  /** "GRADE_GROUP" for goods that are sold by grade. */
  pageType?: string;
  /** Whether products can be added to the order. */
  addFlag?: boolean;
  orderItemList?: ChangeableLine[];
}

export interface ChangeableOrderQuery {
  customerEnterpriseId?: Id;
  /** A part of the order's number. */
  condition?: string;
}

export interface ChangeCustomer {
  customerId?: Id;
  customerName?: string;
}

/** The quantity of a line that can still be changed, and the quantity in each state. */
export interface ChangeableQuantity {
  orderQuantity?: Amount;
  changeQuantity?: Amount;
  acceptQuantity?: Amount;
  productionQuantity?: Amount;
  inventoryQuantity?: Amount;
}

/** Goods in a request. */
export interface ChangedGoods extends OrderLine {
  /** The quantity in each state. */
  statusQuantityMap?: Record<string, Amount | undefined>;
  /** "ADD" or "DELETE" if products are changed. */
  operateStatus?: string;
}

/** A new delivery date for a line. */
export interface DeliveryChange extends Pick<OrderLine, 'itemId' | 'productId' | 'productName' | 'diameterRangeStr' | 'lengthRangeStr'> {
  preDeliveryDate?: WrittenDate;
  sufDeliveryDate?: WrittenDate;
}

/** A request to change an order, as it is entered. */
export interface OrderChangeEntry {
  changeType?: ChangeType | ChangeSubject;
  orderNo?: string;
  itemId?: Id;
  productId?: Id;
  preChangeQuantity?: Amount;
  sufChangeQuantity?: Amount;
  sufChangePrice?: Amount;
  preChangePayment?: string;
  sufChangePayment?: string;
  maxPayDayAfterReceipt?: Amount;
  /** For changed products: first the quantities of existing lines by their states, then new lines. */
  productList?: (StateQuantity | ChangeableLine)[];
  customerId?: Id;
  customerName?: string;
  orderChangeDeliveryList?: DeliveryChange[];
}

/** A request to change a sales order. It takes effect once it is approved. */
export interface OrderChange
  extends
    Omit<OrderChangeEntry, 'customerName' | 'orderChangeDeliveryList' | 'productList'>,
    Omit<ChangedGoods, 'orderNo'>,
    Pick<Order, 'isStart' | 'isAudit' | 'isWaitApp'> {
  businessNo?: string;
  tabValue?: ChangeState;
  customerName?: string;
  /** The author of the request, and its date. */
  userId?: Id;
  createDate?: WrittenDate;
  changeQuantity?: Amount;
  preChangePrice?: Amount;
  /** Whether the request may be deleted. */
  deleteSign?: boolean;
  merchandiseList?: ChangedGoods[];
  orderChangeDeliveryList?: DeliveryChange[];
}

export interface OrderChangeQuery {
  approvalEnum?: string;
  changeType?: ChangeSubject;
  customerId?: Id;
  orderNo?: string;
  startTime?: string;
  endTime?: string;
}

/** Identifies requests by their numbers. Requests about terms have no type. */
export interface OrderChangeNumbers {
  businessNos: (string | undefined)[];
  changeType?: ChangeSubject;
}

export interface OrderChangeApproval {
  auditState: string;
  approvalNos: (string | undefined)[];
  approvalRemark: string;
  changeType?: ChangeSubject;
}
