import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type CustomerType = 'COMPANY_CUSTOMER' | 'SELF_CUSTOMER';
/** Nobody sells to a disabled customer. */
export type CustomerState = 'ENABLE' | 'DISABLE';

/** A company or a person that buys; the regions are given by their codes. */
export interface SaleCustomer {
  companyId?: Id;
  /** A person's own name. */
  companyName?: string;
  customerType?: CustomerType;
  status?: CustomerState;
  /** Stored path. */
  logoUrl?: string;
  /** Whom to ask for at a company. */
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

/** A customer as it is entered. One that the platform knows already has an id. */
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
