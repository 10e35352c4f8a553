import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** What all documents of the finance department say of themselves. */
export interface FinanceDocument {
  billNo?: string;
  createDate?: WrittenDate;
  /** Whether it may be deleted, and whether the user may cancel or approve it. */
  deleteSign?: boolean;
  isStart?: boolean;
  isAudit?: boolean;
}

/** Which of them are asked for. */
export interface FinanceQuery {
  billNo?: string;
  startTime?: string;
  endTime?: string;
}

/** A document's number, as a search offers it. */
export interface DocumentNumber {
  billTypeName?: string;
  billNo?: string;
}

/** How far those are that have no words of their own for it. */
export type FinanceState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';

/** Somebody outside the company with whom it settles accounts. */
export interface FinanceUnit {
  label?: string;
  value?: Id;
  customerType?: string;
}

/** Tax that came back. */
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
