import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/form/formField';
import { regexp } from '@/core/regexp';

const refusal = '非法金额，保留两位小数';

/** An amount of money as it was typed: in yuan, with up to 2 decimals. Throws `fault` where it is none, or longer than the server takes it. */
export function typedAmount(entry?: Choice, fault = refusal, pattern = regexp.currency): string {
  const text = textOf(entry);
  if (!pattern.test(text) || text.length > 11) throw fault;
  return text;
}

/** The same where none has to be given. */
export const typedAmountIfAny = (entry?: Choice, fault = refusal, pattern = regexp.currency): string | undefined =>
  textOf(entry) ? typedAmount(entry, fault, pattern) : undefined;

/** What is to be paid: nothing is no amount. */
export const typedPayment = (noun: string, entry?: Choice): string =>
  typedAmount(entry, `${noun}请输入数字（大于0，可保留2位小数）`, regexp.currencyM);
