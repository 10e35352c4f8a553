import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { OrderLine } from '../ordering/orders';

/** Asks what customers have bought in a period. */
export interface RankingQuery {
  /** Sorted by amount, the largest first. */
  moneyRankingType: 0;
  /** Grouped by product. */
  queryType: '2';
  startTime: string;
  endTime: string;
  customerIds: Id[];
}

export interface RankedProduct extends ProductNames {
  businessQuantity?: Amount;
  businessDealTotalPrice?: Amount;
  /** The amount of all products in the period. */
  sumMoney?: Amount;
}

export interface LatestOrder {
  orderNo?: string;
  createDate?: WrittenDate;
  orderMerchandiseDTO?: OrderLine[];
  orderTotalPrice?: Amount;
  sumMoney?: Amount;
}
