import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '@/api/endpoint';
import type { LineGrade } from './grades';
import type { Order, OrderLine } from '../ordering/orders';

/** What a request is about: the terms of an order, its products, or when they are delivered. */
export type ChangeSubject = 'Order_Change' | 'Product_Change' | 'Delivery_Change';

/** Which of an order's terms is another one. */
export type ChangeType = 'Design_Change' | 'Quantity_Change' | 'Price_Change' | 'Payment_Change';

export type ChangeState = 'Wait_Submit' | 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail';

/** How much of a line stands in one state. */
export interface StateQuantity {
  itemId?: Id;
  orderStatus?: string;
  businessQuantity?: Amount;
  smallestUnitName?: string;
  unitName?: string;
  /** "DELETE" is to be cancelled. */
  operateStatus?: string;
}

/** A line of an order that can be changed. */
export interface ChangeableLine extends OrderLine {
  productCode?: string;
  gradeList?: LineGrade[];
  /** Which part of a grade it is, unless the line says so itself. */
  gradeInfo?: Pick<OrderLine, 'diameterRangeStr' | 'lengthRangeStr'>;
  packageRelationJson?: string;
  packageRelationName?: string;
  unitId?: Id;
  /** When it is to be delivered. */
  planDate?: WrittenDate;
  itemStatusList?: StateQuantity[];
  /** "ADD" of one that comes with the request. */
  operateStatus?: string;
}

export interface ChangeableOrder extends Pick<Order, 'orderNo' | 'connectionFlag' | 'zezevaFlag'> {
  warehouseId?: Id;
  warehouseName?: string;
  warehouseType?: string;
  /** "GRADE_GROUP" of goods that are sold by grades. */
  pageType?: string;
  /** It can have further products. */
  addFlag?: boolean;
  orderItemList?: ChangeableLine[];
}

export interface ChangeableOrderQuery {
  customerEnterpriseId?: Id;
  /** Part of its number. */
  condition?: string;
}

export interface ChangeCustomer {
  customerId?: Id;
  customerName?: string;
}

/** How much of a line can still be another quantity, and where all of it stands. */
export interface ChangeableQuantity {
  orderQuantity?: Amount;
  changeQuantity?: Amount;
  acceptQuantity?: Amount;
  productionQuantity?: Amount;
  inventoryQuantity?: Amount;
}

/** Goods of which a request speaks. */
export interface ChangedGoods extends OrderLine {
  /** By state. */
  statusQuantityMap?: Record<string, Amount | undefined>;
  /** "ADD" or "DELETE" of products. */
  operateStatus?: string;
}

/** Another day on which a line is to be delivered. */
export interface DeliveryChange extends Pick<OrderLine, 'itemId' | 'productId' | 'productName' | 'diameterRangeStr' | 'lengthRangeStr'> {
  preDeliveryDate?: WrittenDate;
  sufDeliveryDate?: WrittenDate;
}

/** What is asked to be another one of an order. */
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
  /** Of products: quantities of lines that are there, by their states, and then new lines. */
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
  /** Who made it, and when. */
  userId?: Id;
  createDate?: WrittenDate;
  changeQuantity?: Amount;
  preChangePrice?: Amount;
  /** It may be deleted. */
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

/** Requests by their numbers. Those about terms name no type. */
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
