import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

/** How a loan is repaid: interest first and the principal at the end, in equal instalments, or in equal shares of the principal. */
export type LoanType = 'BEFORE_INTEREST_AFTER_CAPITAL' | 'AVERAGE_CAPITAL_PLUS_INTEREST' | 'AVERAGE_CAPITAL';

export type LoanState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'WAIT_AUDIT'
  | 'AUDIT'
  | 'HAS_BORROW'
  | 'WAIT_REPAY'
  | 'HAS_REPAY'
  | 'CLOSE'
  | 'CANCEL';

/** A loan, or one of its repayments, which has a `repayId`. */
export interface BankLoan {
  loanId?: Id;
  repayId?: Id;
  status?: LoanState;
  loanNo?: string;
  applyNo?: string;
  relVoucerNoList?: string[];
  bankId?: Id;
  bankName?: string;
  bankAccount?: string;
  contactsType?: string;
  /** A fraction: 0.0435 stands for 4.35 %. */
  interestRate?: Amount;
  loanStartDate?: WrittenDate;
  loanEndDate?: WrittenDate;
  /** In months. */
  loanTime?: Amount;
  interestDate?: Amount;
  repaymentDay?: Amount;
  /** In yuan. */
  loanPrincipal?: Amount;
  payedPeriod?: Amount;
  waitpayPeriod?: Amount;
  /** This amount and `awaitAmount` are in 10,000 yuan if the loan is repaid in instalments, otherwise in yuan. */
  repayAmount?: Amount;
  awaitAmount?: Amount;
  strPeriod?: string;
  contractName?: string;
  contractUrl?: string;
  remark?: string;
  createUser?: string;
  createDate?: WrittenDate;
}

export interface LoanQuery {
  type: LoanType;
  status?: LoanState;
}

/** `status` is the state of the list that shows the loan. */
export interface LoanDetailQuery {
  id?: Id;
  billNo?: string;
  status?: string;
}

interface LoanEntry {
  loanId?: Id;
  bankId?: Id;
  bankName?: string;
  /** In percent. */
  interestRate: Typed;
  loanStartDate?: string;
  type: LoanType;
  moduleId: number;
  initializationAdd?: boolean;
}

export interface InterestFirstEntry extends LoanEntry {
  bankAccount?: string;
  contactsType?: string;
  loanEndDate?: string;
  interestDate?: Typed;
  loanPrincipal: Typed;
}

export interface InstalmentLoanEntry extends LoanEntry {
  repaymentDay?: Typed;
  loanPrincipal: number;
  loanTime: Typed;
  remark?: string;
  contractName?: string;
  contractUrl?: string;
}

export interface LoanVerdict {
  ids: (Id | undefined)[];
  status: string;
  type: LoanType;
  approvalRemark?: string;
}

export interface EarlyRepayment {
  loanId?: Id;
  /** In yuan. */
  amount: Typed;
  preDate?: WrittenDate;
  type: LoanType;
}
