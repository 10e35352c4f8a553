import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';

/** The state of a donation. After the approval, the warehouse issues the products. */
export type DonationState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Audit' | 'Already_Donation' | 'Invalid';

export interface DonatedProduct {
  productId?: Id;
  productName?: string;
  className?: string;
  specificationName?: string;
  stardName?: string;
  unitName?: string;
  unitType?: string;
  productImg?: string;
  number?: Amount;
  /** The quantity that was issued. */
  numberOut?: Amount;
  price?: Amount;
}

/** Products that the company gives away. */
export interface Donation {
  donationId: Id;
  billNo?: string;
  status?: DonationState;
  donationUnitId?: Id;
  donationUnitName?: string;
  productId?: Id;
  name?: string;
  price?: Amount;
  money?: Amount;
  number?: Amount;
  /** The code or the name of the tax type. */
  taxType?: string;
  createDate?: WrittenDate;
  productList?: DonatedProduct[];
}

export interface DonationQuery {
  status?: DonationState;
  donationId?: Id;
  billNo?: string;
}

export interface DonationEntry {
  donationId?: Id;
  donationUnitId: Id;
  donationUnitName: string;
  productId: Id;
  name: string;
  price: Typed;
  number: Typed;
  taxType: string;
  subjectId: Id | number;
  subjectName: string;
  moduleId: number;
}
