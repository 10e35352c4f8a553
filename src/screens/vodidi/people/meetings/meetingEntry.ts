import type { Meeting, MeetingEntry, MeetingPeriod, MeetingType, Participant } from '@/api/records/people/meetings';
import { departmentTreeField, staffChoice, staffField } from '@/components/business/staffFields';
import { labelOf, lastLevel, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { KnownPlace } from '@/components/map/AddressMapView';
import { unit } from '@/core/unit';

export const periods: Choice[] = [
  { label: '每天', value: 'DAY_CONFERENCE' },
  { label: '每周', value: 'WEEKLY_CONFERENCE' },
  { label: '每月', value: 'MONTH_CONFERENCE' },
];
const weekdays = '一 二 三 四 五 六 日'.split(' ').map((day, index) => ({ label: `周${day}`, value: String(index + 1) }));
const monthDays = Array.from({ length: 31 }, (_, index) => ({ label: `${index + 1}号`, value: String(index + 1) }));

const daysOf = (period?: MeetingPeriod | null): Choice[] => (period === 'WEEKLY_CONFERENCE' ? weekdays : monthDays);

/** The fields of a meeting, without its participants. */
export interface MeetingHead {
  meetingName?: Choice;
  meetingTitle?: Choice;
  meetingDate?: Chosen<{ value: MeetingPeriod }>;
  /** The day of the week, or of the month. */
  date?: Choice;
  startDate?: Choice;
  endDate?: Choice;
  meetingHost?: Chosen<Participant>;
  meetingAddress?: Choice;
  /** The place on the map that belongs to the address. */
  place?: Choice & { value: KnownPlace };
}

/** The first and the last time. For a single meeting, these have a date, too. */
const timeFields = (type: 'time' | 'datetime', earliestEnd?: string): FormField<MeetingHead>[] => [
  { type, title: '开始时间', name: 'startDate', required: true },
  { type, title: '结束时间', name: 'endDate', required: true, attr: { minDate: earliestEnd } },
];

function whenFields(type: MeetingType, { meetingDate, startDate }: MeetingHead): FormField<MeetingHead>[] {
  if (type === 'TEMPORARY_CONFERENCE') return timeFields('datetime', startDate?.value);
  const period = meetingDate?.value;
  const repeated: FormField<MeetingHead> = {
    type: 'picker',
    title: '会议日期',
    name: 'meetingDate',
    required: true,
    attr: { items: periods },
    empties: ['date', 'startDate', 'endDate'],
  };
  if (!period) return [repeated];
  if (period === 'DAY_CONFERENCE') return [repeated, ...timeFields('time')];
  return [repeated, { type: 'picker', title: '具体时间', name: 'date', required: true, attr: { items: daysOf(period) } }];
}

export const headFields = (type: MeetingType, head: MeetingHead): FormField<MeetingHead>[] => [
  { type: 'input', title: '会议名称', name: 'meetingName', required: true, attr: { maxLen: 50 } },
  { type: 'input', title: '会议主题', name: 'meetingTitle', required: true, attr: { maxLen: 100 } },
  ...whenFields(type, head),
  staffField('主持人', 'meetingHost'),
  { type: 'input', title: '会议地址', name: 'meetingAddress', required: true, attr: { numberOfLines: 2 }, empties: ['place'] },
];

export interface ParticipantForm {
  department: Choice;
  staffName: Chosen<Participant>;
}

export const participantFields = (): FormField<ParticipantForm>[] => [
  departmentTreeField('部门名称', 'department'),
  staffField('参加员工', 'staffName', { department: 'department' }),
];

/** Proposes the department of the last participant: most of them come from the same one. */
export function proposedDepartment(people: Participant[]): Partial<ParticipantForm> {
  const { departmentId: value, departmentName: label } = people.at(-1) ?? {};
  return value && label ? { department: { label, value } } : {};
}

const personOf = ({ staffId, staffName, staffNo }: Chosen<Participant>): Participant => ({ staffId, staffName, staffNo });

const isSame = (one?: Participant, other?: Participant): boolean => String(one?.staffId) === String(other?.staffId);

const checkHost = (people: Participant[], { meetingHost }: MeetingHead): void => {
  if (people.some((person) => isSame(person, meetingHost))) throw '参加员工不可为主持人';
};

export function addParticipant(people: Participant[], { department, staffName }: ParticipantForm, head: MeetingHead): Participant[] {
  const { value: departmentId, label: departmentName } = lastLevel(department) ?? {};
  const person = { ...personOf(staffName), departmentId, departmentName };
  checkHost([person], head);
  if (people.some((other) => isSame(other, person))) throw '已存在';
  return [...people, person];
}

function timesOf(type: MeetingType, { meetingDate, date, startDate, endDate }: MeetingHead): Partial<MeetingEntry> {
  const [from, to] = [startDate, endDate].map((entry) => `${entry?.value}:00`);
  if (type === 'TEMPORARY_CONFERENCE') {
    if (from! >= to!) throw '结束时间不能小于等于开始时间';
    return { staDate: from, endDate: to };
  }
  const conferencePeriod = meetingDate?.value;
  if (conferencePeriod !== 'DAY_CONFERENCE') return { conferencePeriod, conferenceDate: date?.value };
  // Equal times were only confirmed, since both pickers begin with the present time. A meeting at night may end on the next day.
  if (from === to) throw '结束时间不能与开始时间相同';
  // The server expects dates, but only keeps their times.
  const today = unit.formatDate(new Date(), 'YYYY-M-D');
  return { conferencePeriod, staDate: `${today} ${from}`, endDate: `${today} ${to}` };
}

/** Throws what is wrong with the meeting's fields. They are locked after the first participant. */
export function checkMeeting(type: MeetingType, head: MeetingHead): void {
  if (!head.place?.value.longitude) throw '请先校验会议地址';
  timesOf(type, head);
}

/** The meeting as the server takes it. In a corrected one, the host may have changed after the participants were invited. */
export function meetingOf(type: MeetingType, head: MeetingHead, people: Participant[]): Omit<MeetingEntry, 'pageId'> {
  checkHost(people, head);
  const { meetingName, meetingTitle, meetingHost = {}, meetingAddress, place } = head;
  const { departmentId, departmentName, ...host } = meetingHost;
  const { staffId: hostId, staffName: hostName, staffNo: hostNo } = host;
  return {
    conferenceName: textOf(meetingName),
    conferenceTopic: textOf(meetingTitle),
    conferenceType: type,
    hostId,
    hostName,
    hostNo,
    ...timesOf(type, head),
    address: textOf(meetingAddress),
    longitude: Number(place?.value.longitude),
    latitude: Number(place?.value.latitude),
    validateFlag: 'VALIDATE',
    departmentsAndStaffs: [...people, { ...personOf(host), departmentId, departmentName }],
  };
}

const isHost = (person: Participant, { hostId }: Meeting): boolean => String(person.staffId) === String(hostId);

/** The invited people without the host. */
export const participantsOf = (meeting: Meeting): Participant[] =>
  (meeting.departmentsAndStaffs ?? []).filter((person) => !isHost(person, meeting));

export const checked = (place: KnownPlace): Choice & { value: KnownPlace } => ({ label: '已校验', value: place });

/** The values of the dialog for a meeting that is corrected. */
export function headOf(meeting: Meeting) {
  const { conferenceName, conferenceTopic, conferenceType, conferencePeriod, conferenceDate, address, longitude, latitude } = meeting;
  const { hostId, hostName, hostNo, departmentsAndStaffs } = meeting;
  const host = departmentsAndStaffs?.find((person) => isHost(person, meeting)) ?? { staffId: hostId, staffName: hostName, staffNo: hostNo };
  const pattern = conferenceType === 'TEMPORARY_CONFERENCE' ? 'YYYY-MM-DD HH:mm' : 'HH:mm';
  const [startDate, endDate] = [meeting.staDate, meeting.endDate].map((date) => unit.formatDate(date, pattern) || undefined);
  return {
    meetingName: conferenceName,
    meetingTitle: conferenceTopic,
    meetingDate: conferencePeriod,
    meetingAddress: address,
    date: conferenceDate,
    startDate,
    endDate,
    meetingHost: hostId ? staffChoice(host) : undefined,
    place: longitude && latitude ? checked({ longitude, latitude }) : undefined,
  };
}

/** The time of a meeting: "每周 周三", or its first and last time. */
export function whenOf({ conferenceType, conferencePeriod, conferenceDate, staDate, endDate }: Meeting): string {
  const isOnce = conferenceType === 'TEMPORARY_CONFERENCE';
  const times = [staDate, endDate].map((date) => unit.formatDate(date, isOnce ? 'YYYY-MM-DD HH:mm' : 'HH:mm'));
  if (isOnce) return times.filter(Boolean).join('\n至 ');
  const day = conferencePeriod === 'DAY_CONFERENCE' ? times.join('～') : labelOf(daysOf(conferencePeriod), conferenceDate);
  return [labelOf(periods, conferencePeriod), day].filter(Boolean).join(' ');
}
