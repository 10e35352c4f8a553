import { vodidiHuman } from '@/api/vodidiHuman';
import { call } from '@/api/endpoint';
import { staffField } from '@/components/business/staffFields';
import { labelOf, namedChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Fact } from '@/documents/kind';
import { staffLabel } from '@/vocabulary/staff';
import { getPayTerm } from '@/vocabulary/orders';
import { isNumber } from '@/vocabulary/quantities';
import type { EnteredPurchase } from './purchaseLines';

/** The condition that a member of the staff pays first. */
export const advance = '1';
const afterReceipt = '2';

/** The conditions of suppliers without a contract. Requests have them as texts. */
export const conditions: Choice[] = [
  { label: '垫付', value: advance },
  { label: '货到付款', value: afterReceipt },
  { label: '预付', value: '3' },
];

/** The terms of payment as a text. Requests and orders have them in different fields. */
export const paymentText = ({ paymentState, payTerm }: { paymentState?: string; payTerm?: string }): string =>
  labelOf(conditions, paymentState) || getPayTerm(paymentState) || paymentState || getPayTerm(payTerm);

const conditionOf = (told?: string): Choice | undefined => conditions.find(({ label }) => label === paymentText({ paymentState: told }));

/** The fields that a condition needs: for the person who pays first, or for the number of days. */
export const termsFields = ({ paymentState }: EnteredPurchase): FormField<EnteredPurchase>[] => [
  {
    type: 'picker',
    title: '付款条件',
    name: 'paymentState',
    required: true,
    attr: { placeholder: '请选择付款条件', items: conditions },
    empties: ['staffName', 'maxPayDayAfterReceipt'],
  },
  paymentState?.value === afterReceipt
    ? {
        type: 'input',
        title: '货到付款时间',
        name: 'maxPayDayAfterReceipt',
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: '天' },
      }
    : {
        ...staffField('垫付人', 'staffName', { from: call(vodidiHuman.staffListSearchByName, {}), placeholder: '请选择垫付人' }),
        required: paymentState?.value === advance,
        disabled: paymentState?.value !== advance,
      },
];

interface Terms {
  maxPayDayAfterReceipt?: string | number;
  advanceStaffId?: string;
  advanceStaffName?: string;
  advanceStaffNo?: string;
}

/** The entered terms as they are sent. Throws what is wrong with them. */
export function termsOf({ paymentState, staffName: payer, maxPayDayAfterReceipt }: EnteredPurchase): Terms {
  const days = textOf(maxPayDayAfterReceipt);
  if (paymentState?.value === afterReceipt) {
    if (days && !isNumber(days, { decimals: 0, from0: true })) throw '货到付款时间为0和0以上的整数';
    return { maxPayDayAfterReceipt: days };
  }
  if (paymentState?.value !== advance) return {};
  if (!payer?.value) throw '请选择垫付人';
  return { advanceStaffId: payer.staffId ?? payer.value, advanceStaffName: payer.staffName, advanceStaffNo: payer.staffNo };
}

/** The terms of a request: the condition, and the person who pays first or the number of days. */
export function termsFacts(condition: string | undefined, terms: Terms): Fact[] {
  const { value } = conditionOf(condition) ?? {};
  const payer = { staffName: terms.advanceStaffName, staffNo: terms.advanceStaffNo };
  return [
    ['付款条件', paymentText({ paymentState: condition })],
    ...(value === advance ? [['垫付人', staffLabel(payer)] satisfies Fact] : []),
    ...(value === afterReceipt ? [['货到付款时间', `${Number(terms.maxPayDayAfterReceipt) || 0}天`] satisfies Fact] : []),
  ];
}

/** The terms of a request, as the form holds them. */
export const givenTerms = (
  condition: string | undefined,
  { maxPayDayAfterReceipt, advanceStaffId, advanceStaffName, advanceStaffNo }: Terms,
) => {
  const person = { staffName: advanceStaffName, staffNo: advanceStaffNo };
  const payer = namedChoice(staffLabel(person), advanceStaffId);
  return { paymentState: conditionOf(condition), staffName: payer && { ...payer, ...person }, maxPayDayAfterReceipt };
};
