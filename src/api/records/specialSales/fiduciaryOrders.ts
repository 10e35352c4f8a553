import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { OrderLine } from '../ordering/orders';
import type { TradePartner } from '../ordering/trade';

/** Orders for work on goods that belong to the customer. */

/** How the goods of a line are made, as the server knows it. */
export interface WaysOfMaking {
  purchaseBomId?: Id;
  purchaseProcessBomId?: Id;
  purchaseProductId?: Id;
  saleBomId?: Id;
  saleProcessBomId?: Id;
  saleProductId?: Id;
}

/** Companies from which such work is received, or those to which it is entrusted. */
export interface EntrustingQuery {
  processType: 'RECEIVE' | 'ENTRUST';
  customerName?: string;
}

export type EntrustingCompany = Pick<TradePartner, 'companyId' | 'relationId' | 'shortname' | 'zezevaFlag' | 'connectionFlag'>;

/** How far the goods of accepted orders are. */
export interface ProgressQuery {
  itemList: { purchaseNo?: string; items: Pick<OrderLine, 'itemId'>[] }[];
}

export interface MadeSoFar {
  itemId?: Id;
  /** When all will be made. */
  planDate?: WrittenDate;
  quantity?: Amount;
}

export interface OrderProgress {
  purchaseNo?: string;
  items?: MadeSoFar[];
}
