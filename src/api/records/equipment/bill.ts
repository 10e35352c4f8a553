import type { Staff } from '../people/staff';

/** What somebody of the staff has entered, and when. */
export interface MadeBill {
  createUser?: string | null;
  staff?: Staff;
  createDate?: string | number | null;
}

/** Who may go on with it: cancel it, decide on it, change it while it waits. */
export interface ApprovalFlags {
  isStart?: boolean | null;
  isAudit?: boolean | null;
  isWaitApp?: boolean | null;
}
