import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CompanyInfo } from '../account/companyRecord';
import type { Staff } from '../people/staff';

export type SignAction = 'SIGN_IN' | 'SIGN_OUT';
export type VisitResult = 'ALL_CONCLUDE' | 'PART_CONCLUDE' | 'NO_CONCLUDE';
/** How detailed a company's visit records are. */
export type RecordTemplate = 'SIMPLIFIED' | 'DETAILED';

/** An employee's visit to a customer, planned or finished. */
export interface Visit {
  id?: Id;
  /** The employee who makes the visit. */
  staffId?: Id;
  staffName?: string;
  staff?: Staff;
  /** The number of the business trip. */
  visitNo?: string;
  startTime?: WrittenDate;
  /** The day of a visit that is over. */
  time?: WrittenDate;
  customerId?: Id;
  customerName?: string;
  interviewee?: string;
  intervieweeList?: string[];
  /** The names of the regions, separated by blanks. */
  endLocation?: string;
  addressDetail?: string;
  purpose?: string;
  /** The next step of the visit. */
  sign?: SignAction;
  /** The sign-in record that the sign-out completes. */
  signId?: Id;
  signInTime?: string | number;
  signOutTime?: string | number;
  /** Whether the visit's record was written. */
  isVisitResult?: boolean;
}

/** A customer who was visited, or an employee who has visited customers. */
export interface VisitGroup {
  customerId?: Id;
  customerName?: string;
  companyInfo?: CompanyInfo;
  staffId?: Id;
  staffName?: string;
  staff?: Staff;
}

export type GroupedBy = 'CUSTOMER' | 'EMPLOYEE';

interface SignedIn {
  photo?: string;
  inProvince?: string;
  inCity?: string;
  inArea?: string;
  inAddressDetail?: string;
  inLongitude?: Amount;
  inLatitude?: Amount;
}

interface SignedOut {
  outProvince?: string;
  outCity?: string;
  outArea?: string;
  outAddressDetail?: string;
  outLongitude?: Amount;
  outLatitude?: Amount;
}

/** Signs an employee in at the start of a visit, or out at its end. */
export interface VisitSign extends SignedIn, SignedOut {
  visitId?: Id;
  sign: SignAction;
  id?: Id;
}

/** When and where an employee was for a visit. */
export interface SignRecord extends SignedIn, SignedOut {
  id?: Id;
  signInTime?: string | number;
  signOutTime?: string | number;
}

/** A part of a detailed record: a participant, a next step or a text. The type is the name of its section. */
export interface VisitDetail {
  visitDetailType: string;
  staffId?: Id;
  staffName?: string;
  job?: string;
  phone?: string;
  todoContent?: string;
  planCompletionTime?: WrittenDate;
  priority?: string;
  content?: string;
}

/** The content of a visit record, simplified or detailed. */
export interface VisitReport {
  result?: VisitResult;
  interviewee?: string;
  info?: string;
  /** The day. `timeStr` is the time, such as "09:00 ~ 10:30", with or without the day. */
  dataStr?: WrittenDate;
  timeStr?: string;
  customerName?: string;
  recordNumber?: string;
  /** "其他" if `visitOther` has the user's own text. */
  visitType?: string;
  visitOther?: string;
  productName?: string;
  productOther?: string;
  customerReviews?: string;
  customerReviewsOther?: string;
  visitDetailDTOS?: VisitDetail[];
}

export interface VisitRecord extends VisitReport {
  id?: Id;
  visitId?: Id;
  /** When the record was written. */
  time?: WrittenDate;
  templateType?: RecordTemplate;
  /** If false, the record can't be changed any more. */
  updateFlag?: boolean;
}

/** A visit outside of a business trip, as it is entered. */
export interface OutVisit {
  customerName: string;
  interviewee: string;
  province?: string;
  provinceCode?: string;
  city?: string;
  cityCode?: string;
  area?: string;
  areaCode?: string;
  addressDetail: string;
  phone: string;
  purpose: string;
  visitAddType: 'ADD' | 'SELECT';
  crmCompanyId?: Id;
  customerId?: Id;
}

/** A visit in the list of one customer, with the current visit first. */
export interface CustomerVisit {
  id?: Id;
  sign?: SignAction;
  signId?: Id;
  interviewee?: string;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  result?: VisitResult;
  info?: string;
  /** Stored paths, separated by semicolons. */
  photo?: string;
}

/** An employee with a role towards a customer. */
export interface RoleHolder {
  staffId?: Id;
  staffName?: string;
  /** Stored path. */
  logoUrl?: string;
  departName?: string;
  jobTitle?: string;
  businessRoleType?: string;
  phone?: string;
  mobile?: string;
  isVisit?: boolean;
}
