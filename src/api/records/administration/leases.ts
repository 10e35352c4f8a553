import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

type Text = string | null;

export type LeaseState = 'WAIT_SUBMIT' | 'Wait_Audit' | 'Already_Audit' | 'Rent_In' | 'Invalid' | 'ALREADY_REJECT';

export interface LeaseEntry {
  deptId?: Id;
  deptName?: Text;
  deptNature?: Text;
  /** From whom it is rented, at which tax rate. */
  customerId?: Id;
  customerName?: Text;
  addTaxRate?: Amount;
  /** What is rented. */
  type?: Text;
  rentType?: 'Month' | 'Single' | null;
  /** The rent of a month, or the only one. */
  moneyMonth?: Amount;
  /** The rest is agreed on for monthly rents alone: deposit, months between payments, and months in all. */
  moneyBond?: Amount;
  rentCycle?: number | string | null;
  leaseStartTime?: Text;
  rentTerm?: number | string | null;
  moduleId?: number;
}

/** Something that the company rents from somebody. */
export interface Lease extends LeaseEntry {
  leaseId?: Id;
  state?: LeaseState;
  billNo?: Text;
  leaseEndTime?: Text;
  /** What the department does, where the server names it so. */
  deptNatureApp?: Text;
  createDate?: string | number | null;
  createUser?: Text;
}
