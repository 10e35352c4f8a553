import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** Hours that an employee has reported for a procedure, or the hours that a procedure should take. */
export interface HourApproval {
  id?: string;
  /** Whether the user may decide on the hours. */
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
  /** Only set after the decision. */
  approvalResult?: string;
  approvalRemark?: string;
}

export interface HourVerdict {
  id?: string;
  approvalResult: string;
  approvalRemark: string;
}
