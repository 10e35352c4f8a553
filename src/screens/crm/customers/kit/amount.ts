import { yuan } from '@/core/unit/money';

/** Nothing as long as nobody knows how much it is. Who has bought for 0 has bought nothing, and that is known. */
export const amountOf = (value?: string | number): string => yuan(value) ?? '';
