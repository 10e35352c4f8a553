import type { WrittenDate } from '@/core/unit/dates';
import { unit } from '@/core/unit';
import { type Amount, isKnown } from '@/core/unit/money';

/** An amount or a ratio for fields and requests: without its unit, and with all of its decimals. */
export const plain = (amount: Amount): string => unit.currency(amount, { prefix: '' });

/** An amount of a record for a field. Undefined if it is unknown. */
export const given = (amount: Amount): string | undefined => (isKnown(amount) ? plain(amount) : undefined);

/** The server expects ratios, while people enter percentages. */
export const toRatio = (percent: string): string => plain(unit.math.divide(percent, 100));
export const toPercent = (ratio: Amount): string | undefined => given(ratio) && plain(unit.math.multiply(ratio, 100));

export const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');
