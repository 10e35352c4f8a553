import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Staff } from '../people/staff';
import type { CustomerType } from '../saleProjects/saleCustomers';

/** Who sells to a customer, or did. */
export interface SaleSupervisor {
  saleSupervisor?: string;
  saleSupervisorId?: Id;
  staffStatusEnum?: 'INCUMBENCY' | 'DIMISSION';
  /** Days in which a lead has to be tracked; the text "null" for no limit. */
  trackDeadline?: Amount;
}

/** From its first contact to its loss. */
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
  /** Its record in customer relations. */
  crmCompanyId?: Id;
  companyName?: string;
  customerType?: CustomerType;
  /** Stored path. */
  logoUrl?: string;
  concatName?: string;
  phone?: string;
  /** Where it came from, and who brought it. */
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
  /** The one who tracks it. */
  saleSupervisor?: string;
  saleSupervisorId?: Id;
  saleSupervisorCode?: string;
  saleSupervisorPhone?: string;
}

/** How somebody was in touch with a customer or a lead, and when that is due again. */
export interface Tracking {
  saleSupervisor?: string;
  /** The same person's login name, and what is known of them. */
  createUser?: string;
  staff?: Staff;
  /** Their picture, where the server names it. */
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

/** A tracking as it is sent, with what the customer's record says. */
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
