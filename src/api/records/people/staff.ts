import type { Id } from '@/api/endpoint';
/** The person of a record, as cards show them. Empty if the server doesn't know the person. */
export interface Staff {
  staffId?: string;
  staffName?: string;
  staffNo?: string;
  departmentName?: string;
  positionName?: string;
  phone?: string;
  /** Stored path of the picture. */
  avatar?: string;
  /** Login name. */
  sid?: string;
}

/** A person of the company, found by one of their ids. */
export interface StaffRecord {
  staffId?: string;
  staffName?: string;
  staffNo?: string;
  departmentId?: Id;
  departmentName?: string;
  positionName?: string;
  phone?: string;
  avatar?: string;
  picture?: string;
  /** Login name. */
  userAccountName?: string;
  userAccountId?: Id;
}

/** The signed-in person, as the pages about the user show them. */
export interface StaffDetails {
  staffId?: string;
  staffName?: string;
  departmentName?: string;
  positionName?: string;
  profilePicture?: string;
}
