import type { Lease, LeaseTerms } from '@/api/records/finance/fixedAssets';
import { textOf } from '@/components/form/entries';
import type { Choice, FormField } from '@/components/form/formField';
import { regexp } from '@/core/regexp';
import { given, isAmount, plain } from '../kit/figures';

/** What an asset costs that is rented or let, and how long. */
export interface EnteredTerms {
  monthRent?: Choice;
  /** So many months are paid at once. */
  rentCycle?: Choice;
  rentTerm?: Choice;
}

/** Whoever rents pays the rent, whoever lets collects it. */
export interface Rented {
  period: 'paymentPeriod' | 'putPeriod';
  periodLabel: '交租周期' | '收租周期';
}

export const termRows = ({ periodLabel }: Rented): FormField<EnteredTerms>[] => [
  { type: 'input', title: '月租金', name: 'monthRent', required: true, attr: { type: 'number', suffix: '元' } },
  { type: 'input', title: periodLabel, name: 'rentCycle', required: true, attr: { type: 'number', suffix: '个月' } },
  { type: 'input', title: '租期', name: 'rentTerm', required: true, attr: { type: 'number', suffix: '个月' } },
];

export const termValues = (lease: Lease, { period }: Rented) => ({
  monthRent: given(lease.monthRentAmount),
  rentCycle: lease[period] ?? undefined,
  rentTerm: lease.rentTerm ?? undefined,
});

const isCount = (text: string): boolean => regexp.posInt.test(text) && text.length <= 11;

/** The terms as they are sent. Throws what is wrong. */
export function termsBody(entered: EnteredTerms, { period, periodLabel }: Rented): LeaseTerms {
  const [monthRent, rentCycle, rentTerm] = [textOf(entered.monthRent), textOf(entered.rentCycle), textOf(entered.rentTerm)];
  if (!isAmount(monthRent)) throw '月租金为1-11位的数字(最多两位小数)';
  if (!isCount(rentCycle)) throw `${periodLabel}为非零正整数`;
  if (!isCount(rentTerm)) throw '租期为非零正整数';
  if (Number(rentCycle) > Number(rentTerm)) throw `${periodLabel}需小于租期`;
  return { monthRentAmount: plain(monthRent), [period]: rentCycle, rentTerm };
}
