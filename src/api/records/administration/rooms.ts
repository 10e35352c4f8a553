import type { Id } from '../../endpoint';
import type { NamedStaff, Text } from '../people/hrRecord';

export interface MeetingRoom {
  id?: Id;
  conferenceRoomName?: Text;
  conferenceRoomAddress?: Text;
  /** How many people it has seats for. */
  capacityNum?: number | null;
}

/** Part of a room's day that somebody has booked. */
export interface Booking {
  conferenceRoomDetailId?: Id;
  /** "HH:mm". The end is exclusive; "24:00" ends the day. */
  startDate?: string;
  endDate?: string;
  operatorStaffName?: Text;
  /** The user has made it, or takes part. */
  isCreateUserFlag?: boolean | null;
  isJoinUserFlag?: boolean | null;
  theme?: Text;
  hostStaffName?: Text;
  hostStaffNo?: Text;
  staffEntityList?: NamedStaff[] | null;
}

/** One of the user's own bookings, with its room and its day ("YYYY-MM-DD"). */
export interface BookedRoom extends MeetingRoom, Booking {
  dayTime?: string;
}

export type BookableDay = 'TODAY' | 'NEXT_DAY';

export interface BookingEntry extends Pick<MeetingRoom, 'conferenceRoomName' | 'conferenceRoomAddress'> {
  conferenceRoomId?: Id;
  dayTimeEnum: BookableDay;
  startDate: string;
  endDate: string;
  hostStaffId?: Id;
  hostStaffName?: Text;
  hostStaffNo?: Text;
  theme: string;
  staffEntityList: NamedStaff[];
}
