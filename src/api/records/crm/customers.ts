import type { Id } from '../../endpoint';
import type { Staff } from '../people/staff';
import type { CustomerType } from '../saleProjects/saleCustomers';

type Text = string | null;

/** Who sells to a customer, or did. */
export interface SaleSupervisor {
  saleSupervisor?: Text;
  saleSupervisorId?: Id;
  staffStatusEnum?: 'INCUMBENCY' | 'DIMISSION';
  /** Days in which a lead has to be tracked; the text "null" for no limit. */
  trackDeadline?: Id | null;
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
  companyName?: Text;
  customerType?: CustomerType;
  /** Stored path. */
  logoUrl?: Text;
  concatName?: Text;
  phone?: Text;
  /** Where it came from, and who brought it. */
  source?: Text;
  recommendPerson?: Text;
  industrySubdivision?: Text;
  market?: Text;
  province?: Text;
  city?: Text;
  area?: Text;
  address?: Text;
  createDate?: Id | null;
  updateDate?: Id | null;
  saleSupervisorDTOS?: SaleSupervisor[] | null;
  /** The one who tracks it. */
  saleSupervisor?: Text;
  saleSupervisorId?: Id | null;
  saleSupervisorCode?: Text;
  saleSupervisorPhone?: Text;
}

/** How somebody was in touch with a customer or a lead, and when that is due again. */
export interface Tracking {
  saleSupervisor?: Text;
  /** The same person's login name, and what is known of them. */
  createUser?: string;
  staff?: Staff;
  /** Their picture, where the server names it. */
  staffUrl?: Text;
  createDate?: Id | null;
  clueMethod?: Text;
  nextClueTime?: Text;
  clueResult?: Text;
  /** Stored paths, joined by commas. */
  uploadUrl?: Text;
}

/** A customer or a lead with its trackings, the latest first. */
export interface TrackedCustomer {
  companyId?: Id;
  companyName?: Text;
  clueTrackDetailDTOS?: Tracking[] | null;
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
