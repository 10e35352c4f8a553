import type { Id } from '../../endpoint';
import type { Consignment, Order, OrderType } from '../ordering/orders';
import type { OrderQuery, OrderSum } from '../ordering/shipping';
import type { SpecialConsignment, SpecialOrder } from '../specialSales/specialOrders';

/** An order of a trading account, or of a company for which an agent trades. */
export type TradedOrder = SpecialOrder;

export interface TradedConsignment extends SpecialConsignment {
  /** The sums of the whole list. Only the first consignment has them. */
  statisticsOrderInfoVO?: OrderSum;
}

export type TradedOrderQuery = Omit<OrderQuery, 'orderStatus'> & Pick<Order, 'orderNo' | 'orderStatus'>;

export interface TradedConsignmentQuery {
  orderConsignmentBillId: Id;
  orderType: OrderType;
  orderStatus: string;
}

/** Reports that goods have arrived, with the document that the receiver has signed. */
export interface Arrival extends Pick<Order, 'deliveryCertificate'> {
  consignmentBillId?: Consignment['orderConsignmentBillId'];
}
