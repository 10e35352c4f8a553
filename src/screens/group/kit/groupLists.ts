import type { GroupState } from '@/api/records/group/approvalRequests';
import { groupGm } from '@/api/groupGm';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';

/** The tabs of what the head office decides on. */
export const groupStates: readonly [title: string, status: GroupState][] = [
  ['待审批', 'PENDING_APPROVAL'],
  ['已批准', 'EFFECTIVE'],
  ['已失效', 'INVALID'],
];

/** What the number of a record is called: with its approval it gets another one. */
export const numberName = (status?: GroupState): string => (status === 'EFFECTIVE' ? '批准单号' : '申请单号');

/** The companies that belong to the group by now. */
export const memberCompanies = choices(groupGm.selectCompanyName, 'childrenCompanyName', 'childrenCompanyId', {
  approvalStatus: 'EFFECTIVE',
});

/** Narrows a list down to one company of the group, and to a period. */
export const memberSearch = (): FormField[] => [
  choiceField('公司名称', 'customerName', 'childrenCompanyName', memberCompanies, { placeholder: '请选择' }),
  periodField,
];

export const memberSearchNames = { customerName: 'childrenCompanyId' };
