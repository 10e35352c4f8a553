import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CrmCustomer } from './customers';

/** What becomes of a lead. */
export type LeadState = 'TO_BE_ASSIGNED' | 'TRACKING' | 'TERMINATED' | 'NO_NEEDED_CUSTOMER';

/** A company or a person who may become a customer. */
export interface Lead extends CrmCustomer {
  status?: LeadState;
  addPeople?: string;
}

/** The member of the staff who tracks a lead, as it is sent. */
export interface SentSupervisor {
  saleSupervisor?: string;
  saleSupervisorId?: Id;
  saleSupervisorCode?: string;
  saleSupervisorPhone?: string;
}

/** A lead as it is entered. */
export interface LeadEntry extends SentSupervisor {
  customerType: CrmCustomer['customerType'];
  clientType: string;
  companyName: string;
  /** Of companies alone. */
  creditCode?: string;
  concatName: string;
  phone: string;
  province: string;
  city: string;
  area: string;
  address: string;
  industrySubdivision: string;
  market: string;
  source: string;
  recommendPerson?: string;
}

/** Changes what becomes of a lead, or who tracks it for how many days. Without a number there is no limit. */
export interface LeadChange extends SentSupervisor {
  trackDeadline?: Amount | null;
  companyId?: Id;
  crmCompanyId?: Id;
  clueCustomerType: LeadState;
}

/** When somebody has to be in touch with a customer or a lead again. */
export type TrackingDue = 'TODAY_TRACK' | 'TO_BE_TRACKED' | 'WAIT_TRACKED';

/** A customer or a lead that is being tracked, with what was said last. */
export interface DueCustomer extends CrmCustomer {
  nextClueTime?: WrittenDate;
  clueResult?: string;
}

export interface DueQuery {
  customerTrackType: TrackingDue;
  companyId?: Id;
  saleSupervisorId?: Id;
  startTime?: string;
  endTime?: string;
}

/** On what terms a customer buys. */
export interface CustomerTerms {
  policyName?: string;
  paymentType?: string;
}

/** How often a lead is tracked, and by whom. */
export interface MonitoredLead extends Pick<CrmCustomer, 'companyId' | 'companyName' | 'logoUrl' | 'createDate' | 'customerType'> {
  saleSupervisor?: string;
  trackNumer?: number;
  /** In days. */
  avgTrackInterval?: number;
}

export interface LeadSearch {
  clueCustomerType?: string;
  province?: string;
  companyName?: string;
  startTime?: string;
  endTime?: string;
}

/** What leads are counted by: their state, or the province in which they are. */
export type LeadGrouping = 'STATUS' | 'PROVINCE';

export interface LeadCount {
  /** A state, or a province's code. */
  value: string;
  number?: number;
}

export type IncentiveState = 'Approval_Wait' | 'Approval_Agree' | 'Already_Fail';

/** A reward for somebody who has brought a lead. */
export interface LeadIncentive {
  incentiveId: string;
  incentiveNo: string;
  companyName?: string;
  incentiveReason?: string;
  money?: number;
  remark?: string;
  approvalStatus: IncentiveState;
  /** Whether the signed-in user decides on it. Without a word: yes. */
  isAudit?: boolean;
  createUser?: string;
  createDate?: WrittenDate;
}
