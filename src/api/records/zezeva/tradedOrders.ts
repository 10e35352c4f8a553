import type { Id } from '../../endpoint';
import type { Consignment, Order, OrderType } from '../ordering/orders';
import type { OrderQuery, OrderSum } from '../ordering/shipping';
import type { SpecialConsignment, SpecialOrder } from '../specialSales/specialOrders';

/** An order of a trading account, or of one of those for which somebody acts as agent. */
export type TradedOrder = SpecialOrder;

export interface TradedConsignment extends SpecialConsignment {
  /** What all of its list come to: the first one has it. */
  statisticsOrderInfoVO?: OrderSum;
}

export type TradedOrderQuery = Omit<OrderQuery, 'orderStatus'> & Pick<Order, 'orderNo' | 'orderStatus'>;

export interface TradedConsignmentQuery {
  orderConsignmentBillId: Id;
  orderType: OrderType;
  orderStatus: string;
}

/** The goods have come, with what the receiver has signed. */
export interface Arrival extends Pick<Order, 'deliveryCertificate'> {
  consignmentBillId?: Consignment['orderConsignmentBillId'];
}
