import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

export type WelfareType = 'COUPON' | 'RED_ENVELOPE' | 'EXCHANGE_VOUCHER';

/** Something that somebody was given to buy with. */
export interface Welfare {
  id?: Id;
  /** What it is worth, in yuan. */
  couponPrice?: Amount;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  /** It can no longer be used. */
  disabled?: boolean;
  /** Stored path of its picture. */
  pic?: string;
  couponName?: string;
  /** The order's total for which one coupon may be used, and how many may be in one order. */
  couponNeedPrice?: Amount;
  singleNumber?: number;
  /** The goods for which a coupon can be used. */
  className?: string;
  brandName?: string;
  /** The number of a red envelope or a voucher. */
  exchangeNumber?: string;
  /** What a voucher is exchanged for. */
  goodsName?: string;
}
