import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Staff } from '../people/staff';
import type { CustomerType } from '../saleProjects/saleCustomers';

/** An employee who sells to a customer now, or did so before. */
export interface SaleSupervisor {
  saleSupervisor?: string;
  saleSupervisorId?: Id;
  staffStatusEnum?: 'INCUMBENCY' | 'DIMISSION';
  /** Days in which a lead has to be tracked; the text "null" for no limit. */
  trackDeadline?: Amount;
}

/** The stages of a customer, from the first contact to the loss. */
export type LifeStage =
  | 'SEED_CUSTOMER'
  | 'TARGET_CUSTOMER'
  | 'EARLY_DEVELOPMENT_CUSTOMER'
  | 'STABLE_COOPERATIVE_CUSTOMER'
  | 'STRATEGIC_COOPERATION_CUSTOMER'
  | 'DECLINING_CUSTOMER'
  | 'LOST_CUSTOMER';

/** A customer or a lead, as customer relations know it. The regions are given by their codes. */
export interface CrmCustomer {
  companyId?: Id;
  /** The id of the customer's record in customer relations. */
  crmCompanyId?: Id;
  companyName?: string;
  customerType?: CustomerType;
  /** Stored path. */
  logoUrl?: string;
  concatName?: string;
  phone?: string;
  /** Where the customer came from. `recommendPerson` has recommended them. */
  source?: string;
  recommendPerson?: string;
  industrySubdivision?: string;
  market?: string;
  province?: string;
  city?: string;
  area?: string;
  address?: string;
  createDate?: WrittenDate;
  updateDate?: WrittenDate;
  saleSupervisorDTOS?: SaleSupervisor[];
  /** The employee who tracks the customer. */
  saleSupervisor?: string;
  saleSupervisorId?: Id;
  saleSupervisorCode?: string;
  saleSupervisorPhone?: string;
}

/** A contact with a customer or a lead, and when the next one is due. */
export interface Tracking {
  saleSupervisor?: string;
  /** The supervisor's login name. `staff` is their staff record. */
  createUser?: string;
  staff?: Staff;
  /** The supervisor's picture. Missing in some answers. */
  staffUrl?: string;
  createDate?: WrittenDate;
  clueMethod?: string;
  nextClueTime?: WrittenDate;
  clueResult?: string;
  /** Stored paths, joined by commas. */
  uploadUrl?: string;
}

/** A customer or a lead with its trackings, the latest first. */
export interface TrackedCustomer {
  companyId?: Id;
  companyName?: string;
  clueTrackDetailDTOS?: Tracking[];
}

/** A new tracking, with fields of the customer's record. */
export interface NewTracking extends Pick<
  CrmCustomer,
  'companyId' | 'crmCompanyId' | 'saleSupervisor' | 'saleSupervisorId' | 'saleSupervisorCode' | 'saleSupervisorPhone'
> {
  lastClueTime: string;
  clueMethod: string;
  clueResult: string;
  nextClueTime: string;
  uploadUrl: string;
}
