import type { Id } from '../../endpoint';
import type { CustomerEntry } from '../saleProjects/saleCustomers';
import type { CrmCustomer } from './customers';

type Text = string | null;

/** What a customer was defined to be. */
export interface CustomerDefinition {
  crmCustomerType?: Text;
  customerIdentityType?: Text;
}

export type DefinedCustomer = CrmCustomer & CustomerDefinition;

/** How the company classifies a customer. */
export interface CustomerClass {
  crmCustomerType?: Text;
  customerLifeStatus?: Text;
  customerSizeType?: Text;
}

export interface CustomerPolicy {
  policyName?: Text;
}

/** One of our people who serves a customer. */
export interface CustomerStaffRole {
  staffId?: Id;
  staffRoleId?: Id;
  staffName?: Text;
  departName?: Text;
  businessRoleType?: Text;
}

/** Those of one customer. */
export interface CustomerStaff {
  customerStaffRoleDTOS?: CustomerStaffRole[] | null;
}

/** A customer as customer relations enter it. */
export interface CrmCustomerEntry extends CustomerEntry {
  creditCode?: string;
  customerIdentityType?: string;
  industrySubdivision: string;
  market: string;
  source: string;
  recommendPerson?: string;
  saleSupervisor: string;
  saleSupervisorCode: string;
  saleSupervisorDepartId: Id;
  saleSupervisorDepartName: string;
  saleSupervisorId: Id;
  saleSupervisorPhone: string;
}

/** Customers that are sold to, leads, and leads that nobody tracks. */
export type CustomerQueryType = 'HAS_COOPERATION' | 'CLUE_CUSTOMER' | 'CLUE_HIGH_SEAS';

/** A customer in the lists for those who visit them. */
export interface CommonCustomer {
  companyId?: Id;
  crmCompanyId?: Id;
  customerName?: Text;
  /** Stored path. */
  logoUrl?: Text;
  concatName?: Text;
  phone?: Text;
  address?: Text;
  latitude?: Id | null;
  longitude?: Id | null;
  /** What was sold this year, in units of ten thousand yuan. */
  businessDealTotalPrice?: Id | null;
  isVisit?: boolean | null;
}

/** A customer on a map. */
export interface PlacedCustomer {
  companyId?: Id;
  shortname?: string;
  address?: string;
  latitude?: Id | null;
  longitude?: Id | null;
}

/** How far a customer has reached its plan, or what it has bought. Sums are in units of ten thousand yuan. */
export interface CustomerSales {
  customerName?: Text;
  /** Stored path. */
  logoUrl?: Text;
  planMoney?: Id | null;
  realityMoney?: Id | null;
  /** In percent. */
  salesRate?: Id | null;
  recMoney?: Id | null;
  saleTotalMoney?: Id | null;
  /** From 1 for who has bought most. */
  ranking?: Id | null;
}
