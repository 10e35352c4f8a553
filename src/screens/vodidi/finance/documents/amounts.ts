import { numberOf } from '@/vocabulary/quantities';
import { fail, wrongMoney } from '../kit/amountForms';

const longest = 15;
export const tooLong = '字符长度不能大于15位';
export const isTooLong = (text: string): boolean => text.length > longest;

/** An amount above 0, as a number. Throws what is wrong with the text. */
export function moneyOf(text: string): number {
  const money = numberOf(text, { decimals: 2 }) ?? fail(wrongMoney);
  return isTooLong(text) ? fail(tooLong) : money;
}
