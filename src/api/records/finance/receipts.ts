import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { FinanceDocument } from './documents';

export type BillRecordState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Ratify' | 'Invalid';

/** A bill of exchange. */
export interface BillRecordEntry {
  customerId?: Id;
  customerName?: string;
  contactsType?: string;
  /** The bank. */
  businessId?: Id;
  businessName?: string;
  receiptTypeId?: Id;
  receiptTypeName?: string;
  money: number;
  deposit: number;
  receiptTerm: number;
  /** Entered in per cent, kept as a ratio. */
  yearRate: number;
}

export interface BillRecord extends FinanceDocument, Partial<BillRecordEntry> {
  receiptPaymentId?: Id;
  state?: BillRecordState;
  /** Only known after the bill was handled. */
  receiptNo?: string;
  receiptOutDay?: string;
  receiptEndDay?: string;
  /** The account to which the bill was moved. */
  inAccountId?: Id;
  inAccountName?: string;
}

export interface BillMove {
  receiptPaymentId?: Id;
  outAccountId?: Id;
  outAccountName?: string;
  inAccountId?: Id;
  inAccountName?: string;
}

export interface BillHandling {
  receiptPaymentId?: Id;
  receiptNo: string;
  receiptOutDay: string;
  receiptEndDay: string;
}

export type ReceiptState = 'Wait_Audit' | 'Already_Take' | 'Invalid';
export type PaymentState = 'Payment_Audit' | 'Already_Payment' | 'Invalid';

/** Money that comes in or goes out for a document of another department. */
export interface CashBill<State = ReceiptState | PaymentState> extends FinanceDocument {
  cashBillId?: Id;
  status?: State;
  /** The number of the document for which the money is paid. */
  sourceNo?: string;
  billTypeName?: string;
  customerName?: string;
  money?: Amount;
  accountName?: string;
  remark?: string;
}
