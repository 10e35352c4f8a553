import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type CustomerType = 'COMPANY_CUSTOMER' | 'SELF_CUSTOMER';
/** Disabled customers can't be sold to. */
export type CustomerState = 'ENABLE' | 'DISABLE';

/** A company or a person who buys. The regions are given by their codes. */
export interface SaleCustomer {
  companyId?: Id;
  /** The company's name, or the person's own name. */
  companyName?: string;
  customerType?: CustomerType;
  status?: CustomerState;
  /** Stored path. */
  logoUrl?: string;
  /** The contact person at a company. */
  concatName?: string;
  phone?: string;
  province?: string;
  city?: string;
  area?: string;
  address?: string;
  createDate?: WrittenDate;
}

export interface CustomerQuery {
  customerType: CustomerType;
  status: CustomerState;
  companyName?: string;
  phone?: string;
}

/** A customer that is entered. If the platform already knows the company, it has an id. */
export interface CustomerEntry {
  companyId?: Id;
  customerType?: CustomerType;
  companyName: string;
  concatName: string;
  phone: string;
  province: string;
  city: string;
  area: string;
  address: string;
  logoUrl?: string;
}
