import type { Id } from '../../endpoint';
import type { OrderLine } from '../ordering/orders';

type Text = string | null;

/** Being worked on, or handed in. */
export type PreOrderStatus = 'SUBMIT' | 'EFFECTIVE';

/** An order in the making, by somebody who trades for another company. */
export interface AgentPreOrder {
  id?: Id;
  businessNo?: Text;
  orderStatus?: PreOrderStatus;
  /** The company that is traded for, */
  authCompanyId?: Id | null;
  authCompany?: Text;
  /** and its customer, who gets the goods. */
  customerName?: Text;
  createDate?: string | number | null;
  dealTotalPrice?: number | null;
  productList?: OrderLine[] | null;
}

export interface PreOrderQuery {
  orderStatus: PreOrderStatus;
  authCompanyId?: Id;
  startTime?: string;
  endTime?: string;
}

/** What all those come to that a search finds. */
export interface PreOrderSums {
  calculationInfo?: { sumBusinessMoney?: number }[] | null;
}
