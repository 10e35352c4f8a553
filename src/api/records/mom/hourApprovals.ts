import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** Hours that somebody has reported for a procedure, or that a procedure is to take. */
export interface HourApproval {
  id?: string;
  /** Whether the user may decide on it. */
  isAudit?: boolean;
  staffName?: string;
  departmentName?: string;
  operateDate?: WrittenDate;
  manufactureSn?: string;
  productName?: string;
  productionLineName?: string;
  procedureName?: string;
  procedureNo?: string;
  workingHours?: Amount;
  reportWorkTime?: Amount;
  timeUnit?: string;
  /** Of what was decided. */
  approvalResult?: string;
  approvalRemark?: string;
}

export interface HourVerdict {
  id?: string;
  approvalResult: string;
  approvalRemark: string;
}
