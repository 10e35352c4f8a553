import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { AgencyUnit, PayingUnit } from '@/api/records/people/pay';
import { vodidiHuman } from '@/api/vodidiHuman';
import { namedChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { approvalTabs, recordTabs } from '../kit/staffRecords';

interface UnitForm {
  unitName: Chosen<PayingUnit>;
}

const rows = (): FormField<UnitForm>[] => {
  const units = choices(account.dealingsUnitListSearch, 'unitName', 'unitId', { type: 'Paying_Unit' });
  return [{ ...choiceField('代理企业名称', 'unitName', 'selectStr', units, { placeholder: '请选择' }), required: true }];
};

const unitOf = ({ unitName }: UnitForm): PayingUnit => ({ unitId: unitName.value, unitName: unitName.label });

const add = adding({
  ask: () => form<UnitForm>('新增', rows()),
  send: (values, { pageId }) => call(vodidiHuman.agencyCompanyApprovalAdd, { ...unitOf(values), pageId }),
});

const edit = editing({
  ask: ({ unitName, unitId }: AgencyUnit) => form<UnitForm>('修改', rows(), { unitName: namedChoice(unitName, unitId) }),
  send: ({ agencyCompanyId }, values) => call(vodidiHuman.agencyCompanyApprovalUpdate, { ...unitOf(values), agencyCompanyId }),
});

/** Companies that pay wages in the place of this one. */
export const agencyUnits = approvedKind({
  title: '代理企业',
  tabs: recordTabs<AgencyUnit, 'agencyCompanyId'>({
    list: vodidiHuman.getAgencyCompanyApprovalList,
    id: 'agencyCompanyId',
    approvalType: 'AgencyCompanyApproval',
    tabs: approvalTabs('ADOPT'),
    isOfMaker: true,
    search: (state) => () => {
      const status = state === 'total' ? undefined : state;
      const units = choices(vodidiHuman.getAgencyCompanyApprovalUnitNameList, 'unitName', 'unitId', { status });
      return [choiceField('代理企业名称', 'unitName', 'unitName', units, { placeholder: '请选择' }), periodField];
    },
    searchNames: { unitName: 'unitId' },
    facts: ({ unitName }) => [['代理企业名称', unitName]],
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  canReject: true,
  add,
  edit,
  submit: ({ agencyCompanyId }, { pageId }) => call(vodidiHuman.agencyCompanyApprovalBatchSubmit, { ids: [agencyCompanyId], pageId }),
  cancel: ({ agencyCompanyId }) => call(vodidiHuman.agencyCompanyApprovalCancel, { agencyCompanyId }),
  approve: ({ agencyCompanyId }, { next, remark }) =>
    call(vodidiHuman.agencyCompanyApprovalUpdateStatus, { ids: [agencyCompanyId], status: next, approvalRemark: remark }),
  remove: ({ agencyCompanyId }) => call(vodidiHuman.agencyCompanyApprovalDelete, { agencyCompanyId }),
});
