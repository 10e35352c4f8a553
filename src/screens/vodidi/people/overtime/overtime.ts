import type { WrittenDate } from '@/core/unit/dates';
import { type Call, call, type Change, prepared } from '@/api/endpoint';
import type { Overtime, OvertimeBody, OvertimeEntry, OvertimeState } from '@/api/records/people/overtime';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, ownIn, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { adding, editing, free } from '@/documents/usual';
import { stateBeside } from '../kit/staffRecords';

const idOf = ({ overTimeId }: Overtime) => ({ overTimeId });

// Entering

type OvertimeForm = Record<keyof OvertimeEntry, Choice | undefined>;

const rows: FormField<OvertimeForm>[] = [
  { type: 'date', title: '加班日期', name: 'date', required: true },
  { type: 'time', title: '开始时间', name: 'startTime', required: true },
  { type: 'time', title: '结束时间', name: 'endTime', required: true },
  { type: 'input', title: '备注', name: 'remark', attr: { numberOfLines: 2, maxLen: 50 } },
];

/** The entry as it is sent. Work at night may end on the next day. Equal times were only confirmed, since both pickers begin with now. */
function entryOf({ date, startTime, endTime, remark }: OvertimeForm): OvertimeEntry {
  if (startTime?.value === endTime?.value) throw '结束时间不能与开始时间相同';
  return { date: date?.value, startTime: startTime?.value, endTime: endTime?.value, remark: remark?.value ?? '' };
}

/** Saves overtime after the server has checked that the time is free. */
const checked = (keep: Change<OvertimeBody>, body: OvertimeBody): Call =>
  prepared(async (permission) => {
    await vodidiHuman.overTimeCheck({ ...body, ...permission });
    return call(keep, body);
  });

const add = adding({
  needed: 'never',
  ask: () => form<OvertimeForm>('请新增员工加班信息', rows),
  send: (entered, { pageId }) => checked(vodidiHuman.overTimeAdd, { ...entryOf(entered), pageId }),
});

const timeOf = (time?: WrittenDate): string => unit.formatDate(time, 'HH:mm');

const edit = editing({
  needed: 'never',
  ask: ({ staDate, staTime, endTime, remark }: Overtime) =>
    form<OvertimeForm>('请修改员工加班信息', rows, {
      date: staDate,
      startTime: timeOf(staTime),
      endTime: timeOf(endTime),
      remark: remark ?? '',
    }),
  send: ({ overTimeId, status }, entered, { pageId }) =>
    checked(vodidiHuman.overTimeUpdate, { ...entryOf(entered), pageId, status, overTimeId }),
});

// What is shown

const between = (from: string, to: string): string => [from, to].filter(Boolean).join('～');
const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');
const clocked = (time: Overtime['onPunchCardTime']): string => unit.formatDate(time, 'YYYY-MM-DD HH:mm') || '-';

/** The states of approved overtime, which has another number. */
const inForce: unknown[] = ['RATIFY', 'RATIFY_STOP', 'NOT_OVERWORKED'];

function facts(request: Overtime, { isDetail }: Page): Fact[] {
  const { status, sqBillNo, billNo, staDate, endDate, staTime, endTime, remark } = request;
  const days: Fact = ['日期', between(day(staDate), day(endDate))];
  const planned = between(timeOf(staTime), timeOf(endTime));
  if (status !== 'OVERWORKED') {
    const number: Fact = inForce.includes(status) ? ['加班单号', billNo] : ['申请单号', sqBillNo];
    return [number, ['加班时间', planned], days, ['备注', remark ?? '']];
  }
  const { onPunchCardTime, offPunchCardTime, repairRemark } = request;
  const worked: Fact = ['实际加班时间', [onPunchCardTime, offPunchCardTime].map(clocked).join('\n')];
  return isDetail
    ? [['加班单号', billNo], days, ['计划加班时间', planned], worked, ['备注', repairRemark ?? '']]
    : [['加班单号', billNo], days, worked];
}

const search = (): FormField[] => {
  const from = call(vodidiHuman.overTimeNameListSearch, { status: 'CONDUCT', makeUse: 'start' });
  return [staffField('员工姓名', 'searchName', { from }), departmentField('部门', 'departmentName'), periodField];
};

const states = { 已停用: 'RATIFY_STOP', 已加班: 'OVERWORKED', 未加班: 'NOT_OVERWORKED' };

const inState = (title: string, state: OvertimeState | 'total') =>
  tab<Overtime>({
    title,
    value: state,
    list: (page) => call(ownIn(page, vodidiHuman.overTimeList), state === 'total' ? {} : { status: state }),
    complete: withMakers,
    search,
    detail: ({ overTimeId, dispatchNo }) => firstOf(call(vodidiHuman.overTimeList, overTimeId ? { overTimeId } : { sqBillNo: dispatchNo })),
    approvals: ({ sqBillNo }) => ({ billNo: sqBillNo, approvalType: 'OverTime' }),
    owner: makerOf,
    facts: (request, page) => [...facts(request, page), ...stateBeside(state, request.status, page, states)],
  });

// Operations

const invalidate = operation({
  ...free,
  title: '失效',
  type: 'white',
  ask: '您确认要失效吗？',
  send: (request: Overtime) => call(vodidiHuman.generalCancelOverTime, idOf(request)),
});

const switching = (title: '停用' | '启用', makeUse: 'stop' | 'start') =>
  operation({
    ...free,
    title,
    type: 'white',
    ask: `您确认要${title}吗?`,
    send: (request: Overtime) => call(vodidiHuman.overTimeUpdateMakeUse, { ...idOf(request), makeUse }),
  });

/** Requests for overtime, and the hours that were really worked. */
export const overtime = approvedKind({
  title: '加班申请',
  pageId: 1208,
  tabs: [
    inState('全部', 'total'),
    inState('待提交', 'WAIT_SUBMIT'),
    inState('审批中', 'CONDUCT'),
    inState('已生效', 'RATIFY'),
    inState('已加班', 'OVERWORKED'),
    inState('未加班', 'NOT_OVERWORKED'),
    inState('已失效', 'ABATE'),
  ],
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  canReject: true,
  add,
  edit,
  steps: { submit: free, cancel: { ...free, stays: true }, approve: free, remove: { ...free, ...onceSigned } },
  submit: ({ overTimeId }, { pageId }) => call(vodidiHuman.overTimeBatchSubmit, { ids: [overTimeId], pageId }),
  cancel: (request) => call(vodidiHuman.generalCancelOverTime, idOf(request)),
  approve: (request, { next, remark }) =>
    call(vodidiHuman.overTimeUpdateStatus, { ...idOf(request), status: next, approvalRemark: remark }),
  remove: (request) => call(vodidiHuman.overTimeDelete, idOf(request)),
  operations: () => ({ RATIFY: [invalidate, switching('停用', 'stop')], RATIFY_STOP: [switching('启用', 'start')] }),
});
