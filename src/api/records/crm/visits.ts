import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CompanyInfo } from '../account/companyRecord';
import type { Staff } from '../people/staff';

export type SignAction = 'SIGN_IN' | 'SIGN_OUT';
export type VisitResult = 'ALL_CONCLUDE' | 'PART_CONCLUDE' | 'NO_CONCLUDE';
/** What a company wants to know of a visit. */
export type RecordTemplate = 'SIMPLIFIED' | 'DETAILED';

/** Somebody has to see a customer, or has. */
export interface Visit {
  id?: Id;
  /** Whose visit it is. */
  staffId?: Id;
  staffName?: string;
  staff?: Staff;
  /** Of the business trip. */
  visitNo?: string;
  startTime?: WrittenDate;
  /** The day of a visit that is over. */
  time?: WrittenDate;
  customerId?: Id;
  customerName?: string;
  interviewee?: string;
  intervieweeList?: string[];
  /** Names of the regions with blanks between them. */
  endLocation?: string;
  addressDetail?: string;
  purpose?: string;
  /** What comes next. */
  sign?: SignAction;
  /** The sign record that signing out completes. */
  signId?: Id;
  signInTime?: string | number;
  signOutTime?: string | number;
  /** Its record was written. */
  isVisitResult?: boolean;
}

/** A customer who was seen, or somebody who saw customers. */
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

/** Signs somebody in where a visit begins, or out where it ends. */
export interface VisitSign extends SignedIn, SignedOut {
  visitId?: Id;
  sign: SignAction;
  id?: Id;
}

/** When and where somebody was for a visit. */
export interface SignRecord extends SignedIn, SignedOut {
  id?: Id;
  signInTime?: string | number;
  signOutTime?: string | number;
}

/** Of a detailed record: somebody who was there, what comes next, or a text. The type is the name of its section. */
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

/** What a record says, however much that is. */
export interface VisitReport {
  result?: VisitResult;
  interviewee?: string;
  info?: string;
  /** The day, and from when to when: "09:00 ~ 10:30", with or without the day. */
  dataStr?: WrittenDate;
  timeStr?: string;
  customerName?: string;
  recordNumber?: string;
  /** "其他" where the text beside it is the user's own. */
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
  /** When it was written. */
  time?: WrittenDate;
  templateType?: RecordTemplate;
  /** False: it can't be changed any more. */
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

/** A visit as it stands under its customer, the current one first. */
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
  /** Stored paths with a semicolon between them. */
  photo?: string;
}

/** Somebody with a role towards a customer. */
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
