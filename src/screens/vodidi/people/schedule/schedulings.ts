import { type Call, call } from '@/api/endpoint';
import type { DepartmentNode } from '@/api/records/people/departments';
import type { ScheduleState, ScheduleVerdict, WorkScheduling, WorkSchedulingBody } from '@/api/records/people/schedules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffChoice } from '@/components/business/staffFields';
import { namedChoice } from '@/components/form/entries';
import type { PermissionRecord } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Fact, firstOf } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { course, daysOf, daysText, departmentAt, departmentBody, departmentChoice, stateTabs } from './schedules';
import { type SchedulingAnswer, SchedulingDialog } from './SchedulingDialog';
import {
  departmentRow,
  memberName,
  memberRow,
  membersOf,
  type SchedulingValues,
  shiftBody,
  shiftLabel,
  shiftRow,
  type Subject,
  trees,
} from './schedulingFields';
import { SchedulingTables } from './SchedulingTables';

const idOf = ({ workSchedulingId }: WorkScheduling) => ({ workSchedulingId });

/** The values of the form for an existing record. */
function valuesOf(scheduling: WorkScheduling, department: DepartmentNode): SchedulingValues {
  const { departmentId, departmentName, shiftTimeId, staffId } = scheduling;
  const shift = shiftBody(scheduling);
  return {
    department: { ...departmentChoice(scheduling), ...department, label: departmentChoice(scheduling).label },
    frequencyTime: { ...shift, label: shiftLabel(shift), value: shiftTimeId },
    ...(staffId ? { staffName: staffChoice(scheduling) } : { childDepart: namedChoice(departmentName, departmentId) }),
  };
}

function editedBody(subject: Subject, scheduling: WorkScheduling, values: SchedulingValues, page: Page): WorkSchedulingBody {
  const { workSchedulingId, specialSchedulingId, replaceId } = scheduling;
  const { departmentId, ...department } = departmentBody(values.department);
  return {
    workSchedulingId,
    specialSchedulingId,
    replaceId: replaceId ?? '',
    isProduction: subject === 'PRODUCE',
    pageId: page.pageId,
    ...department,
    departmentId,
    parentDepartmentId: departmentId,
    ...shiftBody(values.frequencyTime),
    ...membersOf(values)[0],
  };
}

interface Requests {
  /** The field with the record's id. */
  id: 'workSchedulingId' | 'specialSchedulingId';
  list: (asked: { status?: ScheduleState; billNo?: string } & Partial<Pick<WorkScheduling, Requests['id']>>) => Call<any>;
  add: typeof vodidiHuman.workSchedulingAdd;
  update: typeof vodidiHuman.workSchedulingProductUpdate;
  cancel: typeof vodidiHuman.workSchedulingCancel;
  submit: (scheduling: WorkScheduling, pageId: number) => Call;
  approve: (scheduling: WorkScheduling, decision: { status: ScheduleVerdict; approvalRemark?: string }) => Call;
  remove: (scheduling: WorkScheduling) => Call;
}

/** The people or teams in each shift. Each subject has server methods of its own. */
function schedulingKind(title: string, subject: Subject, approvalType: string, requests: Requests) {
  const add = adding({
    ask: ({ permissions }) => dialog(SchedulingDialog, { subject, rel: permissions.perSearchRel }),
    send: ({ department, lines }: SchedulingAnswer, { pageId }) => {
      const { departmentId: parentDepartmentId, ...chosen } = departmentBody(department);
      const body = { ...chosen, parentDepartmentId, isProduction: subject === 'PRODUCE', pageId };
      return call(requests.add, { ...body, workSchedulingAddBoList: lines });
    },
  });
  /** Asks for a change. `parent` is the department whose shifts are offered. */
  const change = (scheduling: WorkScheduling, parent: DepartmentNode, rel: PermissionRecord) => {
    const values = valuesOf(scheduling, parent);
    const rows = (held: SchedulingValues) => [departmentRow(subject), shiftRow(subject, () => held), memberRow(subject, rel, () => held)];
    return form<SchedulingValues>('修改', rows, values);
  };
  const edit = editing({
    stays: false,
    ask: (scheduling: WorkScheduling, { read, permissions: { perSearchRel: rel } }) => {
      const { parentDepartmentId, departmentId, splitDepartmentName = '' } = scheduling;
      if (parentDepartmentId || subject !== 'PRODUCE') return change(scheduling, { value: parentDepartmentId ?? departmentId }, rel);
      // The record has the id of the team. The department above it is found by the path.
      return read(trees[subject]).then((tree) => change(scheduling, departmentAt(splitDepartmentName, tree) ?? {}, rel));
    },
    send: (scheduling, values, page) => call(requests.update, editedBody(subject, scheduling, values, page)),
  });
  const facts = (scheduling: WorkScheduling, { isDetail }: Page): Fact[] => {
    const days = daysOf(scheduling.workSchedulingTimeList);
    const way: Fact = ['部门', scheduling.splitDepartmentName || scheduling.departmentName];
    if (isDetail) return [way];
    const member: Fact = [scheduling.staffId ? '员工姓名' : '子部门', memberName(scheduling)];
    return [way, member, ['班次/时间', shiftLabel(scheduling)], ['排班日期', daysText(days)]];
  };
  return approvedKind({
    ...course,
    title,
    pageId: 1181,
    subject: { value: subject, approvalType },
    tabs: stateTabs<WorkScheduling>({
      list: requests.list,
      detail: (named) => firstOf(requests.list(named[requests.id] ? { [requests.id]: named[requests.id] } : { billNo: named.dispatchNo })),
      approvals: ({ billNo }) => ({ billNo, approvalType }),
      facts,
      onDetail: { Extra: SchedulingTables },
    }),
    add,
    edit,
    submit: (scheduling: WorkScheduling, { pageId }) => requests.submit(scheduling, pageId),
    cancel: ({ workSchedulingId, specialSchedulingId }) =>
      call(requests.cancel, { workSchedulingId, ...(specialSchedulingId && { specialSchedulingId }) }),
    approve: (scheduling, { result, remark }) => requests.approve(scheduling, { status: result, approvalRemark: remark || undefined }),
    remove: requests.remove,
  });
}

const usual = (isProduction: boolean) =>
  ({
    id: 'workSchedulingId',
    list: (asked) => call(vodidiHuman.workScheduleList, { ...asked, isProduction }),
    add: vodidiHuman.workSchedulingAdd,
    submit: ({ workSchedulingId }, pageId) => call(vodidiHuman.batchSubmitWorkScheduling, { ids: [workSchedulingId], pageId }),
    approve: ({ billNo }, decision) => call(vodidiHuman.workSchedulingBatchUpdateStatus, { ...decision, billNos: [billNo] }),
    remove: (scheduling) => call(vodidiHuman.workScheduleDel, idOf(scheduling)),
  }) satisfies Partial<Requests>;

export const schedulings = [
  schedulingKind('生产排班', 'PRODUCE', 'WorkScheduling', {
    ...usual(true),
    update: vodidiHuman.workSchedulingProductUpdate,
    cancel: vodidiHuman.workSchedulingCancel,
  }),
  schedulingKind('非生产排班', 'NOPRODUCE', 'WorkSchedulingNotProduct', {
    ...usual(false),
    update: vodidiHuman.workSchedulingUpdateNotProduct,
    cancel: vodidiHuman.workSchedulingCancelNotProduct,
  }),
  schedulingKind('特殊排班', 'SPECIAL', 'SpecialScheduling', {
    id: 'specialSchedulingId',
    list: (asked) => call(vodidiHuman.specialSchedulingList, asked),
    add: vodidiHuman.specialSchedulingAdd,
    update: vodidiHuman.specialSchedulingUpdate,
    cancel: vodidiHuman.workSchedulingCancelNotProduct,
    submit: ({ specialSchedulingId }, pageId) => call(vodidiHuman.specialSchedulingSubmit, { ids: [specialSchedulingId], pageId }),
    approve: ({ specialSchedulingId }, decision) =>
      call(vodidiHuman.specialSchedulingApproval, { ...decision, ids: [specialSchedulingId] }),
    remove: ({ specialSchedulingId }) => call(vodidiHuman.specialSchedulingDelete, { ids: [specialSchedulingId] }),
  }),
];
