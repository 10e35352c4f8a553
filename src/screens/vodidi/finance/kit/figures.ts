import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import { type Amount, isKnown } from '@/core/unit/money';
import { numberOf } from '@/vocabulary/quantities';

/** An amount or a ratio as fields take it and the server is sent it: without its unit, and with more than two decimals where it has them. */
export const plain = (amount: Amount): string => unit.currency(amount, { prefix: '' });

/** What a record says, for a field: nothing stays nothing. */
export const given = (amount: Amount): string | undefined => (isKnown(amount) ? plain(amount) : undefined);

/** More than zero, in yuan and fen. */
export const isAmount = (text: string): boolean => regexp.currencyM.test(text) && text.length <= 11;

/** Above 0 and up to 100. "0.50" is the number that it says. */
export const isPercent = (text: string): boolean => text.length <= 11 && regexp.percent.test(String(numberOf(text)));

/** The server has ratios where people enter percent. */
export const toRatio = (percent: string): string => plain(unit.math.divide(percent, 100));
export const toPercent = (ratio: Amount): string | undefined => given(ratio) && plain(unit.math.multiply(ratio, 100));

export const months = (count: Amount): string => `${count || 0}个月`;
export const day = (date: string | number | null | undefined): string => unit.formatDate(date, 'YYYY.MM.DD');
