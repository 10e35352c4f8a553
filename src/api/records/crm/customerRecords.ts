import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { CustomerEntry } from '../saleProjects/saleCustomers';
import type { CrmCustomer } from './customers';

/** The type that was defined for a customer. */
export interface CustomerDefinition {
  crmCustomerType?: string;
  customerIdentityType?: string;
}

export type DefinedCustomer = CrmCustomer & CustomerDefinition;

/** How the company classifies a customer. */
export interface CustomerClass {
  crmCustomerType?: string;
  customerLifeStatus?: string;
  customerSizeType?: string;
}

export interface CustomerPolicy {
  policyName?: string;
}

/** An employee who serves a customer. */
export interface CustomerStaffRole {
  staffId?: Id;
  staffRoleId?: Id;
  staffName?: string;
  departName?: string;
  businessRoleType?: string;
}

/** The employees who serve one customer. */
export interface CustomerStaff {
  customerStaffRoleDTOS?: CustomerStaffRole[];
}

/** The data of a customer, as customer relations enter it. */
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

/** Customers with sales, leads, and leads that nobody tracks. */
export type CustomerQueryType = 'HAS_COOPERATION' | 'CLUE_CUSTOMER' | 'CLUE_HIGH_SEAS';

/** A customer in the lists for the staff who visit customers. */
export interface CommonCustomer {
  companyId?: Id;
  crmCompanyId?: Id;
  customerName?: string;
  /** Stored path. */
  logoUrl?: string;
  concatName?: string;
  phone?: string;
  address?: string;
  latitude?: Amount;
  longitude?: Amount;
  /** What was sold this year, in units of ten thousand yuan. */
  businessDealTotalPrice?: Amount;
  isVisit?: boolean;
}

/** A customer on a map. */
export interface PlacedCustomer {
  companyId?: Id;
  shortname?: string;
  address?: string;
  latitude?: Amount;
  longitude?: Amount;
}

/** How far a customer has reached its plan, or what it has bought. Sums are in units of ten thousand yuan. */
export interface CustomerSales {
  customerName?: string;
  /** Stored path. */
  logoUrl?: string;
  planMoney?: Amount;
  realityMoney?: Amount;
  /** In percent. */
  salesRate?: Amount;
  recMoney?: Amount;
  saleTotalMoney?: Amount;
  /** 1 for the customer who has bought most. */
  ranking?: Amount;
}
