import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

type Text = string | null;

export type WelfareType = 'COUPON' | 'RED_ENVELOPE' | 'EXCHANGE_VOUCHER';

/** Something that somebody was given to buy with. */
export interface Welfare {
  id?: Id;
  /** What it is worth, in yuan. */
  couponPrice?: Amount;
  startDate?: string | number | null;
  endDate?: string | number | null;
  /** It can no longer be used. */
  disabled?: boolean | null;
  /** Stored path of its picture. */
  pic?: Text;
  couponName?: Text;
  /** The order's total for which one coupon may be used, and how many may be in one order. */
  couponNeedPrice?: Amount;
  singleNumber?: number | null;
  /** The goods for which a coupon can be used. */
  className?: Text;
  brandName?: Text;
  /** The number of a red envelope or a voucher. */
  exchangeNumber?: Text;
  /** What a voucher is exchanged for. */
  goodsName?: Text;
}
