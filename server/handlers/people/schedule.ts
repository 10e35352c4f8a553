import type { Schedule, ScheduleVerdict, WorkScheduling } from '@/api/records/people/schedules';
import {
  enteredBy,
  nextId,
  putInForce,
  restPeriods,
  schedulings,
  shiftSystems,
  type Stored,
  type StoredScheduling,
  workDates,
} from '../../world/people/schedule';
import { departmentTree, shiftsOf, staffOf, teamsOf, workIn } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import type { KindName } from '../approvedKinds/kind';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const next: Record<ScheduleVerdict, string> = { Already_Ratify: 'RATIFY', Already_Fail: 'ABATE', ALREADY_REJECT: 'ALREADY_REJECT' };

/** The form data without the fields that only belong to the request. */
const kept = ({ rel: _rel, pageId: _pageId, status: _status, ...body }: Body): Body => body;

/** One kind of schedules. `letters` begin their numbers. `onChange` is called when one comes into force, or is cancelled. */
function scheduling<Row extends Stored & Body>(
  kind: KindName<Row> | KindName<Row>[],
  rows: Row[],
  id: keyof Row & string,
  letters: string,
  onChange: (row: Row) => void = () => {},
) {
  const course = approvedBills<Row>({
    rows,
    id,
    billNo: 'billNo',
    state: 'status',
    states: { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
    kind,
  });
  const add = (body: Body, userName: string): void =>
    course.add({
      ...kept(body),
      [id]: nextId(),
      ...enteredBy(userName, letters),
      ...('specialSchedulingId' in body && { specialSchedulingId: `T${nextId()}` }),
    } as unknown as Row);
  const idOf = (row: Row): unknown => row[id];
  return {
    add,
    find: course.find,
    list: (asked: Body) => {
      // These times belong to the search. They are removed, since shifts have fields with the same names.
      const { status, startTime: _from, endTime: _to, ...conditions } = asked;
      // Returned schedules are listed with the new ones.
      const states = status === 'WAIT_SUBMIT' ? ['WAIT_SUBMIT', 'ALREADY_REJECT'] : status;
      const isBelow = ({ departmentId }: Schedule): boolean => String(departmentId).startsWith(String(conditions['departmentId'] ?? ''));
      const found = rows.filter(isWithin(asked)).filter(isBelow);
      return page(search(found, { ...conditions, departmentId: undefined, status: states }), asked);
    },
    /** Changes a schedule. One that is in force stays until its replacement is approved. */
    change: (body: Body, userName: string): void => {
      const row = course.find(body[id]);
      if (row.status !== 'RATIFY') course.change(kept(body));
      else add({ ...row, ...kept(body), replaceId: row[id], isStart: undefined, isAudit: undefined }, userName);
    },
    submit: ({ ids }: Body): void => course.submit(ids),
    cancel: (body: Body): void => {
      const row = course.find(body[id]);
      const wasInForce = row.status === 'RATIFY';
      course.revoke(idOf(row));
      if (wasInForce) onChange(row);
    },
    /** Approves or refuses schedules. Some clients send numbers instead of ids. */
    decide: ({ ids, billNos, status, approvalRemark }: Body, userName: string): void => {
      const moved = ids ?? rows.filter(({ billNo }) => billNos.includes(billNo)).map(idOf);
      course.decide(moved, next[status as ScheduleVerdict] ?? refuse('审批结果不正确'), userName, approvalRemark);
      if (status !== 'Already_Ratify') return;
      for (const row of [moved].flat().map(course.find)) {
        const replaced = rows.find((other) => row.replaceId && String(other[id]) === String(row.replaceId));
        if (replaced) replaced.status = 'ABATE';
        onChange(row);
      }
    },
    remove: (ids: unknown): void => course.remove(ids),
  };
}

const systems = scheduling(
  { type: 'WorkShift', name: '班次设置', path: 'VodidiScheduleShift' },
  shiftSystems,
  'workShiftId',
  'BC',
  (system) => {
    if (system.status !== 'RATIFY') {
      workIn(system.departmentId, []);
      return;
    }
    // A department has only one shift system at a time, so the old one ends.
    const isBefore = (other: Stored): boolean =>
      other !== system && other.status === 'RATIFY' && String(other.departmentId) === String(system.departmentId);
    for (const other of shiftSystems.filter(isBefore)) other.status = 'ABATE';
    putInForce(system);
  },
);
const dates = scheduling({ type: 'WorkScheDate', name: '排班日程', path: 'VodidiScheduleDate' }, workDates, 'workScheDateId', 'PBRC');
const planKind = (subject: string, type: string, name: string) => ({
  type,
  name,
  path: 'VodidiScheduleWork',
  has: (plan: StoredScheduling) => plan.subject === subject,
});
const planKinds = [
  planKind('PRODUCE', 'WorkScheduling', '生产排班'),
  planKind('NOPRODUCE', 'WorkSchedulingNotProduct', '非生产排班'),
  planKind('SPECIAL', 'SpecialScheduling', '特殊排班'),
];
const plans = scheduling<StoredScheduling & Body>(planKinds, schedulings, 'workSchedulingId', 'PB');

/** Gives new shifts an id. */
const withTimes = ({ shiftTimeList = [], ...body }: Body): Body => ({
  ...body,
  shiftTimeList: shiftTimeList.map((time: Body) => ({ ...time, shiftTimeId: time['shiftTimeId'] ?? nextId() })),
});

/** Renames the lists of days and staff, since clients send them under other names than they read. */
const withDays = (body: Body): Body => {
  const { workScheDateTimeAddBoList: days, workScheDateTimeUpdateBoList = days, ...rest } = body;
  const { workScheDateStaffAddBoList: staff, workScheDateStaffUpdateBoList = staff, ...more } = rest;
  return {
    ...more,
    workScheDateTimeViewDtoList: workScheDateTimeUpdateBoList,
    workScheDateStaffViewDtoList: workScheDateStaffUpdateBoList,
  };
};

/** Adds a separate record for each person or team. */
const addPlans = (subject: StoredScheduling['subject'], body: Body, userName: string): void => {
  const { workSchedulingAddBoList: lines, isProduction: _isProduction, departmentName, ...shared } = body;
  for (const line of lines) {
    const department = { departmentId: shared['parentDepartmentId'], departmentName };
    const special = subject === 'SPECIAL' && { specialSchedulingId: undefined };
    plans.add({ ...shared, ...department, ...line, ...special, subject }, userName);
  }
};

/** Plans as the client gets them. Only the details of one plan name the staff. Special plans have a different id. */
const plansFor = (asked: Body) => {
  const found = plans.list(asked);
  const isDetail = asked['workSchedulingId'] || asked['specialSchedulingId'] || asked['billNo'];
  const told = (plan: WorkScheduling): WorkScheduling => {
    const people = staffOf(plan.departmentId).filter(({ staffId }) => !plan.staffId || staffId === plan.staffId);
    return {
      ...plan,
      parentDepartmentId: undefined,
      ...(plan.specialSchedulingId && { workSchedulingId: undefined }),
      ...(isDetail && { staffList: people.map(({ staffId, staffName, staffNo }) => ({ staffId, staffName, staffNo })) }),
    };
  };
  return { ...found, records: found.records.map(told), itemList: found.itemList.map(told) };
};

const specialIds = (ids: unknown): unknown[] =>
  [ids].flat().map((id) => schedulings.find(({ specialSchedulingId }) => specialSchedulingId === id)?.workSchedulingId);
const known = (body: Body): Body =>
  body['specialSchedulingId'] ? { ...body, workSchedulingId: specialIds(body['specialSchedulingId'])[0] } : body;

const numbered = (departmentId: unknown) => shiftsOf(departmentId).map((time, index) => ({ ...time, currentShift: index + 1 }));

/** Shift systems, working days, and the staff's shifts. */
export const schedules = {
  vodidiHuman: {
    selectDepartmentNoTeamListCon: () => departmentTree(undefined, false),
    shiftTimeList: ({ departmentId }) => numbered(departmentId),
    shiftTimeProductList: ({ departmentId }) => numbered(departmentId).map(({ shiftTimeId, ...time }) => ({ ...time, pk: shiftTimeId })),
    departmentShiftList: ({ departmentId, startTime }) =>
      teamsOf(departmentId)
        .filter(({ shifts }) => shifts.some((time) => time.startTime?.slice(0, 5) === startTime?.slice(0, 5)))
        .map(({ value, label }) => ({ departmentId: value, departmentName: label })),

    workShiftList: systems.list,
    workShiftAdd: (body, userName) => systems.add(withTimes(body), userName),
    workShiftUpdate: (body, userName) => systems.change(withTimes(body), userName),
    workShiftBatchSubmit: systems.submit,
    workShiftBatchUpdateStatus: systems.decide,
    workShiftCancel: systems.cancel,
    workShiftDelete: ({ workShiftId }) => systems.remove(workShiftId),

    holidaySetUpList: () => restPeriods,
    // Only the first team already has orders.
    checkIsOrNotChange: ({ groupIdList, oldDateList, nowDateList }) =>
      groupIdList.map(String).includes('5060101') && oldDateList.some((day) => !nowDateList.includes(day)),
    worlScheDateList: dates.list,
    addWorlScheDate: (body, userName) => dates.add(withDays(body), userName),
    updateWorlScheDate: (body, userName) => dates.change(withDays(body), userName),
    batchSubmitWorkScheDate: dates.submit,
    worlScheDateUpdateStatus: dates.decide,
    worlScheDateCancel: dates.cancel,
    worlScheDateDelete: ({ workScheDateId }) => dates.remove(workScheDateId),

    workScheduleList: ({ isProduction, ...asked }) => plansFor({ ...asked, subject: isProduction ? 'PRODUCE' : 'NOPRODUCE' }),
    specialSchedulingList: (asked) => plansFor({ ...asked, subject: 'SPECIAL' }),
    workSchedulingAdd: (body, userName) => addPlans(body.isProduction ? 'PRODUCE' : 'NOPRODUCE', body, userName),
    specialSchedulingAdd: (body, userName) => addPlans('SPECIAL', body, userName),
    workSchedulingProductUpdate: plans.change,
    workSchedulingUpdateNotProduct: plans.change,
    specialSchedulingUpdate: (body, userName) => plans.change(known(body), userName),
    batchSubmitWorkScheduling: plans.submit,
    specialSchedulingSubmit: ({ ids }) => plans.submit({ ids: specialIds(ids) }),
    workSchedulingCancel: plans.cancel,
    workSchedulingCancelNotProduct: (body) => plans.cancel(known(body)),
    workSchedulingBatchUpdateStatus: plans.decide,
    specialSchedulingApproval: ({ ids, ...decision }, userName) => plans.decide({ ...decision, ids: specialIds(ids) }, userName),
    workScheduleDel: ({ workSchedulingId }) => plans.remove(workSchedulingId),
    specialSchedulingDelete: ({ ids }) => plans.remove(specialIds(ids)),
  },
} satisfies Handlers;
