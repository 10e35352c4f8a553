import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** The fields that all finance documents have in common. */
export interface FinanceDocument {
  billNo?: string;
  createDate?: WrittenDate;
  /** Whether the document may be deleted, and whether the user may cancel or approve it. */
  deleteSign?: boolean;
  isStart?: boolean;
  isAudit?: boolean;
}

/** Asks for finance documents. */
export interface FinanceQuery {
  billNo?: string;
  startTime?: string;
  endTime?: string;
}

/** A document's number in the results of a search. */
export interface DocumentNumber {
  billTypeName?: string;
  billNo?: string;
}

/** The state of finance documents that have no states of their own. */
export type FinanceState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';

/** A party outside of the company with which it settles accounts. */
export interface FinanceUnit {
  label?: string;
  value?: Id;
  customerType?: string;
}

/** A tax refund. */
export interface TaxRefund extends FinanceDocument {
  taxRefundId?: Id;
  money?: Amount;
  status?: FinanceState;
}

/** Money that is settled with a government department. */
export interface GovernmentBill extends FinanceDocument {
  governmentBillId?: Id;
  departmentId?: Id;
  departmentName?: string;
  money?: Amount;
  remark?: string;
  status?: FinanceState;
}
