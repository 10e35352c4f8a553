import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';

type Text = string | null;

/** Once it is approved, the warehouse issues what is given away. */
export type DonationState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Audit' | 'Already_Donation' | 'Invalid';

export interface DonatedProduct {
  productId?: Id;
  productName?: Text;
  className?: Text;
  specificationName?: Text;
  stardName?: Text;
  unitName?: Text;
  productImg?: Text;
  number?: Amount;
  /** What of it was issued. */
  numberOut?: Amount;
  price?: Amount;
}

/** Products that the company gives away. */
export interface Donation {
  donationId: Id;
  billNo?: Text;
  status?: DonationState | null;
  donationUnitId?: Id;
  donationUnitName?: Text;
  productId?: Id;
  name?: Text;
  price?: Amount;
  money?: Amount;
  number?: Amount;
  /** Its code, or its name. */
  taxType?: Text;
  createDate?: string | number | null;
  productList?: DonatedProduct[] | null;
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
  price: string;
  number: string;
  taxType: string;
  subjectId: number;
  subjectName: string;
  moduleId: number;
}
