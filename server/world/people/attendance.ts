import type { AttendanceAddress, DuePunch, PunchRecord, PunchType } from '@/api/records/people/attendance';
import type { ShiftTime } from '@/api/records/people/schedules';
import { dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';
import { schedulings, workDates } from './schedule';
import { findStaff, shiftsOf, type StaffMember } from '../staff';

/** The places for clocking in: the head office, and the works in 南翔, which only has a small area near the gate. */
export const addresses: AttendanceAddress[] = [
  { latitude: 31.2901, longitude: 121.1612, radius: 200 },
  { latitude: '31.2969', longitude: '121.3079', radius: 50 },
];

/** Departments whose staff work outside. */
const outside = ['sale', 'logistics', 'engineering'];
export const isOutside = ({ departmentProperty }: StaffMember): boolean => outside.includes(departmentProperty);

/** A time at which somebody has to clock in or out. */
export interface Due {
  type: PunchType;
  at: Date;
  shiftType: string;
}

/** A saved punch. `due` is its planned time. */
export interface StoredPunch extends PunchRecord {
  punchCardAttendanceId: string;
  staffId: string;
  due: number;
}

const hour = 3600 * 1000;
const timeAt = (day: string, time: string): Date => new Date(`${day}T${time.slice(0, 5)}:00`);
const dayOf = (date: Date): string => date.toLocaleDateString('sv');

/** The shifts of a person on a day: the planned ones of the person or team, or else the first shift of the department. */
function shiftsOn({ staffId, teamId }: StaffMember, day: string): ShiftTime[] {
  const plans = schedulings.filter(
    (plan) =>
      plan.status === 'RATIFY' &&
      plan.workSchedulingTimeList?.some(({ workSchedulingDate }) => workSchedulingDate === day) &&
      (plan.staffId ? plan.staffId === staffId : teamId.startsWith(String(plan.departmentId))),
  );
  const known = shiftsOf(teamId);
  if (plans.length) return plans.map((plan) => known.find(({ shiftTimeId }) => shiftTimeId === plan.shiftTimeId) ?? plan);
  const isPlanned = workDates.some(
    ({ status, departmentId, workScheDateTimeViewDtoList: days, workScheDateStaffViewDtoList: people }) =>
      status === 'RATIFY' &&
      days?.some(({ workSchedulingDate }) => workSchedulingDate === day) &&
      (people?.length ? people.some((person) => person.staffId === staffId) : teamId.startsWith(String(departmentId))),
  );
  return isPlanned ? known.slice(0, 1) : [];
}

/** The times to clock in and out in a shift. A time before the previous one belongs to the next day. */
function duesOf({ startTime = '', endTime = '', restStartTime, restEndTime, recessClock }: ShiftTime, day: string): Due[] {
  const breaks: [PunchType, string][] = [
    ['OFF_DUTY', restStartTime ?? ''],
    ['ON_DUTY', restEndTime ?? ''],
  ];
  const times: [PunchType, string][] = [['ON_DUTY', startTime], ...(recessClock ? breaks : []), ['OFF_DUTY', endTime]];
  let last = 0;
  return times.map(([type, time], place) => {
    const at = timeAt(day, time);
    while (at.getTime() < last) at.setDate(at.getDate() + 1);
    last = at.getTime();
    return { type, at, shiftType: place > 0 && place < times.length - 1 ? 'REST' : 'WORK' };
  });
}

const duesOn = (person: StaffMember, day: string): Due[] =>
  shiftsOn(person, day)
    .flatMap((shift) => duesOf(shift, day))
    .sort((one, other) => one.at.getTime() - other.at.getTime());

export const punches: StoredPunch[] = [];
const nextId = idsAfter(8800);

export const punchAt = ({ staffId }: StaffMember, { at }: Due): StoredPunch | undefined =>
  punches.find((punch) => punch.staffId === staffId && punch.due === at.getTime());

/** The times to clock in and out today. For a night shift, yesterday's times count until some hours after its end. */
export function duesNow(person: StaffMember, now = new Date()): Due[] {
  const yesterday = duesOn(person, dayOf(new Date(now.getTime() - 24 * hour)));
  const last = yesterday.at(-1);
  const isOpen = last && dayOf(last.at) === dayOf(now) && now.getTime() < last.at.getTime() + 4 * hour && !punchAt(person, last);
  return isOpen ? yesterday : duesOn(person, dayOf(now));
}

/** The next time to clock in or out: of those after the last punch, the one nearest to now. */
export function currentOf(person: StaffMember, dues: Due[], now = new Date()): Due | undefined {
  const open = dues.slice(dues.findLastIndex((due) => punchAt(person, due)) + 1);
  const distance = ({ at }: Due): number => Math.abs(at.getTime() - now.getTime());
  return open.toSorted((one, other) => distance(one) - distance(other))[0];
}

const minute = (date: Date): number => Math.floor(date.getTime() / 60_000);

/** The result of a punch. People who work outside are never late or early. */
function statusOf(person: StaffMember, { type, at }: Due, now: Date): StoredPunch['status'] {
  if (isOutside(person)) return 'NORMAL';
  if (type === 'ON_DUTY') return minute(now) > minute(at) ? 'BE_LATE' : 'NORMAL';
  return minute(now) < minute(at) ? 'LEAVE_EARLY' : 'NORMAL';
}

type Place = Pick<StoredPunch, 'address' | 'photoUrl'>;

export function punch(person: StaffMember, due: Due, place: Place, now = new Date()): void {
  const made = { punchCardTime: dateTime(now), status: statusOf(person, due, now), ...place };
  const named = { punchCardAttendanceId: nextId(), staffId: person.staffId, due: due.at.getTime(), punchCardType: due.type };
  punches.unshift({ ...named, time: dateTime(due.at).slice(11, 16), workDate: dayOf(due.at), ...made });
}

export function movePunch(person: StaffMember, id: unknown, place: Place, now = new Date()): boolean {
  const due = duesNow(person).find((each) => punchAt(person, each)?.punchCardAttendanceId === String(id));
  const made = due && punchAt(person, due);
  if (made) Object.assign(made, place, { punchCardTime: dateTime(now), status: statusOf(person, due, now) });
  return Boolean(made);
}

export const toDue = (person: StaffMember, due: Due, current?: Due): DuePunch => {
  const made = punchAt(person, due);
  return {
    punchCardType: due.type,
    currentPunch: due === current,
    shiftType: due.shiftType,
    time: dateTime(due.at).slice(11, 16),
    updateFlag: Boolean(made),
    punchCardAttendance: made,
  };
};

/** The ids of people who need a picture for each punch. */
export const photographed = new Set<string>(['songyulan', 'zhoujianguo'].map((userName) => findStaff(userName)!.staffId));

// The last days of two people: late, without a picture, forgotten, and at a place with a long name.
for (const userName of ['wangfang', 'zhoujianguo']) {
  const person = findStaff(userName)!;
  for (let days = 12; days > 0; days--) {
    for (const due of duesOn(person, dayOf(daysAgo(days)))) {
      const shiftBy = due.type === 'ON_DUTY' ? (days === 3 ? 25 : -8) : days === 5 ? -40 : 6;
      const address =
        days % 4
          ? '上海市嘉定区安亭镇米泉路118号米泉路物流园'
          : '江苏省苏州市相城区元和街道建材路26号苏州相城国际建材家居采购中心三号馆二层东侧展厅';
      punch(person, due, { address, photoUrl: days % 3 ? 'sample.png' : undefined }, new Date(due.at.getTime() + shiftBy * 60_000));
      if (days === 7 && due.type === 'OFF_DUTY')
        Object.assign(punches[0]!, { punchCardTime: undefined, status: 'ABSENTEEISM', address: undefined, photoUrl: undefined });
    }
  }
}
