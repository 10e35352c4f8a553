import type { Instalment } from '@/api/records/ordering/orders';
import { unit } from '@/core/unit';
import { isNumber } from '@/vocabulary/quantities';
import { plainValue } from '../form/entries';
import type { FormField, FormValues, GivenValues } from '../form/formField';

export type PayType = 'HAVEMONEYGOODS' | 'HAVEMONEYORDER' | 'GOODSPAYMONEY' | 'PERIODPAYMONEY';

export const payConditions: { label: string; value: PayType }[] = [
  { label: '有款发货', value: 'HAVEMONEYGOODS' },
  { label: '有款下单', value: 'HAVEMONEYORDER' },
  { label: '货到付款', value: 'GOODSPAYMONEY' },
  { label: '分期付款', value: 'PERIODPAYMONEY' },
];

/** What the dialog's rows hold: entries, or the plain values that it is given. */
export type PaymentValues = GivenValues<FormValues>;

/** What was entered, and the payments of a plan. */
export interface EnteredTerms {
  values: FormValues;
  instalments: Instalment[];
}

const ordinals = ['首次', '二次', '三次', '四次'];

/** Title of an instalment's date, by its position from 0. */
export const payPriceLabel = (position: number, last: boolean): string => `${last ? '尾' : ordinals[position]}付款时间`;

const labelOf = (payNumber: number, count: number): string => payPriceLabel(payNumber - 1, payNumber === count);
const withoutTime = (label: string): string => label.replace('时间', '');

const numbersTo = (count: number): number[] => Array.from({ length: count }, (_, index) => index + 1);

export const instalmentNames = (count: number): string[] =>
  numbersTo(count).flatMap((payNumber) => [`date${payNumber}`, `price${payNumber}`]);

export const payTypeIn = (values: PaymentValues): PayType => plainValue(values['payType']) as PayType;
export const payCountOf = (values: PaymentValues): number => Number(plainValue(values['payCount'])) || 0;

interface RowSettings {
  payConditonDisabled?: boolean;
  /** How many instalments the screen allows at the most. */
  maxPayCount?: number;
}

/** The rows of a condition, with those of `count` instalments. */
export function paymentRows(payType: PayType, count: number, { payConditonDisabled, maxPayCount = 3 }: RowSettings): FormField[] {
  const condition: FormField = {
    type: 'picker',
    title: '付款条件',
    name: 'payType',
    required: true,
    disabled: payConditonDisabled,
    empties: ['days', 'payCount', ...instalmentNames(count)],
    attr: { items: payConditions },
  };
  if (payType === 'GOODSPAYMONEY') {
    return [condition, { type: 'input', title: '货到付款时间', name: 'days', required: true, number: 'byScreen', attr: { suffix: '天' } }];
  }
  if (payType !== 'PERIODPAYMONEY') return [condition];
  const counts = numbersTo(maxPayCount).slice(1);
  const items = counts.map((value) => ({ label: String(value), value }));
  return [
    condition,
    { type: 'picker', title: '付款次数', name: 'payCount', required: true, empties: instalmentNames(count), attr: { items } },
    ...instalmentRows(count),
  ];
}

export const instalmentRows = (count: number): FormField[] =>
  numbersTo(count).flatMap((payNumber): FormField[] => [
    { type: 'date', title: labelOf(payNumber, count), name: `date${payNumber}`, required: true, attr: {} },
    {
      type: 'input',
      title: '金额',
      name: `price${payNumber}`,
      required: true,
      number: 'byScreen',
      disabled: payNumber === count,
      // The last amount is the rest of the total.
      attr: { suffix: '元', isFollowed: true },
    },
  ]);

const amountOf = (values: FormValues, payNumber: number): number => Number(plainValue(values[`price${payNumber}`])) || 0;
const dateOf = (values: FormValues, payNumber: number): string | undefined => values[`date${payNumber}`]?.value;

/** Rounds an amount to cents. Prices have up to four decimals, and so have the amounts that are computed with them. */
export const toCent = (amount: unknown): number => unit.math.round(Number(amount) || 0, 2);

/** The amount of the last instalment: the rest of the total. */
export function lastAmount(total: number | string | undefined, values: FormValues, count: number): string {
  const others = numbersTo(count - 1).map((payNumber) => amountOf(values, payNumber));
  return others.reduce<number>((rest, amount) => unit.math.subtract(rest, amount), toCent(total)).toFixed(2);
}

/** The first fault of the instalments, as a message. */
export function checkInstalments(values: FormValues, count: number, total?: number | string, totalName = '总金额'): string | undefined {
  let sum = 0;
  for (let payNumber = 2; payNumber <= count; payNumber++) {
    const previous = labelOf(payNumber - 1, count);
    const current = labelOf(payNumber, count);
    const previousDate = dateOf(values, payNumber - 1);
    const date = dateOf(values, payNumber);
    if (amountOf(values, payNumber - 1) <= 0) return `${withoutTime(previous)}金额必须大于零`;
    if (!isNumber(String(plainValue(values[`price${payNumber - 1}`])), { decimals: 2 })) return '非法金额,可保留两位小数';
    if (!previousDate) return `请先设置${previous}`;
    if (!(unit.dateDiff(previousDate, date ?? '', 'day') > 0)) return `${current}不能小于${previous}`;
    if (payNumber === count && amountOf(values, payNumber) <= 0) return '尾付款金额必须大于零';
    sum = unit.math.add(sum, amountOf(values, payNumber));
  }
  return Number(total) && sum > toCent(total) ? `不能大于${totalName}` : undefined;
}

export const instalmentList = (values: FormValues, count: number): Instalment[] =>
  numbersTo(count).map((payNumber) => ({ payNumber, payTime: dateOf(values, payNumber), payMoney: amountOf(values, payNumber) }));

const fixedNames: Record<string, string> = {
  date1: 'dateFirst',
  price1: 'priceFirst',
  date2: 'dateSecond',
  price2: 'priceSecond',
  date3: 'dateThree',
  price3: 'priceThree',
};
const formNames = Object.fromEntries(Object.entries(fixedNames).map(([form, fixed]) => [fixed, form]));

const rename = <Value>(values: Record<string, Value>, names: Record<string, string>): Record<string, Value> =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [names[name] ?? name, value]));

/** The values as screens send them, with fixed names for the first three instalments. */
export const toFixedNames = (values: FormValues): FormValues => rename(values, fixedNames);
export const toFormNames = (values: PaymentValues): PaymentValues => rename(values, formNames);
