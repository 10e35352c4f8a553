import { isNumber } from '@/vocabulary/quantities';

const longest = 15;
export const tooLong = '字符长度不能大于15位';
export const isTooLong = (text: string): boolean => text.length > longest;

/** An amount above 0, as a number. Throws what is wrong with the text. */
export function moneyOf(text: string): number {
  if (!isNumber(text, { decimals: 2 })) throw '金额请输入最多保留两位小数的正数';
  if (isTooLong(text)) throw tooLong;
  return Number(text);
}
