import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { OrderLine } from '../ordering/orders';
import type { TradePartner } from '../ordering/trade';

/** Orders for work on goods that belong to the customer. */

/** The server's data on how the goods of a line are made. */
export interface WaysOfMaking {
  purchaseBomId?: Id;
  purchaseProcessBomId?: Id;
  purchaseProductId?: Id;
  saleBomId?: Id;
  saleProcessBomId?: Id;
  saleProductId?: Id;
}

/** Asks for the companies whose goods are processed here, or for those that process this company's goods. */
export interface EntrustingQuery {
  processType: 'RECEIVE' | 'ENTRUST';
  customerName?: string;
}

export type EntrustingCompany = Pick<TradePartner, 'companyId' | 'relationId' | 'shortname' | 'zezevaFlag' | 'connectionFlag'>;

/** Asks how far the goods of accepted orders are. */
export interface ProgressQuery {
  itemList: { purchaseNo?: string; items: Pick<OrderLine, 'itemId'>[] }[];
}

export interface MadeSoFar {
  itemId?: Id;
  /** When all goods will be finished. */
  planDate?: WrittenDate;
  quantity?: Amount;
}

export interface OrderProgress {
  purchaseNo?: string;
  items?: MadeSoFar[];
}
