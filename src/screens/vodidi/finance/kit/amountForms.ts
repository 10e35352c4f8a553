import { textOf } from '@/components/form/entries';
import type { FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type Amount, isKnown, knownCurrency } from '@/core/unit/money';
import { form, type Question } from '@/documents/ask';
import { isNumber, numberOf } from '@/vocabulary/quantities';
import { given } from './figures';

/** "1234.50": an amount in a form. */
export const plainMoney = (amount: Amount): string => given(amount) ?? '';

/** "¥1,234.50". Empty if the document doesn't name the amount, which doesn't mean 0. */
export const moneyFact = (amount: Amount): string => knownCurrency(amount, { format: true }) ?? '';

/** An amount below a card. "-" if it is unknown. */
export const totalMoney = (amount: Amount): string => moneyFact(amount) || '-';

/** "500股" */
export const sharesFact = (count: Amount): string => (isKnown(count) ? `${count}股` : '');

/** "1,234.50": an amount that is shown beside an entry. */
export const shownMoney = (amount: Amount): string => knownCurrency(amount, { prefix: '', format: true }) ?? '';

export const tooLong = (length: number): string => `字符长度不能大于${length}位`;
export const wrongMoney = '金额请输入最多保留两位小数的正数';

export const fail = (fault: string): never => {
  throw fault;
};

/** An amount above 0 with at most two decimals. Throws what is wrong. */
export function moneyOf(entry?: Choice): number {
  return numberOf(textOf(entry), { decimals: 2 }) ?? fail(wrongMoney);
}

/** The text of an amount, which is sent as it was entered. Throws what is wrong. */
export function moneyTextOf(entry?: Choice, longest = 15): string {
  const text = textOf(entry);
  if (!isNumber(text, { decimals: 2 })) throw wrongMoney;
  if (text.length > longest) throw tooLong(longest);
  return text;
}

export function sharesOf(entry?: Choice, longest = 15): string {
  const text = textOf(entry);
  if (!isNumber(text, { decimals: 0 })) throw '股数请输入正数';
  if (text.length > longest) throw tooLong(longest);
  return text;
}

export const amountRow = <Name extends string>(title: string, name: Name, suffix = '元', placeholder = '请输入') => ({
  type: 'input' as const,
  title,
  name,
  required: true,
  number: 'byScreen' as const,
  attr: { suffix, placeholder },
});

/** A row with a known amount, which cannot be changed. */
export const knownRow = <Name extends string>(title: string, name: Name, value: string, suffix = '元') => ({
  type: 'text' as const,
  title,
  name,
  value,
  disabled: true,
  attr: { suffix },
});

/** A form that hands over its known amounts together with the entries. */
export const formWith =
  <Values extends object, Known extends object>(
    title: string,
    rows: FormField<Values>[],
    known: Known,
    values?: GivenValues<Values>,
  ): Question<Values & Known> =>
  ({ onSubmit, close }) =>
    form<Values>(title, rows, values)({ onSubmit: (entered) => onSubmit({ ...entered, ...known }), close });
