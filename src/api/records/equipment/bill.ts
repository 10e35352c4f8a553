import type { Staff } from '../people/staff';

/** What somebody of the staff has entered, and when. */
export interface MadeBill {
  createUser?: string | null;
  staff?: Staff;
  createDate?: string | number | null;
}
