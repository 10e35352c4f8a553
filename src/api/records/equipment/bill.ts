import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '../people/staff';

/** What somebody of the staff has entered, and when. */
export interface MadeBill {
  createUser?: string;
  staff?: Staff;
  createDate?: WrittenDate;
}

/** Who may go on with it: cancel it, decide on it, change it while it waits. */
export interface ApprovalFlags {
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
}
