import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';

/** Which lines are meant: of what is sold or bought, and those that are open or have ended. */
export type OrderStatusFlag = 'SALE_OPEN' | 'SALE_ENDED' | 'PURCHASE_OPEN' | 'PURCHASE_ENDED';

/** How far one product of an order is. What the server does not say of it, nobody knows. */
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

/** The server has one kind for both sides. */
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
