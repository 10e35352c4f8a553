import { isNumber } from '@/vocabulary/quantities';

/** The number that was typed, of up to six decimals. Throws what to enter in its place; `noun` says what it counts. */
export function measured(text: string, noun = ''): number {
  if (!isNumber(text, { decimals: 6, length: 11 })) throw `${noun}大于零11位以下的数字(最多六位小数)`;
  return Number(text);
}
