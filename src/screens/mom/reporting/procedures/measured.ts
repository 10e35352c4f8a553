import { isNumber } from '@/vocabulary/quantities';

/** A typed number of up to six decimals. Throws what to enter instead; `noun` is the name of the quantity. */
export function measured(text: string, noun = ''): number {
  if (!isNumber(text, { decimals: 6, length: 11 })) throw `${noun}大于零11位以下的数字(最多六位小数)`;
  return Number(text);
}
