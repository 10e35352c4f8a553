import type { WrittenDate } from '@/core/unit/dates';
import { unit } from '@/core/unit';
import { type Amount, isKnown } from '@/core/unit/money';

/** An amount or a ratio as fields take it and the server is sent it: without its unit, and with more than two decimals where it has them. */
export const plain = (amount: Amount): string => unit.currency(amount, { prefix: '' });

/** What a record says, for a field: nothing stays nothing. */
export const given = (amount: Amount): string | undefined => (isKnown(amount) ? plain(amount) : undefined);

/** The server has ratios where people enter percent. */
export const toRatio = (percent: string): string => plain(unit.math.divide(percent, 100));
export const toPercent = (ratio: Amount): string | undefined => given(ratio) && plain(unit.math.multiply(ratio, 100));

export const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');
