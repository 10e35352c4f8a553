import type { InstalmentLoanEntry, InterestFirstEntry, LoanType } from '@/api/records/finance/loans';
import { math } from '@/core/unit/money';
import { currentLoans, listedAmount, loans as lent, newLoan, repaymentOf, repayments, type StoredLoan } from '../../world/finance/loans';
import { approvedBills } from '../approvedBills';
import { isWithin, search, withRejected } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const loanKind = (loanType: LoanType, name: string, path: string) => ({
  type: `FINANCINGBANKLOAN${loanType.replaceAll('_', '')}`,
  name,
  path,
  has: ({ type }: StoredLoan) => type === loanType,
  opens: ({ status }: StoredLoan) => ({ status }),
});
const loanKinds = [
  loanKind('BEFORE_INTEREST_AFTER_CAPITAL', '先息后本贷款', 'VodidiFinanceLoanInterestFirst'),
  loanKind('AVERAGE_CAPITAL_PLUS_INTEREST', '等额本息贷款', 'VodidiFinanceLoanInstalment'),
  loanKind('AVERAGE_CAPITAL', '等额本金贷款', 'VodidiFinanceLoanPrincipal'),
];
const course = approvedBills({
  rows: lent,
  id: 'loanId',
  billNo: 'loanNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'AUDIT', failed: 'CANCEL' },
  kind: loanKinds,
});

/** The form data as the server stores them: the rate as a ratio, and the whole amount still to be repaid. */
function termsOf(entry: InterestFirstEntry | InstalmentLoanEntry) {
  const { moduleId: _moduleId, initializationAdd: _isOld, interestRate, loanPrincipal, ...terms } = entry;
  const principal = Number(loanPrincipal);
  return {
    ...terms,
    loanId: undefined,
    interestRate: math.divide(interestRate, 100),
    loanPrincipal: principal,
    awaitAmount: listedAmount(entry.type, principal),
    ...('loanTime' in entry && { waitpayPeriod: entry.loanTime }),
  };
}

const add = (entry: InterestFirstEntry | InstalmentLoanEntry, userName: string): void => {
  const { loanId: _loanId, ...terms } = termsOf(entry);
  course.add(newLoan(terms, userName));
};
const change = (entry: InterestFirstEntry | InstalmentLoanEntry): void => course.change({ ...termsOf(entry), loanId: entry.loanId });

/** Loans and repayments in the given state. */
function listed({ status, ...asked }: Body) {
  const rows = [...currentLoans(), ...repayments].map((row) => ({
    ...row,
    deleteSign: row.status === 'CANCEL' && row.deleteSign !== false,
  }));
  return search(rows.filter(isWithin(asked)), { ...asked, status: withRejected(status) });
}

function repay({ loanId, amount }: Body): void {
  const loan = course.find(loanId);
  const paid = listedAmount(loan.type, Number(amount));
  if (loan.status !== 'HAS_BORROW') refuse('单据状态已变更，请刷新后重试');
  if (paid > Number(loan.awaitAmount)) refuse('还款金额不能大于待还款金额');
  const awaitAmount = math.subtract(loan.awaitAmount, paid);
  Object.assign(loan, { awaitAmount, repayAmount: math.add(loan.repayAmount, paid) });
  if (!awaitAmount) Object.assign(loan, { status: 'CLOSE', waitpayPeriod: 0 });
  repayments.unshift(repaymentOf(loan, 'HAS_REPAY', paid, '提前还贷'));
}

/** Loans from banks. */
export const loans = {
  vodidiFinance: {
    getBankLoanList: (asked) => page(listed(asked), asked),
    getBankLoanDetailByType: ({ id, billNo }) =>
      listed({}).find((row) =>
        billNo ? row.loanNo === billNo && !('repayId' in row) : String(('repayId' in row && row.repayId) || row.loanId) === String(id),
      ),
    addBankLoan: add,
    addBankLoanByType: add,
    updateBankLoan: change,
    updateBankLoanByType: change,
    loanBatchSubmit: ({ idList }) => course.submit(idList),
    batchApprove: ({ ids, status, approvalRemark }, userName) => course.decide(ids, status, userName, approvalRemark),
    cancelBankLoan: ({ loanId }) => course.cancel(loanId),
    deleteBankLoan: ({ loanId }) => course.remove(loanId),
    prePayment: repay,
  },
} satisfies Handlers;
