import type { Id } from '../../endpoint';
import type { CompanyInfo } from '../account/companyRecord';
import type { Staff } from '../people/staff';

type Text = string | null;

export type SignAction = 'SIGN_IN' | 'SIGN_OUT';
export type VisitResult = 'ALL_CONCLUDE' | 'PART_CONCLUDE' | 'NO_CONCLUDE';
/** What a company wants to know of a visit. */
export type RecordTemplate = 'SIMPLIFIED' | 'DETAILED';

/** Somebody has to see a customer, or has. */
export interface Visit {
  id?: Id;
  /** Whose visit it is. */
  staffId?: Id;
  staffName?: Text;
  staff?: Staff;
  /** Of the business trip. */
  visitNo?: Text;
  startTime?: Id | null;
  /** The day of a visit that is over. */
  time?: Id | null;
  customerId?: Id | null;
  customerName?: Text;
  interviewee?: Text;
  intervieweeList?: string[] | null;
  /** Names of the regions with blanks between them. */
  endLocation?: Text;
  addressDetail?: Text;
  purpose?: Text;
  /** What comes next. */
  sign?: SignAction | null;
  /** The sign record that signing out completes. */
  signId?: Id | null;
  signInTime?: Id | null;
  signOutTime?: Id | null;
  /** Its record was written. */
  isVisitResult?: boolean | null;
}

/** A customer who was seen, or somebody who saw customers. */
export interface VisitGroup {
  customerId?: Id;
  customerName?: Text;
  companyInfo?: CompanyInfo;
  staffId?: Id;
  staffName?: Text;
  staff?: Staff;
}

export type GroupedBy = 'CUSTOMER' | 'EMPLOYEE';

interface SignedIn {
  photo?: Text;
  inProvince?: Text;
  inCity?: Text;
  inArea?: Text;
  inAddressDetail?: Text;
  inLongitude?: Id;
  inLatitude?: Id;
}

interface SignedOut {
  outProvince?: Text;
  outCity?: Text;
  outArea?: Text;
  outAddressDetail?: Text;
  outLongitude?: Id;
  outLatitude?: Id;
}

/** Signs somebody in where a visit begins, or out where it ends. */
export interface VisitSign extends SignedIn, SignedOut {
  visitId?: Id;
  sign: SignAction;
  id?: Id | null;
}

/** When and where somebody was for a visit. */
export interface SignRecord extends SignedIn, SignedOut {
  id?: Id;
  signInTime?: Id | null;
  signOutTime?: Id | null;
}

/** Of a detailed record: somebody who was there, what comes next, or a text. The type is the name of its section. */
export interface VisitDetail {
  visitDetailType: string;
  staffId?: Id;
  staffName?: string;
  job?: string;
  phone?: string;
  todoContent?: string;
  planCompletionTime?: string;
  priority?: string;
  content?: string;
}

/** What a record says, however much that is. */
export interface VisitReport {
  result?: VisitResult | null;
  interviewee?: Text;
  info?: Text;
  /** The day, and from when to when: "09:00 ~ 10:30", with or without the day. */
  dataStr?: Text;
  timeStr?: Text;
  customerName?: Text;
  recordNumber?: Text;
  /** "其他" where the text beside it is the user's own. */
  visitType?: Text;
  visitOther?: Text;
  productName?: Text;
  productOther?: Text;
  customerReviews?: Text;
  customerReviewsOther?: Text;
  visitDetailDTOS?: VisitDetail[] | null;
}

export interface VisitRecord extends VisitReport {
  id?: Id;
  visitId?: Id;
  /** When it was written. */
  time?: Id | null;
  templateType?: RecordTemplate | null;
  /** False: it can't be changed any more. */
  updateFlag?: boolean | null;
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
  sign?: SignAction | null;
  signId?: Id | null;
  interviewee?: Text;
  createDate?: Id | null;
  createUser?: string;
  staff?: Staff;
  result?: VisitResult | null;
  info?: Text;
  /** Stored paths with a semicolon between them. */
  photo?: Text;
}

/** Somebody with a role towards a customer. */
export interface RoleHolder {
  staffId?: Id;
  staffName?: Text;
  /** Stored path. */
  logoUrl?: Text;
  departName?: Text;
  jobTitle?: Text;
  businessRoleType?: Text;
  phone?: Text;
  mobile?: Text;
  isVisit?: boolean | null;
}
