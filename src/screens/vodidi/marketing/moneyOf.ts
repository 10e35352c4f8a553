import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/form/formField';
import { regexp } from '@/core/regexp';

/** An amount that was typed. Throws what is wrong with it. */
export function moneyOf(noun: string, typed?: Choice, longest = 11): string {
  const money = textOf(typed);
  if (!regexp.currencyM.test(money) || money.length > longest) throw `${noun}请输入大于0的数字，最多保留2位小数`;
  return money;
}
