import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { OrderLine } from '../ordering/orders';

/** The order is still being edited, or was submitted. */
export type PreOrderStatus = 'SUBMIT' | 'EFFECTIVE';

/** An order that an agent prepares for another company. */
export interface AgentPreOrder {
  id?: Id;
  businessNo?: string;
  orderStatus?: PreOrderStatus;
  /** The company for which the agent trades. */
  authCompanyId?: Id;
  authCompany?: string;
  /** The company's customer, who gets the goods. */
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

/** The sums of all orders that a search finds. */
export interface PreOrderSums {
  calculationInfo?: { sumBusinessMoney?: number }[];
}
