/*
 * Holds the meeting rooms and the bookings made for them. A booking points to its room by roomId
 * and keeps its day apart from its start and end times. The seeds go through meeting, which turns
 * login names into staff data and hands the result to bookingOf, where the booking gets its id.
 */
import type { Booking, BookingEntry, MeetingRoom } from '@/api/records/administration/rooms';
import { inDays } from '../dates';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

export const rooms: (MeetingRoom & { id: string })[] = [
  { id: '7801', conferenceRoomName: '一号会议室', conferenceRoomAddress: '办公楼二层东侧', capacityNum: 12 },
  { id: '7802', conferenceRoomName: '培训教室', conferenceRoomAddress: '办公楼三层', capacityNum: 60 },
  { id: '7803', conferenceRoomName: '一车间班前会议区（含投影与视频会议设备）', conferenceRoomAddress: undefined, capacityNum: undefined },
  { id: '7804', conferenceRoomName: '贵宾接待室', conferenceRoomAddress: '办公楼一层大厅旁', capacityNum: 8 },
];

export interface StoredBooking extends Omit<Booking, 'isCreateUserFlag' | 'isJoinUserFlag' | 'operatorStaffName'> {
  conferenceRoomDetailId: string;
  roomId: string;
  /** "YYYY-MM-DD" */
  dayTime: string;
  /**
   * A time of day such as "09:00", since the day is in dayTime. A meeting that lasts until
   * midnight ends at "24:00", which still sorts after its start as text.
   */
  startDate: string;
  endDate: string;
  createUser: string;
}

const nextId = idsAfter(7820);

/**
 * Copies the fields of the entry by name, so other fields that a caller sends along don't get into
 * the stored booking.
 */
export const bookingOf = (roomId: string, days: number, createUser: string, entry: Omit<BookingEntry, 'dayTimeEnum'>): StoredBooking => ({
  conferenceRoomDetailId: nextId(),
  roomId,
  dayTime: inDays(days),
  createUser,
  startDate: entry.startDate,
  endDate: entry.endDate,
  theme: entry.theme,
  hostStaffName: entry.hostStaffName,
  hostStaffNo: entry.hostStaffNo,
  staffEntityList: entry.staffEntityList,
});

/** A meeting of people, by their login names. The first one is the host and has booked the room. */
function meeting(roomId: string, days: number, startDate: string, endDate: string, theme: string, people: string): StoredBooking {
  // Names are separated by single spaces. A name that findStaff doesn't know throws in one of the
  // next lines, for the host as well as for a guest.
  const [host, ...guests] = people.split(' ').map((name) => findStaff(name)!);
  const { staffName: hostStaffName, staffNo: hostStaffNo, userName } = host!;
  // The host is left out of this list and is stored only in the host fields.
  const staffEntityList = guests.map(({ staffId, staffName, staffNo }) => ({ staffId, staffName, staffNo }));
  return bookingOf(roomId, days, userName, { startDate, endDate, theme, hostStaffName, hostStaffNo, staffEntityList });
}

export const bookings: StoredBooking[] = [
  meeting('7801', 0, '09:00', '10:30', '周销售例会', 'wangfang zhaomingxuan sunjiayi'),
  meeting('7801', 0, '14:00', '15:00', '采购计划评审', 'linjianjun wangfang zhoujianguo'),
  meeting('7801', 0, '23:00', '24:00', '夜班交接', 'yuanliqun panhaiyan'),
  meeting('7801', 1, '10:00', '10:30', '供应商来访', 'linjianjun guoxiaodong'),
  meeting('7802', 1, '08:30', '17:00', '新员工入职培训', 'chenyu wangfang'),
];
