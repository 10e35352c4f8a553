import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/form/formField';
import { regexp } from '@/core/regexp';

/** A typed amount of money. Throws why it is none; `canBeZero` where nothing may be owed. */
export function amountOf(entry?: Choice, canBeZero = false): string {
  const text = textOf(entry);
  const isAmount = (canBeZero ? regexp.currency : regexp.currencyM).test(text) && text.length <= 11;
  if (!isAmount) throw '非法金额，保留两位小数';
  return text;
}
