import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { OrderLine } from '../ordering/orders';

/** What customers have bought in some time. */
export interface RankingQuery {
  /** By amount, the largest first. */
  moneyRankingType: 0;
  /** By product. */
  queryType: '2';
  startTime: string;
  endTime: string;
  customerIds: Id[];
}

export interface RankedProduct extends ProductNames {
  businessQuantity?: Amount;
  businessDealTotalPrice?: Amount;
  /** Of all products in that time. */
  sumMoney?: Amount;
}

export interface LatestOrder {
  orderNo?: string;
  createDate?: WrittenDate;
  orderMerchandiseDTO?: OrderLine[];
  orderTotalPrice?: Amount;
  sumMoney?: Amount;
}
