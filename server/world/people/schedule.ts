/*
 * Builds the shift systems, working days and individual schedules of the departments at load time,
 * together with the decisions on them. Each builder takes number, author and date from enteredBy
 * and passes its finished row through decided, which records an approval or a rejection under the
 * row's bill number. Approved shift systems also go through putInForce, which hands their shifts
 * to the staff module. schedulingOf reads shifts back from there, so shiftSystems has to be built
 * before schedulings.
 */
import type {
  RestPeriod,
  Schedule,
  ScheduledDay,
  ScheduleState,
  ShiftSystem,
  ShiftTime,
  WorkDates,
  WorkScheduling,
} from '@/api/records/people/schedules';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';
import { departmentAt, findStaff, shiftsOf, staffOf, workIn } from '../staff';

/** The fields that the server adds to each schedule. */
export interface Stored extends Schedule {
  status: ScheduleState;
  billNo: string;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}
export type StoredShiftSystem = ShiftSystem & Stored;
export type StoredDates = WorkDates & Stored;
/**
 * The subject decides whom a row is for: PRODUCE rows are for a team, the other two for a person,
 * and SPECIAL rows carry an additional id.
 */
export type StoredScheduling = WorkScheduling & Stored & { subject: 'PRODUCE' | 'NOPRODUCE' | 'SPECIAL' };

export const nextId = idsAfter(8300);

/** The number, author and date of a schedule that was entered now or some days ago. */
export const enteredBy = (userName: string, kind: string, days = 0) => {
  // Zero days is falsy, so dateTime gets undefined instead of daysAgo(0). The bill number below
  // takes its date from daysAgo in both cases.
  const made = { createDate: dateTime(days ? daysAgo(days) : undefined), createUser: userName };
  // The bill number uses up an id of its own, so it doesn't contain the id of the row it belongs
  // to.
  return { billNo: billNumber(kind, nextId(), daysAgo(days)), ...made };
};

/** Adds the decision on a schedule, if its state needs one. */
function decided<Row extends Stored>(row: Row, days: number, remark = ''): Row {
  // The decision is dated one day after the entry: a row entered 20 days ago was decided 19 days
  // ago. A decided row therefore needs days of at least 1, or its decision would lie in the
  // future. Other states pass through without a decision.
  if (row.status === 'RATIFY') decide(row.billNo, approver, 'Already_Ratify', daysAgo(days - 1));
  if (row.status === 'ABATE') decide(row.billNo, approver, 'Already_Fail', daysAgo(days - 1), remark);
  return row;
}

/**
 * Splits '08:30~17:30' into '08:30:00' and '17:30:00'. An end before the start, as in
 * '22:00~06:00', is kept as it is and means the next day.
 */
const shift = (shiftTimeName: string, hours: string, rest = '', recessClock = false): ShiftTime => {
  const [startTime = '', endTime = ''] = hours.split('~').map((time) => `${time}:00`);
  // Without a break the list must be empty, so that both times fall back to ''. Splitting an empty
  // text would give one empty part and turn it into ':00'.
  const [restStartTime = '', restEndTime = ''] = rest ? rest.split('~').map((time) => `${time}:00`) : [];
  return { shiftTimeId: nextId(), shiftTimeName, startTime, endTime, restStartTime, restEndTime, recessClock };
};

/** Uses the shifts of an approved system for its department. */
export function putInForce({ departmentId, shiftTimeList }: ShiftSystem): void {
  // Cuts '08:30:00' to '08:30' and turns a missing time into ''. schedulingOf adds ':00' to the
  // times it gets from shiftsOf, so they have to be handed over without seconds.
  const short = (time?: string): string => (time ?? '').slice(0, 5);
  // In the result currentShift holds the name of the shift; a shift with an empty name shows its
  // number as text instead. The spread makes new objects, so the system's own list keeps its
  // numbers and seconds.
  const times = (shiftTimeList ?? []).map((time) => ({
    ...time,
    currentShift: time.shiftTimeName || String(time.currentShift),
    startTime: short(time.startTime),
    endTime: short(time.endTime),
    restStartTime: short(time.restStartTime),
    restEndTime: short(time.restEndTime),
  }));
  workIn(departmentId, times);
}

function systemOf(departmentId: string, status: ScheduleState, days: number, times: ShiftTime[]): StoredShiftSystem {
  // Shifts are numbered from 1 in the order given, the same numbering that schedulingOf uses for
  // currentShift.
  const shiftTimeList = times.map((time, index) => ({ ...time, currentShift: index + 1 }));
  const system = {
    workShiftId: nextId(),
    ...departmentAt(departmentId),
    status,
    ...enteredBy('fuxiaohong', 'BC', days),
    shiftSystemCount: times.length,
    shiftTimeList,
  };
  // This changes the shifts of the department as a side effect of building the list, and it must
  // stay limited to approved systems: a draft or rejected one would otherwise be worked by.
  if (status === 'RATIFY') putInForce(system);
  // The remark is passed for each state, but decided uses it just for a rejection.
  return decided(system, days, '中班下班太晚，请重新安排');
}

export const shiftSystems: StoredShiftSystem[] = [
  systemOf('507', 'WAIT_SUBMIT', 0, [shift('白班', '08:30~17:30', '12:00~13:00')]),
  systemOf('508', 'ALREADY_REJECT', 3, [shift('现场班', '07:30~17:00', '11:30~13:00', true)]),
  systemOf('50602', 'CONDUCT', 1, [shift('白班', '08:00~20:00', '12:00~13:00'), shift('夜班', '20:00~08:00', '00:00~00:30')]),
  // A record that another user has to approve
  { ...systemOf('509', 'CONDUCT', 2, [shift('维修班', '08:00~17:00')]), isStart: false, isAudit: false },
  // The night shift ends on the next day.
  systemOf('504', 'RATIFY', 90, [shift('早班', '06:00~14:00'), shift('中班', '14:00~22:00'), shift('夜班', '22:00~06:00')]),
  systemOf('502', 'RATIFY', 120, [shift('行政班', '09:00~17:30', '12:00~13:00')]),
  // A department whose people clock out for the break
  systemOf('512', 'RATIFY', 120, [shift('行政班', '09:00~17:30', '12:00~13:00', true)]),
  { ...systemOf('511', 'ABATE', 60, [shift('早班', '07:00~15:30'), shift('中班', '15:30~00:30')]), deleteSign: true },
];

// Days

/** All days of a month. `isLeftOut` leaves out days of the week. Today is always included. */
function daysOfMonth(isLeftOut: (weekday: number) => boolean = () => false, monthsAgo = 0): ScheduledDay[] {
  // The month counts from 1 here, while Date counts from 0. The two lines below rely on that
  // difference.
  const [year = 0, month = 0] = inDays(0).split('-').map(Number);
  // Day 0 of a month is the last day of the month before. In March 2026 with monthsAgo = 1 this is
  // day 0 of month index 2, which gives 28 for February.
  const length = new Date(year, month - monthsAgo, 0).getDate();
  // Date carries negative months over: in January with monthsAgo = 1 the index is -1, which is
  // December of the previous year. The filter keeps today even on a weekday that is left out, so a
  // current schedule still covers today at a weekend.
  return Array.from({ length }, (_day, index) => new Date(year, month - 1 - monthsAgo, index + 1))
    .filter((date) => !isLeftOut(date.getDay()) || date.toLocaleDateString('sv') === inDays(0))
    .map((date) => ({ workSchedulingDate: date.toLocaleDateString('sv') }));
}

/**
 * getDay() counts from Sunday as 0 to Saturday as 6.
 */
const isWeekend = (weekday: number): boolean => weekday === 0 || weekday === 6;

/** Two rest periods in a month: one of two days, and one of a single day. */
export const restPeriods: RestPeriod[] = [
  { startDate: daysAgo(-20, '00:00').getTime(), endDate: daysAgo(-21, '00:00').getTime() },
  { startDate: daysAgo(-3, '00:00').getTime(), endDate: daysAgo(-3, '00:00').getTime() },
];

const datesOf = (departmentId: string, status: ScheduleState, days: number, dates: ScheduledDay[], staff: string[] = []): StoredDates => {
  // Year and month come from the first date alone, so dates must not be empty and should lie in
  // one month. '2026-03-02' gives 2026 and 3.
  const [year, moon] = String(dates[0]!.workSchedulingDate).split('-').map(Number);
  // Each user name must exist in the staff list; an unknown one makes the next line throw while
  // the module loads.
  const people = staff.map((userName) => findStaff(userName)!);
  const listed = people.map(({ staffId, staffName, staffNo }) => ({ staffId, staffName, staffNo }));
  // Without people the field is undefined, not an empty list.
  const scheduled = { workScheDateTimeViewDtoList: dates, workScheDateStaffViewDtoList: listed.length ? listed : undefined };
  const made = enteredBy('fuxiaohong', 'PBRC', days);
  return decided({ workScheDateId: nextId(), ...departmentAt(departmentId), status, ...made, year, moon, ...scheduled }, days);
};

/** The working days. People who are in none of these have no shift today, such as those in technology. */
export const workDates: StoredDates[] = [
  datesOf('508', 'WAIT_SUBMIT', 0, daysOfMonth(isWeekend), ['renzhiyuan', 'yaojinlong']),
  datesOf('5060201', 'ALREADY_REJECT', 2, daysOfMonth(isWeekend)),
  datesOf('507', 'CONDUCT', 1, daysOfMonth(isWeekend), ['sumin', 'weizihan', 'lvsisi', 'dingyiming']),
  datesOf(
    '502',
    'RATIFY',
    20,
    daysOfMonth(isWeekend),
    staffOf('502').map(({ userName }) => userName),
  ),
  datesOf('512', 'RATIFY', 20, daysOfMonth(isWeekend), ['fuxiaohong', 'chenyu', 'baijie']),
  datesOf('504', 'RATIFY', 20, daysOfMonth(), ['zhoujianguo', 'wuxiaomei', 'zhenghai']),
  datesOf(
    '5060101',
    'RATIFY',
    20,
    daysOfMonth((weekday) => weekday === 0),
  ),
  datesOf('504', 'RATIFY', 50, daysOfMonth(undefined, 1), ['zhoujianguo', 'wuxiaomei', 'zhenghai']),
  datesOf('502', 'RATIFY', 50, daysOfMonth(isWeekend, 1), ['wangfang', 'zhaomingxuan']),
  { ...datesOf('501', 'ABATE', 40, daysOfMonth(isWeekend), ['luyutong']), deleteSign: false },
];

// Shifts of people

function schedulingOf(
  subject: StoredScheduling['subject'],
  [departmentId, member]: [departmentId: string, member: string],
  [status, days]: [ScheduleState, number],
  place: number,
  dates = daysOfMonth((weekday) => weekday === 0),
): StoredScheduling {
  // Drawn before the object is built because a special schedule uses it twice: as its id and,
  // after a T, as specialSchedulingId.
  const workSchedulingId = nextId();
  // The meaning of member depends on this: for a team it is a department id, otherwise a user
  // name.
  const isTeam = subject === 'PRODUCE';
  const { staffId, staffName, staffNo } = findStaff(member) ?? {};
  // place counts from 0 and must exist in the shifts in force, or reading the shift below throws.
  // Place 2 is the third shift and is stored as currentShift 3.
  const time = shiftsOf(isTeam ? member : departmentId)[place]!;
  const { departmentName } = departmentAt(isTeam ? member : departmentId);
  // The order of the spreads matters. departmentAt first fills in the given department; for a
  // team, id and name are then replaced by those of the team. So '50601' with '5060101' ends with
  // parent 50601 and department 5060101, while for a person both ids are the same.
  const scheduling: StoredScheduling = {
    workSchedulingId,
    subject,
    ...departmentAt(departmentId),
    status,
    ...enteredBy('fuxiaohong', 'PB', days),
    ...(subject === 'SPECIAL' && { specialSchedulingId: `T${workSchedulingId}` }),
    parentDepartmentId: departmentId,
    departmentId: isTeam ? member : departmentId,
    departmentName,
    ...(!isTeam && { staffId, staffName, staffNo }),
    shiftTimeId: time.shiftTimeId,
    currentShift: place + 1,
    startTime: `${time.startTime}:00`,
    endTime: `${time.endTime}:00`,
    workSchedulingTimeList: dates,
  };
  return decided(scheduling, days);
}

/**
 * Reads the shifts in force while it is built, so it has to stay below shiftSystems.
 */
export const schedulings: StoredScheduling[] = [
  schedulingOf('PRODUCE', ['50601', '5060101'], ['WAIT_SUBMIT', 0], 1),
  schedulingOf('PRODUCE', ['50601', '5060102'], ['CONDUCT', 1], 0),
  schedulingOf('PRODUCE', ['50601', '5060102'], ['RATIFY', 20], 1),
  schedulingOf('PRODUCE', ['50601', '5060101'], ['ABATE', 30], 0),
  schedulingOf('NOPRODUCE', ['504', 'songyulan'], ['WAIT_SUBMIT', 0], 0),
  schedulingOf('NOPRODUCE', ['504', 'tangguoqiang'], ['CONDUCT', 1], 1),
  // This person works at night.
  schedulingOf('NOPRODUCE', ['504', 'fengli'], ['RATIFY', 20], 2, daysOfMonth()),
  schedulingOf('SPECIAL', ['503', 'guoxiaodong'], ['WAIT_SUBMIT', 0], 0),
  schedulingOf('SPECIAL', ['512', 'baijie'], ['CONDUCT', 1], 0, [{ workSchedulingDate: inDays(2) }]),
];
