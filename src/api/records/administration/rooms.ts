import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { NamedStaff } from '../people/hrRecord';

export interface MeetingRoom {
  id?: Id;
  conferenceRoomName?: string;
  conferenceRoomAddress?: string;
  /** The number of seats. */
  capacityNum?: number;
}

/** A part of a room's day that is booked. */
export interface Booking {
  conferenceRoomDetailId?: Id;
  /** "HH:mm". The end is exclusive; "24:00" ends the day. */
  startDate?: string;
  endDate?: string;
  operatorStaffName?: string;
  /** Whether the user has made the booking. `isJoinUserFlag`: whether they take part in the meeting. */
  isCreateUserFlag?: boolean;
  isJoinUserFlag?: boolean;
  theme?: string;
  hostStaffName?: string;
  hostStaffNo?: string;
  staffEntityList?: NamedStaff[];
}

/** One of the user's own bookings, with its room and its day ("YYYY-MM-DD"). */
export interface BookedRoom extends MeetingRoom, Booking {
  dayTime?: WrittenDate;
}

export type BookableDay = 'TODAY' | 'NEXT_DAY';

export interface BookingEntry extends Pick<MeetingRoom, 'conferenceRoomName' | 'conferenceRoomAddress'> {
  conferenceRoomId?: Id;
  dayTimeEnum: BookableDay;
  startDate: string;
  endDate: string;
  hostStaffId?: Id;
  hostStaffName?: string;
  hostStaffNo?: string;
  theme: string;
  staffEntityList: NamedStaff[];
}
