import { call } from '@/api/endpoint';
import type { StaffSubsidy } from '@/api/records/people/pay';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffChoice } from '@/components/business/staffFields';
import { namedChoice } from '@/components/form/entries';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { approvalTabs, byRecord, recordTabs } from '../kit/staffRecords';
import { SubsidyDialog, subsidyRows } from './SubsidyDialog';
import { subsidyEntry, type SubsidyForm } from './subsidyEntry';

const add = adding({
  ask: ({ permissions }) => dialog(SubsidyDialog, { rel: permissions.perSearchRel }),
  send: (staffSubsidyNewBOS, { pageId }) => call(vodidiHuman.staffSubsidyAdd, { staffSubsidyNewBOS, pageId }),
});

const edit = editing({
  ask: (subsidy: StaffSubsidy) =>
    form<SubsidyForm>('修改', subsidyRows(), {
      departmentName: namedChoice(subsidy.departmentName, subsidy.departmentId),
      staffName: staffChoice(subsidy),
      type: namedChoice(subsidy.staffSubsidyTypeName, subsidy.staffSubsidyTypeId),
      money: subsidy.money,
    }),
  send: ({ staffSubsidyId }, values) => call(vodidiHuman.staffSubsidyUpdate, { ...subsidyEntry(values), staffSubsidyId }),
});

/** Subsidies that the staff get in addition to their wages. */
export const subsidies = approvedKind({
  title: '员工补贴',
  pageId: 1212,
  tabs: recordTabs<StaffSubsidy, 'staffSubsidyId'>({
    list: vodidiHuman.staffSubsidyList,
    id: 'staffSubsidyId',
    approvalType: 'StaffSubsidyApproval',
    tabs: approvalTabs('ADOPT'),
    facts: ({ staffSubsidyTypeName, money }) => [
      ['补贴类型', staffSubsidyTypeName],
      ['补贴金额', yuan(money)],
    ],
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  canReject: true,
  add,
  edit,
  submit: ({ staffSubsidyId }, { pageId }) => call(vodidiHuman.staffSubsidyBatchSubmit, { ids: [staffSubsidyId], pageId }),
  cancel: ({ staffSubsidyId, status }) =>
    call(status === 'ADOPT' ? vodidiHuman.staffSubsidyCancelAdopt : vodidiHuman.staffSubsidyGeneralCancel, { staffSubsidyId }),
  approve: ({ staffSubsidyId }, { next, remark }) =>
    call(vodidiHuman.staffSubsidyUpdateStatus, { staffSubsidyId, status: next, approvalRemark: remark }),
  remove: ({ staffSubsidyId }) => call(vodidiHuman.staffSubsidyDelete, { staffSubsidyId }),
  operations: ({ cancel, approve }) => ({ CONDUCT: [byRecord(cancel), byRecord(approve)], ADOPT: [cancel] }),
});
