/** Hours that somebody has reported for a procedure, or that a procedure is to take. */
export interface HourApproval {
  id?: string;
  /** Whether the user may decide on it. */
  isAudit?: boolean | null;
  staffName?: string | null;
  departmentName?: string | null;
  operateDate?: string | null;
  manufactureSn?: string | null;
  productName?: string | null;
  productionLineName?: string | null;
  procedureName?: string | null;
  procedureNo?: string | null;
  workingHours?: number | string | null;
  reportWorkTime?: number | string | null;
  timeUnit?: string | null;
  /** Of what was decided. */
  approvalResult?: string | null;
  approvalRemark?: string | null;
}

export interface HourVerdict {
  id?: string;
  approvalResult: string;
  approvalRemark: string;
}
