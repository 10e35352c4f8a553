import { plainValue, textOf } from '@/components/form/entries';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { FormRows } from '@/components/form/KtDialogPageList';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { type Amount, isKnown, knownCurrency } from '@/core/unit/money';
import { form, type Question } from '@/documents/ask';
import { isNumber, numberOf, type NumberRule } from '@/vocabulary/quantities';
import { given } from './figures';

/** "1234.50": an amount of a document in its form, with all of its decimals. */
export function plainMoney(amount: Amount): string {
  const text = given(amount) ?? '';
  return !text || Number(text) === Number(amount) ? text : String(amount);
}

/** "4.35": a ratio of a document in its form, as a percentage with all of its decimals. */
export const plainPercent = (ratio: Amount): string => (isKnown(ratio) ? plainMoney(unit.math.multiply(ratio, 100)) : '');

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

/** A figure in a form. `isStored`: the document that is changed had it before. */
type Figure = Chosen<{ isStored: boolean }>;

/** Marks the entries that still read as they did `before`, when the document came into its form. */
export function withStored<Values extends object>(entered: Values, before: GivenValues<Values> = {}): Values {
  const isStored = (name: string, entry: Choice): boolean =>
    textOf(entry) !== '' && textOf(entry) === textOf({ value: plainValue(before[name as keyof Values]) });
  const marked = Object.entries(entered).map(([name, entry]) => [name, isStored(name, entry) ? { ...entry, isStored: true } : entry]);
  return Object.fromEntries(marked) as Values;
}

/** The text of a figure. Throws what is wrong with a typed one. A stored one stays as it is: computers take others than phones do. */
function checked(entry: Figure | undefined, isRight: (text: string) => boolean, fault: string, longest = Infinity): string {
  const text = textOf(entry);
  if (entry?.isStored) return text;
  if (!isRight(text)) throw fault;
  if (text.length > longest) throw tooLong(longest);
  return text;
}

/** A figure that is sent as it was entered. Throws what is wrong. */
export const figureOf = (entry: Choice | undefined, rule: NumberRule, fault: string, longest?: number): string =>
  checked(entry, (text) => isNumber(text, rule), fault, longest);

/** A figure that is sent as a number. Throws what is wrong. */
export const numberIn = (entry: Choice | undefined, rule: NumberRule, fault: string, longest?: number): number =>
  Number(checked(entry, (text) => numberOf(text, rule) !== undefined, fault, longest));

/** An amount above 0 with at most two decimals. Throws what is wrong. */
export const moneyOf = (entry?: Choice, longest?: number): number => numberIn(entry, { decimals: 2 }, wrongMoney, longest);

/** The text of an amount, which is sent as it was entered. Throws what is wrong. */
export const moneyTextOf = (entry?: Choice, longest = 15): string => figureOf(entry, { decimals: 2 }, wrongMoney, longest);

export const sharesOf = (entry?: Choice, longest = 15): string => figureOf(entry, { decimals: 0 }, '股数请输入正数', longest);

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

/** A form with figures. Those of the document that is changed are sent as they were, unless others are typed. */
export const figureForm =
  <Values extends object>(title: string, rows: FormRows<Values>, values?: GivenValues<Values>): Question<Values> =>
  ({ onSubmit, close }) =>
    form<Values>(title, rows, values)({ onSubmit: (entered) => onSubmit(withStored(entered, values)), close });

/** A form that hands over its known amounts together with the entries. */
export const formWith =
  <Values extends object, Known extends object>(
    title: string,
    rows: FormField<Values>[],
    known: Known,
    values?: GivenValues<Values>,
  ): Question<Values & Known> =>
  ({ onSubmit, close }) =>
    figureForm<Values>(title, rows, values)({ onSubmit: (entered) => onSubmit({ ...entered, ...known }), close });
