import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { OrderLine } from '../ordering/orders';

/** Being worked on, or handed in. */
export type PreOrderStatus = 'SUBMIT' | 'EFFECTIVE';

/** An order in the making, by somebody who trades for another company. */
export interface AgentPreOrder {
  id?: Id;
  businessNo?: string;
  orderStatus?: PreOrderStatus;
  /** The company that is traded for, */
  authCompanyId?: Id;
  authCompany?: string;
  /** and its customer, who gets the goods. */
  customerName?: string;
  createDate?: WrittenDate;
  dealTotalPrice?: number;
  productList?: OrderLine[];
}

export interface PreOrderQuery {
  orderStatus: PreOrderStatus;
  authCompanyId?: Id;
  startTime?: string;
  endTime?: string;
}

/** What all those come to that a search finds. */
export interface PreOrderSums {
  calculationInfo?: { sumBusinessMoney?: number }[];
}
