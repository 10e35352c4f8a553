import type { TradeInstalment } from '@/api/records/trade/foreignTrade';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isNumber } from '@/vocabulary/quantities';

/** Up to three payments of an order: each with its part of the whole, in percent, and its day. */
export interface InstalmentValues {
  firstText?: Choice;
  secondText?: Choice;
  lastText?: Choice;
  date1?: Choice;
  date2?: Choice;
  date3?: Choice;
}

const payments = [
  { name: '首付', ratio: 'firstText', date: 'date1' },
  { name: '次付', ratio: 'secondText', date: 'date2' },
  { name: '尾付', ratio: 'lastText', date: 'date3' },
] as const;

/** The name of the payment at this place. */
export const paymentName = (index: number): string => payments[index]?.name ?? '';

export const byInstalments = '分期付款';

export const instalmentFields = (): FormField<InstalmentValues>[] =>
  payments.flatMap(({ name, ratio, date }, index): FormField<InstalmentValues>[] => [
    {
      type: 'input',
      title: `${name}比例`,
      name: ratio,
      isMarked: !index,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: '%' },
    },
    { type: 'date', title: `${name}日期`, name: date, isMarked: !index, attr: { minDate: unit.formatDate(new Date()) } },
  ]);

interface DateFault {
  message: string;
  /** The date that has to be chosen again. */
  refused?: 'date2' | 'date3';
}

const mostDays = 300;
const tooLate = '下单时间不大于300天';

/** What is wrong with the dates. If only the second one is missing, the last one isn't compared with any. */
export function dateFault(values: InstalmentValues, today = unit.formatDate(new Date())): DateFault | undefined {
  const [first, second, last] = payments.map(({ date }) => values[date]?.value as string | undefined);
  const isAfter = (day: string, before: string): boolean => unit.dateDiff(before, day, 'day') >= 1;
  const isFar = (day: string): boolean => unit.dateDiff(today, day, 'day') > mostDays;
  if (!first) return { message: '请先设置首次付款时间' };
  if (!second) return undefined;
  if (!isAfter(second, first)) return { message: '不能小于首次付款时间', refused: 'date2' };
  if (!last) return isFar(second) ? { message: tooLate, refused: 'date2' } : undefined;
  if (!isAfter(last, second)) return { message: '不能小于二次付款时间', refused: 'date3' };
  return isFar(last) ? { message: tooLate, refused: 'date3' } : undefined;
}

/** The payments as they are sent. Throws what is missing or wrong. */
export function instalmentsOf(values: InstalmentValues): TradeInstalment[] {
  const given = payments.map(({ name, ratio, date }, index) => ({
    name,
    number: index + 1,
    ratio: textOf(values[ratio]),
    day: values[date]?.value as string | undefined,
  }));
  // A payment counts if its date or its percentage was filled in.
  const asked = given.filter(({ ratio, day }, index) => !index || ratio || day);
  for (const { name, ratio } of asked) if (!ratio) throw `${name}比例不能为空`;
  for (const { name, day } of asked) if (!day) throw `${name}日期不能为空`;
  for (const { name, ratio } of asked) if (!isNumber(ratio, { decimals: 2, most: 100 })) throw `${name}比例填写错误`;
  const fault = dateFault(values);
  if (fault) throw fault.message;
  return asked.map(({ ratio, number, day }) => ({
    paymentRatio: unit.math.divide(ratio, 100),
    paymentTermNo: number,
    payDate: unit.formatDate(day),
  }));
}

/** Agreed payments, as the form holds them. A date that has passed has to be chosen again. */
export const instalmentValues = (agreed?: TradeInstalment[], today = unit.formatDate(new Date())): InstalmentValues =>
  Object.assign(
    {},
    ...(agreed ?? []).slice(0, payments.length).map(({ paymentRatio, payDate }, index) => {
      const { ratio, date } = payments[index]!;
      const day = unit.formatDate(payDate);
      return {
        [ratio]: { value: String(unit.math.multiply(paymentRatio, 100)) },
        ...(day >= today && { [date]: { label: day, value: day } }),
      };
    }),
  );
