import { call } from '@/api/endpoint';
import type { Resignation, ResignationEntry } from '@/api/records/people/employment';
import type { NamedStaff } from '@/api/records/people/hrRecord';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffChoice, staffField } from '@/components/business/staffFields';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import { filePaths } from '@/components/form/uploads';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { fileFact } from '../kit/fileFact';
import { anybodyField, approvalTabs, namedStaff, recordTabs } from '../kit/staffRecords';

interface ResignationForm {
  name?: Chosen<NamedStaff>;
  file?: UploadEntry[];
}

const rows = (): FormField<ResignationForm>[] => [
  anybodyField('name'),
  { type: 'upload', title: '辞职报告', name: 'file', required: true, attr: { fileType: 'all' } },
];

const entryOf = ({ name, file }: ResignationForm, { pageId }: Page): ResignationEntry => ({
  ...namedStaff(name),
  resignReport: filePaths(file)[0] ?? '',
  pageId,
});

const add = adding({
  ask: () => form<ResignationForm>('新增', rows()),
  send: (values, page) => call(vodidiHuman.resignAdd, entryOf(values, page)),
});

const edit = editing({
  ask: (resignation: Resignation) =>
    form<ResignationForm>('修改', rows(), {
      name: staffChoice(resignation),
      file: resignation.resignReport ? [resignation.resignReport] : [],
    }),
  send: ({ resignId }, values, page) => call(vodidiHuman.resignUpdate, { ...entryOf(values, page), resignId }),
});

interface HandoverForm {
  staffName: Chosen<NamedStaff>;
}

/** Names the person who takes over the work. The remaining tasks are then listed in 离职办理. */
const handOver = operation({
  point: '交接',
  stays: true,
  isFor: ({ handoverStaffId }: Resignation) => !handoverStaffId,
  ask: () => form<HandoverForm>('交接', [staffField('交接人', 'staffName', { from: call(vodidiHuman.resignationHandoverName, {}) })]),
  send: ({ resignId, staffId }: Resignation, { staffName: { value, staffName } }) => {
    if (String(value) === String(staffId)) throw '交接人不能是离职员工本人';
    return call(vodidiHuman.resignationHandover, { resignId, handoverStaffId: value, handoverStaffName: staffName ?? '' });
  },
});

/** Staff who want to leave the company. */
export const resignations = approvedKind({
  title: '离职申请',
  tabs: recordTabs<Resignation, 'resignId'>({
    list: vodidiHuman.resignList,
    id: 'resignId',
    approvalType: 'ResignApproval',
    tabs: approvalTabs('RATIFY'),
    facts: ({ resignReport, handoverStaffName, status }, { isDetail }) => [
      ...(isDetail ? [fileFact('辞职报告', resignReport)] : []),
      ...(status === 'RATIFY' ? [['交接人', handoverStaffName || '待交接'] satisfies Fact] : []),
    ],
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  canReject: true,
  add,
  edit,
  submit: ({ resignId }, { pageId }) => call(vodidiHuman.resignBatchSubmit, { ids: [resignId], pageId }),
  cancel: ({ resignId }) => call(vodidiHuman.resignGeneralCancel, { resignId }),
  approve: ({ resignId }, { next, remark }) => call(vodidiHuman.resignApproval, { ids: [resignId], status: next, approvalRemark: remark }),
  remove: ({ resignId }) => call(vodidiHuman.resignDelete, { resignId }),
  operations: () => ({ RATIFY: [handOver] }),
});
