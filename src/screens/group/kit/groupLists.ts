import type { GroupState } from '@/api/records/group/approvalRequests';
import { groupGm } from '@/api/groupGm';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { type Amount, knownCurrency, math, reckoned } from '@/core/unit/money';

/** The states of records that the head office approves. */
export const groupStates: readonly [title: string, status: GroupState][] = [
  ['待审批', 'PENDING_APPROVAL'],
  ['已批准', 'EFFECTIVE'],
  ['已失效', 'INVALID'],
];

/** The name of a record's number: with the approval, the record gets a new number. */
export const numberName = (status?: GroupState): string => (status === 'EFFECTIVE' ? '批准单号' : '申请单号');

/** The companies that belong to the group now. */
export const memberCompanies = choices(groupGm.selectCompanyName, 'childrenCompanyName', 'childrenCompanyId', {
  approvalStatus: 'EFFECTIVE',
});

/** The search by company of the group and by period. */
export const memberSearch = (): FormField[] => [
  choiceField('公司名称', 'customerName', 'childrenCompanyName', memberCompanies, { placeholder: '请选择' }),
  periodField,
];

export const memberSearchNames = { customerName: 'childrenCompanyId' };

/** What goods cost together, as a text. "--" if nobody knows the price or the quantity of one of them. */
export const totalOf = (goods: { price: Amount; quantity: Amount }[]): string =>
  knownCurrency(reckoned(math.add, ...goods.map(({ price, quantity }) => reckoned(math.multiply, price, quantity))), { format: true }) ??
  '--';
