import type { Call, Id, Page as PageOf } from '@/api/endpoint';
import type { GroupState } from '@/api/records/group/approvalRequests';
import { groupGm } from '@/api/groupGm';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';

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

interface Offered {
  companyId?: Id;
}

/** A partner as they are offered by now, found by name. A record names them itself, but may leave out the relation to them. */
export async function partnerNow<Row extends Offered>(
  page: Page,
  asked: Call<PageOf<Row> | undefined>,
  partner: { companyId?: Id; relationId?: Id },
): Promise<Row | undefined> {
  // oxlint-disable-next-line local/unknown-is-not-none -- only where the record knows the relation itself.
  const found = await page.read(asked).catch((reason: unknown) => {
    if (!partner.relationId) throw reason;
    unit.Toast.show(reason);
  });
  return found?.itemList?.find(({ companyId }) => isSame(companyId, partner.companyId));
}
