import type { WrittenDate } from '@/core/unit/dates';
import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { ShiftSystem, ShiftTime } from '@/api/records/people/schedules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, firstOf } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { course, departmentFact, stateTabs } from './schedules';
import { ShiftDialog } from './ShiftDialog';
import type { ShiftBody } from './shiftEntry';

const idOf = ({ workShiftId }: ShiftSystem) => ({ workShiftId });

const add = adding({
  ask: () => dialog(ShiftDialog, { title: '新增' }),
  send: (body: ShiftBody, { pageId }) => call(vodidiHuman.workShiftAdd, { ...body, pageId }),
});

const edit = editing({
  stays: false,
  ask: (system: ShiftSystem) => dialog(ShiftDialog, { title: '修改', system }),
  send: ({ workShiftId, status, replaceId }, body: ShiftBody, { pageId }) =>
    call(vodidiHuman.workShiftUpdate, { ...body, workShiftId, status, replaceId, pageId }),
});

const between = (from?: WrittenDate, to?: WrittenDate): string => [from, to].map((time) => unit.formatDate(time, 'HH:mm')).join('~');

function timesFact({ currentShift, shiftTimeName, startTime, endTime, restStartTime, restEndTime, recessClock }: ShiftTime): Fact {
  const rest = restStartTime && restEndTime && `休息${between(restStartTime, restEndTime)}${isYes(recessClock) ? '，需打卡' : ''}`;
  return [shiftTimeName || `${currentShift ?? ''}班制`, [between(startTime, endTime), rest].filter(Boolean).join('\n')];
}

/** The shifts of departments, with their times. */
export const shifts = approvedKind({
  ...course,
  title: '班次设置',
  pageId: 1175,
  tabs: stateTabs<ShiftSystem>({
    list: (asked) => call(vodidiHuman.workShiftList, asked),
    detail: ({ workShiftId, dispatchNo }) =>
      firstOf(call(vodidiHuman.workShiftList, workShiftId ? { workShiftId } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'WorkShift' }),
    facts: (system) => [departmentFact(system), ...(system.shiftTimeList ?? []).map(timesFact)],
  }),
  add,
  edit,
  submit: ({ workShiftId }: ShiftSystem, { pageId }) => call(vodidiHuman.workShiftBatchSubmit, { ids: [workShiftId], pageId }),
  cancel: (system) => call(vodidiHuman.workShiftCancel, idOf(system)),
  approve: ({ workShiftId }, { result, remark }) =>
    call(vodidiHuman.workShiftBatchUpdateStatus, { ids: [workShiftId], status: result, approvalRemark: remark || undefined }),
  remove: (system) => call(vodidiHuman.workShiftDelete, idOf(system)),
});
