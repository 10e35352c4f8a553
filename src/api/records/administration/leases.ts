import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

export type LeaseState = 'WAIT_SUBMIT' | 'Wait_Audit' | 'Already_Audit' | 'Rent_In' | 'Invalid' | 'ALREADY_REJECT';

export interface LeaseEntry {
  deptId?: Id;
  deptName?: string;
  deptNature?: string;
  /** The party that rents it out, and the tax rate. */
  customerId?: Id;
  customerName?: string;
  addTaxRate?: Amount;
  /** What is rented. */
  type?: string;
  rentType?: 'Month' | 'Single';
  /** The rent for a month, or the only payment. */
  moneyMonth?: Amount;
  /** The deposit. Monthly rents also have `rentCycle`, the months between payments, and `rentTerm`, the months in all. */
  moneyBond?: Amount;
  rentCycle?: Amount;
  leaseStartTime?: string;
  rentTerm?: Amount;
  moduleId?: number;
}

/** Something that the company rents from somebody. */
export interface Lease extends LeaseEntry {
  leaseId?: Id;
  state?: LeaseState;
  billNo?: string;
  leaseEndTime?: WrittenDate;
  /** `deptNature` as some answers name it. */
  deptNatureApp?: string;
  createDate?: WrittenDate;
  createUser?: string;
}
