import type { Lease, LeaseTerms } from '@/api/records/finance/fixedAssets';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Page } from '@/documents/operation';
import { given, plain } from '../kit/figures';

/** Adds the page's number to the look-ups of leases, as in all of their requests. */
export const askedOn = <Values>({ pageId }: Page, rows: FormField<Values>[]): FormField<Values>[] =>
  rows.map((row) => ({ ...row, attr: { ...row.attr, params: { ...row.attr?.params, pageId } } }));

/** The price and the duration of a lease. */
export interface EnteredTerms {
  monthRent?: Choice;
  /** The number of months that are paid at once. */
  rentCycle?: Choice;
  rentTerm?: Choice;
}

/** The tenant pays the rent, the landlord collects it: the server has a field for each. */
export interface Rented {
  period: 'paymentPeriod' | 'putPeriod';
  periodLabel: '交租周期' | '收租周期';
}

export const termRows = ({ periodLabel }: Rented): FormField<EnteredTerms>[] => [
  {
    type: 'input',
    title: '月租金',
    name: 'monthRent',
    required: true,
    number: { decimals: 2, length: 11, fault: '月租金为1-11位的数字(最多两位小数)' },
    attr: { suffix: '元' },
  },
  {
    type: 'input',
    title: periodLabel,
    name: 'rentCycle',
    required: true,
    number: { decimals: 0, length: 11, fault: `${periodLabel}为非零正整数` },
    attr: { suffix: '个月' },
  },
  {
    type: 'input',
    title: '租期',
    name: 'rentTerm',
    required: true,
    number: { decimals: 0, length: 11, fault: '租期为非零正整数' },
    attr: { suffix: '个月' },
  },
];

export const termValues = (lease: Lease, { period }: Rented) => ({
  monthRent: given(lease.monthRentAmount),
  rentCycle: lease[period],
  rentTerm: lease.rentTerm,
});

/** The entered terms as they are sent. Throws what is wrong. */
export function termsBody(entered: EnteredTerms, { period, periodLabel }: Rented): LeaseTerms {
  const [monthRent, rentCycle, rentTerm] = [textOf(entered.monthRent), textOf(entered.rentCycle), textOf(entered.rentTerm)];
  if (Number(rentCycle) > Number(rentTerm)) throw `${periodLabel}需小于租期`;
  return { monthRentAmount: plain(monthRent), [period]: rentCycle, rentTerm };
}
