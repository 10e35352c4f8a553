import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CrmCustomer } from './customers';

/** The state of a lead. */
export type LeadState = 'TO_BE_ASSIGNED' | 'TRACKING' | 'TERMINATED' | 'NO_NEEDED_CUSTOMER';

/** A company or a person who may become a customer. */
export interface Lead extends CrmCustomer {
  status?: LeadState;
  addPeople?: string;
}

/** The employee who tracks a lead, in the form that the server takes. */
export interface SentSupervisor {
  saleSupervisor?: string;
  saleSupervisorId?: Id;
  saleSupervisorCode?: string;
  saleSupervisorPhone?: string;
}

/** The data of a new lead. */
export interface LeadEntry extends SentSupervisor {
  customerType: CrmCustomer['customerType'];
  clientType: string;
  companyName: string;
  /** Only for companies. */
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

/** Changes the state of a lead, or who tracks it and for how many days. Null means no limit. */
export interface LeadChange extends SentSupervisor {
  trackDeadline?: Amount | null;
  companyId?: Id;
  crmCompanyId?: Id;
  clueCustomerType: LeadState;
}

/** When a customer or a lead must be contacted again. */
export type TrackingDue = 'TODAY_TRACK' | 'TO_BE_TRACKED' | 'WAIT_TRACKED';

/** A tracked customer or lead, with the notes of the last contact. */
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

/** The terms on which a customer buys. */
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
  /** Whether the signed-in user decides on the reward. Missing means yes. */
  isAudit?: boolean;
  createUser?: string;
  createDate?: WrittenDate;
}
