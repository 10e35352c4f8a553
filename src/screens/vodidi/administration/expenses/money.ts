import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/form/formField';
import { regexp } from '@/core/regexp';

const longest = 11;

/** An amount as it was typed. Throws when it is none. */
export function checkedMoney(entry?: Choice, refusal = '非法金额，保留两位小数', pattern = regexp.currency): string {
  const money = textOf(entry);
  if (!pattern.test(money) || money.length > longest) throw refusal;
  return money;
}
