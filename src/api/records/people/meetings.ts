import type { Id } from '../../endpoint';
import type { Staff } from './staff';

type Text = string | null;

/** Of every day, week or month; called when it is needed; or of the whole company. */
export type MeetingType = 'DAILY_CONFERENCE' | 'TEMPORARY_CONFERENCE' | 'COMPANY_CONFERENCE';
export type MeetingPeriod = 'DAY_CONFERENCE' | 'WEEKLY_CONFERENCE' | 'MONTH_CONFERENCE';
export type MeetingState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'CONDUCT' | 'RATIFY' | 'DOING' | 'FINISH' | 'INVALID';

export interface Participant {
  staffId?: Id;
  staffName?: Text;
  staffNo?: Text;
  departmentId?: Id;
  departmentName?: Text;
}

export interface MeetingEntry {
  conferenceId?: Id;
  conferenceName: string;
  conferenceTopic: string;
  hostId?: Id;
  hostName?: Text;
  hostNo?: Text;
  address: string;
  longitude?: number;
  latitude?: number;
  /** The address was found on the map. */
  validateFlag: 'VALIDATE';
  conferenceType: MeetingType;
  conferencePeriod?: MeetingPeriod;
  /** Of a daily meeting only the times count. */
  staDate?: string;
  endDate?: string;
  /** The day of the week, from Monday on, or of the month. */
  conferenceDate?: string;
  /** The host is the last one. */
  departmentsAndStaffs: Participant[];
  status?: 'WAIT_SUBMIT';
  pageId: number;
}

export interface Meeting {
  conferenceId?: Id;
  billNo?: Text;
  status?: MeetingState;
  conferenceName?: Text;
  conferenceTopic?: Text;
  conferenceType?: MeetingType;
  conferencePeriod?: MeetingPeriod | null;
  staDate?: Text;
  endDate?: Text;
  conferenceDate?: Text;
  hostId?: Id;
  hostName?: Text;
  hostNo?: Text;
  address?: Text;
  longitude?: Id | null;
  latitude?: Id | null;
  departmentsAndStaffs?: Participant[] | null;
  /** What came out of it. */
  result?: Text;
  /** The signed-in user was there. */
  hadSign?: boolean | null;
  staff?: Staff;
  createDate?: string | number;
}

export type MeetingId = Pick<Meeting, 'conferenceId'>;
