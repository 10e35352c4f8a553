import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';

/** Which lines are asked for: products that are sold or bought, and lines that are open or have ended. */
export type OrderStatusFlag = 'SALE_OPEN' | 'SALE_ENDED' | 'PURCHASE_OPEN' | 'PURCHASE_ENDED';

/** The progress of one product of an order. Missing fields are unknown. */
export interface OrderStatus {
  orderNo?: string;
  productId?: Id;
  productName?: string;
  /** The company with which the order was made. */
  customerId?: Id;
  planQuantity?: Amount;
  acceptQuantity?: Amount;
  waitMadeQuantity?: Amount;
  makingQuantity?: Amount;
  inStockQuantity?: Amount;
  deliveryQuantity?: Amount;
  receiptQuantity?: Amount;
  unreceivedQuantity?: Amount;
  failureQuantity?: Amount;
}

/** The server has a single type for sales and purchases. */
interface OrderStatusKind {
  orderType: 'ORDER_STATUS';
}

export type OrderStatusKey = OrderStatusKind & Pick<OrderStatus, 'orderNo' | 'productId'>;

export interface OrderStatusQuery extends OrderStatusKind {
  flag: OrderStatusFlag;
  startTime?: string;
  endTime?: string;
  customerId?: Id;
  productId?: Id;
}
