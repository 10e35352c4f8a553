import { call } from '@/api/endpoint';
import { ofUser } from '@/api/ownStaff';
import type { Leave, LeaveEntry, RequestState } from '@/api/records/people/leave';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import { labelOf, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { type ApprovalRules, approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { adding, editing, free } from '@/documents/usual';
import { stateFact } from '../kit/staffRecords';

const leaveTypes: Choice[] = [
  { label: '病假', value: 'sick_leave' },
  { label: '事假', value: 'thing_leave' },
  { label: '婚假', value: 'marriage_leave' },
  { label: '丧假', value: 'funeral_leave' },
  { label: '年假', value: 'annual_leave' },
  { label: '产假', value: 'maternity_leave' },
  { label: '工伤假', value: 'work_injury_leave' },
  { label: '哺乳假', value: 'actation_leave' },
  { label: '陪产假', value: 'paternity_leave' },
  { label: '探亲假', value: 'home_leave' },
];

// Entering

type LeaveForm = Record<keyof LeaveEntry, Choice | undefined>;

const time = { placeholder: '请选择', format: 'YYYY-MM-DD HH:mm:00' };

const rows = ({ startDate }: Partial<LeaveForm>): FormField<LeaveForm>[] => [
  { type: 'picker', title: '类别', name: 'type', required: true, requiredMsg: '请假类别', attr: { items: leaveTypes } },
  { type: 'datetime', title: '开始日期', name: 'startDate', required: true, attr: time },
  { type: 'datetime', title: '结束日期', name: 'endDate', required: true, attr: { ...time, minDate: startDate?.value } },
  { type: 'input', title: '备注', name: 'vacationCaption', required: true, attr: { numberOfLines: 2, maxLen: 30 } },
];

const ask = (values?: Partial<LeaveEntry>) => form<LeaveForm>('请填写请假信息', rows, values);

function entryOf({ type, startDate, endDate, vacationCaption }: LeaveForm): LeaveEntry {
  if (startDate?.value >= endDate?.value) throw '结束时间不能小于等于开始时间';
  return { type: type?.value, startDate: startDate?.value, endDate: endDate?.value, vacationCaption: textOf(vacationCaption) };
}

const add = adding({
  needed: 'never',
  ask: () => ask(),
  send: (entered, { pageId }) => call(vodidiHuman.vacationAdd, { ...entryOf(entered), pageId }),
});

const edit = editing({
  needed: 'never',
  ask: ({ type, startDate, endDate, vacationCaption }: Leave) => ask({ type, startDate, endDate, vacationCaption }),
  send: ({ vacationId }, entered) => call(vodidiHuman.vacationUpdate, { ...entryOf(entered), vacationId }),
});

// What is shown

const minute = (date?: string): string => unit.formatDate(date, 'YYYY.MM.DD HH:mm');

const facts = ({ billNo, status, type, startDate, endDate, vacationCaption }: Leave): Fact[] => [
  ['申请单号', billNo],
  stateFact(status),
  ['类别', labelOf(leaveTypes, type)],
  ['开始日期', minute(startDate)],
  ['结束日期', minute(endDate)],
  ['备注', vacationCaption],
];

const leaveTab = (title: string, value: RequestState | 'total', own: Pick<Tab<Leave>, 'list' | 'search' | 'searchNames'>) =>
  tab<Leave>({
    title,
    value,
    ...own,
    complete: withMakers,
    detail: ({ vacationId, dispatchNo }) => firstOf(call(vodidiHuman.vacationList, vacationId ? { vacationId } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'StaffVacationApproval' }),
    owner: makerOf,
    facts,
  });

/** A tab with the user's own requests. Everybody can ask for leave, whatever their permissions. */
const ownLeave = (title: string, value: RequestState | 'total') =>
  leaveTab(title, value, {
    list: call(ofUser(vodidiHuman.vacationList), value === 'total' ? {} : { status: value }),
    search: () => [periodField],
  });

/** A tab with requests on which the user decides. */
const askedFor = (title: string, status: RequestState) =>
  leaveTab(title, status, {
    list: call(vodidiHuman.vacationListAppSearchMyApproval, { status }),
    search: () => [
      staffField('员工姓名', 'staffName', { from: call(vodidiHuman.vacationListAppSearchMyApprovalName, {}), placeholder: '请选择员工' }),
      periodField,
    ],
    searchNames: { staffName: 'staffId' },
  });

const states = { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' } as const;

const rules: ApprovalRules = { canReject: true, steps: { all: free } };

const approve: Parameters<typeof approvedKind<Leave, 'status'>>[0]['approve'] = ({ vacationId }, { next, remark }) =>
  call(vodidiHuman.vacationBatchUpdateStatus, { ids: [vacationId], status: next, approvalRemark: remark });

export const leaves = approvedKind({
  title: '请假',
  tabs: [
    ownLeave('全部', 'total'),
    ownLeave('待提交', 'WAIT_SUBMIT'),
    ownLeave('审批中', 'CONDUCT'),
    ownLeave('已生效', 'RATIFY'),
    ownLeave('已失效', 'ABATE'),
  ],
  stateName: 'status',
  states,
  ...rules,
  add,
  edit,
  approve,
  submit: ({ vacationId }, { pageId }) => call(vodidiHuman.vacationBatchSubmit, { ids: [vacationId], pageId }),
  cancel: ({ vacationId }) => call(vodidiHuman.vacationGeneralCancel, { vacationId }),
  remove: ({ vacationId }) => call(vodidiHuman.vacationDelete, { ids: [vacationId] }),
});

export const leaveApprovals = approvedKind({
  title: '请假审批',
  detailRoute: 'VodidiUserLeaveDetail',
  tabs: [askedFor('待审批', 'CONDUCT'), askedFor('已批准', 'RATIFY'), askedFor('已失效', 'ABATE')],
  stateName: 'status',
  states,
  ...rules,
  approve,
});
