import type { Id } from '../../endpoint';

type Text = string | null;

export type CustomerType = 'COMPANY_CUSTOMER' | 'SELF_CUSTOMER';
/** Nobody sells to a disabled customer. */
export type CustomerState = 'ENABLE' | 'DISABLE';

/** A company or a person that buys; the regions are given by their codes. */
export interface SaleCustomer {
  companyId?: Id;
  /** A person's own name. */
  companyName?: Text;
  customerType?: CustomerType;
  status?: CustomerState;
  /** Stored path. */
  logoUrl?: Text;
  /** Whom to ask for at a company. */
  concatName?: Text;
  phone?: Text;
  province?: Text;
  city?: Text;
  area?: Text;
  address?: Text;
  createDate?: string | number | null;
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
