import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/form/formField';
import { regexp } from '@/core/regexp';
import { type Amount, yuan } from '@/core/unit/money';

/** An amount of money that was typed, as the server takes it. Throws what is wrong with it. */
export function amountOf(entry?: Choice): string {
  const text = textOf(entry);
  if (!regexp.currencyM.test(text) || text.length > 11) throw '金额为0-11位(且保留两位小数)';
  return text;
}

/** An amount that the server leaves out is not 0. */
export const inYuan = (amount: Amount): string => (amount === undefined || amount === null || amount === '' ? '-' : yuan(amount));
