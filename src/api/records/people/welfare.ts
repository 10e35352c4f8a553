import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

export type WelfareType = 'COUPON' | 'RED_ENVELOPE' | 'EXCHANGE_VOUCHER';

/** A coupon, a voucher or a red envelope that an employee was given. */
export interface Welfare {
  id?: Id;
  /** The value in yuan. */
  couponPrice?: Amount;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  /** Whether it can no longer be used. */
  disabled?: boolean;
  /** The stored path of the picture. */
  pic?: string;
  couponName?: string;
  /** The total that an order needs for one coupon. `singleNumber`: how many coupons can be used in one order. */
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
