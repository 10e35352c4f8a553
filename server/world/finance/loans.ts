import type { BankLoan, LoanState, LoanType } from '@/api/records/finance/loans';
import type { PayingUnit } from '@/api/records/people/pay';
import { math } from '@/core/unit/money';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';

export interface StoredLoan extends BankLoan {
  loanId: string;
  loanNo: string;
  type: LoanType;
  status: LoanState;
  /** The amount in yuan. */
  loanPrincipal: number;
  interestRate: number;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

export const banks: PayingUnit[] = ['中国江海银行安亭支行', '东方工商银行嘉定支行', '长三角农村商业银行股份有限公司上海分行'].map(
  (unitName, index) => ({ unitId: String(9801 + index), unitName, contactsType: 'Bank' }),
);

const nextId = idsAfter(9850);
const nextRepayment = idsAfter(9950);

/** An amount in the unit in which the loan was entered: yuan, or ten thousand yuan. */
export const listedAmount = (type: LoanType, yuan: number): number =>
  type === 'BEFORE_INTEREST_AFTER_CAPITAL' ? yuan : Number(math.divide(yuan, 10_000).toFixed(4));

export function newLoan(own: Partial<StoredLoan> & Pick<StoredLoan, 'type' | 'loanPrincipal'>, createUser: string, days = 0): StoredLoan {
  const loanId = nextId();
  const loanNo = billNumber('DK', loanId.slice(-4), daysAgo(days));
  return {
    loanId,
    loanNo,
    createUser,
    createDate: dateTime(days ? daysAgo(days) : new Date()),
    status: 'WAIT_SUBMIT',
    interestRate: 0,
    payedPeriod: undefined,
    awaitAmount: listedAmount(own.type, own.loanPrincipal),
    repayAmount: 0,
    waitpayPeriod: own.loanTime,
    ...own,
  };
}

const types: LoanType[] = ['BEFORE_INTEREST_AFTER_CAPITAL', 'AVERAGE_CAPITAL_PLUS_INTEREST', 'AVERAGE_CAPITAL'];

function loan(type: LoanType, status: LoanState, days: number, own: Partial<StoredLoan> = {}): StoredLoan {
  const bank = banks[days % banks.length]!;
  const isInterestFirst = type === 'BEFORE_INTEREST_AFTER_CAPITAL';
  const made = newLoan(
    {
      type,
      status,
      loanPrincipal: 15e5,
      interestRate: 0.0435,
      loanStartDate: inDays(20 - days),
      bankId: bank.unitId,
      bankName: bank.unitName,
      contactsType: bank.contactsType,
      ...(isInterestFirst
        ? { bankAccount: '6222021001000012345', loanEndDate: inDays(385 - days), interestDate: '20' }
        : { loanTime: 36, repaymentDay: '15' }),
      ...own,
    },
    'baijie',
    days,
  );
  if (status === 'CANCEL') decide(made.loanNo, approver, 'Already_Fail', daysAgo(days - 1), '利率偏高，请与其他银行比较');
  else if (!['WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT_AUDIT'].includes(status)) {
    decide(made.loanNo, approver, 'Already_Ratify', daysAgo(days - 1));
    if (status !== 'AUDIT') made.applyNo = made.loanNo.replace('DK', 'JK');
  }
  return made;
}

const contract = (contractUrl: string) => ({ contractUrl, contractName: '借款合同' });

export const loans: StoredLoan[] = types.flatMap((type) => [
  loan(type, 'WAIT_SUBMIT', 1, { remark: '用于采购数控设备', ...contract('loans/contract.docx') }),
  loan(type, 'ALREADY_REJECT', 3),
  loan(type, 'WAIT_AUDIT', 2, contract('loans/scan.jpg')),
  loan(type, 'WAIT_AUDIT', 4, { isAudit: false, isStart: false }),
  loan(type, 'AUDIT', 5, contract('loans/contract.pdf')),
  loan(type, 'HAS_BORROW', 90, {
    payedPeriod: 2,
    waitpayPeriod: 34,
    repayAmount: listedAmount(type, 83333),
    awaitAmount: listedAmount(type, 1416667),
    relVoucerNoList: ['PZ2026090012', 'PZ2026100031', 'PZ2026110008'],
    ...contract('loans/contract.zip'),
  }),
  loan(type, 'HAS_BORROW', 30),
  loan(type, 'CLOSE', 400, { awaitAmount: 0, repayAmount: listedAmount(type, 1_500_000), payedPeriod: 36, waitpayPeriod: 0 }),
  loan(type, 'CANCEL', 60),
  loan(type, 'CANCEL', 61, { deleteSign: false }),
]);

/** A repayment, which also has the data of its loan. */
export function repaymentOf({ type, ...lent }: StoredLoan, status: 'WAIT_REPAY' | 'HAS_REPAY', amount: number, period: string) {
  const sum = status === 'WAIT_REPAY' ? { awaitAmount: amount, repayAmount: undefined } : { repayAmount: amount, awaitAmount: undefined };
  return { ...lent, type, ...sum, status, repayId: nextRepayment(), strPeriod: period, createDate: dateTime() };
}

export const repayments = loans
  .filter(({ status }) => status === 'HAS_BORROW')
  .flatMap((lent) => {
    const amount = listedAmount(lent.type, 47_093);
    return [repaymentOf(lent, 'WAIT_REPAY', amount, '第3期'), repaymentOf(lent, 'HAS_REPAY', amount, '第2期')];
  });

/** The loans. Approved ones are paid out on their first day. */
export function currentLoans(): StoredLoan[] {
  for (const each of loans.filter(({ status, loanStartDate }) => status === 'AUDIT' && String(loanStartDate).slice(0, 10) <= inDays(0)))
    Object.assign(each, { status: 'HAS_BORROW', applyNo: each.loanNo.replace('DK', 'JK') });
  return loans;
}
