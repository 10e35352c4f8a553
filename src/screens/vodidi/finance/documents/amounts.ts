import { regexp } from '@/core/regexp';
import { numberOf } from '@/vocabulary/quantities';

const longest = 15;
export const tooLong = '字符长度不能大于15位';
export const isTooLong = (text: string): boolean => text.length > longest;

/** The number that a text gives, written plainly: "0.50" is 0.5, and nothing is 0. What is none stays as it was typed. */
export const plainNumber = (text: string): string => String(numberOf(text || '0') ?? text);

/** An amount above 0, as a number. Throws what is wrong with the text. */
export function moneyOf(text: string): number {
  if (!regexp.currencyM.test(text)) throw '金额请输入最多保留两位小数的正数';
  if (isTooLong(text)) throw tooLong;
  return Number(text);
}
