import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '../people/staff';

/** The author of a record, and when it was entered. */
export interface MadeBill {
  createUser?: string;
  staff?: Staff;
  createDate?: WrittenDate;
}

/** Whether the user may cancel the record, decide on it, or change it while it waits. */
export interface ApprovalFlags {
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
}
