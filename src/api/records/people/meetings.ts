import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Staff } from './staff';

/** A meeting that takes place every day, week or month, one that is called when needed, or one of the whole company. */
export type MeetingType = 'DAILY_CONFERENCE' | 'TEMPORARY_CONFERENCE' | 'COMPANY_CONFERENCE';
export type MeetingPeriod = 'DAY_CONFERENCE' | 'WEEKLY_CONFERENCE' | 'MONTH_CONFERENCE';
export type MeetingState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'CONDUCT' | 'RATIFY' | 'DOING' | 'FINISH' | 'INVALID';

export interface Participant {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  departmentId?: Id;
  departmentName?: string;
}

export interface MeetingEntry {
  conferenceId?: Id;
  conferenceName: string;
  conferenceTopic: string;
  hostId?: Id;
  hostName?: string;
  hostNo?: string;
  address: string;
  longitude?: number;
  latitude?: number;
  /** The address was found on the map. */
  validateFlag: 'VALIDATE';
  conferenceType: MeetingType;
  conferencePeriod?: MeetingPeriod;
  /** For a daily meeting, only the time of day counts. */
  staDate?: string;
  endDate?: string;
  /** The day of the week, starting with Monday, or the day of the month. */
  conferenceDate?: string;
  /** The participants. The last one is the host. */
  departmentsAndStaffs: Participant[];
  status?: 'WAIT_SUBMIT';
  pageId: number;
}

export interface Meeting {
  conferenceId?: Id;
  billNo?: string;
  status?: MeetingState;
  conferenceName?: string;
  conferenceTopic?: string;
  conferenceType?: MeetingType;
  conferencePeriod?: MeetingPeriod;
  staDate?: WrittenDate;
  endDate?: WrittenDate;
  conferenceDate?: string;
  hostId?: Id;
  hostName?: string;
  hostNo?: string;
  address?: string;
  longitude?: Amount;
  latitude?: Amount;
  departmentsAndStaffs?: Participant[];
  /** The result of the meeting. */
  result?: string;
  /** Whether the signed-in user was there. */
  hadSign?: boolean;
  staff?: Staff;
  createDate?: WrittenDate;
}

export type MeetingId = Pick<Meeting, 'conferenceId'>;
