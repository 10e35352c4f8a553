/*
 * Defines three kinds of bank loan that share their tabs, approval steps and queries but differ in
 * forms and endpoints. `bankLoans` splits them by `inInstalments`: loans that pay interest first
 * use one pair of add and edit operations, the other two types use the `ByType` pair. The entry
 * and value helpers from `loanForms` translate between form and request, and `namedBy` builds the
 * query that opens a document from whichever number is known.
 */
import { call } from '@/api/endpoint';
import type { BankLoan, LoanState, LoanType } from '@/api/records/finance/loans';
import { vodidiFinance } from '@/api/vodidiFinance';
import { periodField } from '@/components/form/periodField';
import type { RouteParams } from '@/components/page/pageProps';
import { approvedKind } from '@/documents/approvedKind';
import { isOnlyNamed } from '@/documents/standing';
import { form } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { figureForm } from '../kit/amountForms';
import { financeRules, remarkOf } from '../kit/financeRules';
import { cardFacts, loanFacts } from './loanFacts';
import {
  changedInstalments,
  type EarlyForm,
  earlyBody,
  earlyRows,
  type InstalmentForm,
  instalmentEntry,
  instalmentRows,
  instalmentValues,
  type InterestFirstForm,
  interestFirstEntry,
  interestFirstRows,
  interestFirstValues,
} from './loanForms';

interface LoanSide {
  title: string;
  type: LoanType;
  approvalType: string;
  pageId: number;
}

/**
 * The keys become the tab titles, in this order, and the values go into the list query. `namedBy`,
 * `approvedKind` and the operations compare against the same values.
 */
const states: Record<string, LoanState> = {
  待提交: 'WAIT_SUBMIT',
  待审批: 'WAIT_AUDIT',
  已审批: 'AUDIT',
  已借款: 'HAS_BORROW',
  待还款: 'WAIT_REPAY',
  已还款: 'HAS_REPAY',
  已关闭: 'CLOSE',
  已失效: 'CANCEL',
};

const isRepayment = (status?: string): boolean => status === 'WAIT_REPAY' || status === 'HAS_REPAY';

/** The query for one document. A repayment has an id of its own, and an approval only knows the loan's number. */
function namedBy(named: BankLoan & RouteParams) {
  // `_status` counts before the tab's value. The result is what gets sent, while the document's
  // own `status` has the first say about which id is used.
  const { loanId, repayId, dispatchNo, tabValue, _status: status = tabValue } = named;
  // With loanId 5 and repayId 9, a loan in 'WAIT_REPAY' is read by id 9 and one in 'AUDIT' by id
  // 5. A document that is only named is read by `dispatchNo` as `billNo`, without an id.
  return { ...(isOnlyNamed(named) ? { billNo: dispatchNo } : { id: isRepayment(named.status ?? status) ? repayId : loanId }), status };
}

/** Loans from banks, by the way in which they are repaid. */
function bankLoans({ title, type, approvalType, pageId }: LoanSide): Kind<BankLoan> {
  // True for two of the three types. It picks the forms and endpoints, and also the rows and facts
  // of the loan.
  const inInstalments = type !== 'BEFORE_INTEREST_AFTER_CAPITAL';

  const interestFirst = {
    add: adding({
      ask: () => form<InterestFirstForm>('新增', interestFirstRows()),
      send: (values, { pageId }) =>
        call(vodidiFinance.addBankLoan, { ...interestFirstEntry(values), type, moduleId: pageId, initializationAdd: false }),
    }),
    edit: editing({
      // `figureForm` marks figures that were left untouched, so they are sent as stored. The form
      // for a new loan has no earlier figures and uses plain `form`.
      ask: (loan: BankLoan) => figureForm<InterestFirstForm>('修改', interestFirstRows(), interestFirstValues(loan)),
      // `bankAccount` and `loanId` come after the spread, so the loan's own values win over
      // entries of the same name.
      send: ({ bankAccount, loanId }, values, { pageId }) =>
        call(vodidiFinance.updateBankLoan, { ...interestFirstEntry(values), type, moduleId: pageId, bankAccount, loanId }),
    }),
  };

  const instalments = {
    add: adding({
      ask: () => form<InstalmentForm>('新增', instalmentRows()),
      // This `pageId` is handed over with the call and hides the one from `LoanSide`. The same
      // holds for the other `send` functions that take it, and for `submit`.
      send: (values, { pageId }) =>
        call(vodidiFinance.addBankLoanByType, { ...instalmentEntry(values), type, moduleId: pageId, initializationAdd: false }),
    }),
    edit: editing({
      ask: (loan: BankLoan) => figureForm<InstalmentForm>('修改', instalmentRows(), instalmentValues(loan)),
      // Needs the loan as well as the entries, because `changedInstalments` works from both.
      send: (loan, values, { pageId }) =>
        call(vodidiFinance.updateBankLoanByType, {
          ...changedInstalments(loan, values),
          loanId: loan.loanId,
          type,
          moduleId: pageId,
          initializationAdd: false,
        }),
    }),
  };

  const repayEarly = operation({
    point: '新增',
    title: '提前还贷',
    // `earlyRows` and `earlyBody` must get the same `inInstalments`, or the body would be built
    // for other rows than the form showed.
    ask: (loan: BankLoan) => form<EarlyForm>('提前还贷', earlyRows(loan, inInstalments)),
    send: (loan, values) => call(vodidiFinance.prePayment, { ...earlyBody(loan, values, inInstalments), type }),
  });

  return approvedKind({
    title,
    pageId,
    canReject: true,
    ...financeRules,
    ...(inInstalments ? instalments : interestFirst),
    tabs: Object.entries(states).map(([name, status]) =>
      tab<BankLoan>({
        title: name,
        value: status,
        complete: withMakers,
        owner: makerOf,
        list: call(vodidiFinance.getBankLoanList, { type, status }),
        search: () => [{ type: 'input', title: '借款单号', name: 'loanNo' }, periodField],
        detail: (named) => call(vodidiFinance.getBankLoanDetailByType, namedBy(named)),
        // Approvals are found by the loan's number. If the record has none, the `dispatchNo` from
        // the route stands in.
        approvals: ({ loanNo }, { dispatchNo }) => ({ billNo: loanNo ?? dispatchNo, approvalType }),
        facts: (loan) => cardFacts(loan, inInstalments),
        onDetail: { facts: (loan) => loanFacts(loan, inInstalments) },
      }),
    ),
    stateName: 'status',
    states: { waiting: 'WAIT_AUDIT', passed: 'AUDIT', failed: 'CANCEL' },
    submit: ({ loanId }, { pageId }) => call(vodidiFinance.loanBatchSubmit, { idList: [loanId], pageId }),
    cancel: ({ loanId }) => call(vodidiFinance.cancelBankLoan, { loanId }),
    // One request serves every outcome, as `next` carries the new status. The loan goes in as a
    // list of one.
    approve: ({ loanId }, { next, remark }) => call(vodidiFinance.batchApprove, { ids: [loanId], status: next, type, ...remarkOf(remark) }),
    remove: ({ loanId }) => call(vodidiFinance.deleteBankLoan, { loanId }),
    // Early repayment is offered in the 'HAS_BORROW' state alone.
    operations: () => ({ HAS_BORROW: [repayEarly] }),
  });
}

export const interestFirstLoans = bankLoans({
  title: '先息后本贷款',
  type: 'BEFORE_INTEREST_AFTER_CAPITAL',
  pageId: 2561,
  approvalType: 'FINANCINGBANKLOANBEFOREINTERESTAFTERCAPITAL',
});

export const instalmentLoans = bankLoans({
  title: '等额本息贷款',
  type: 'AVERAGE_CAPITAL_PLUS_INTEREST',
  pageId: 7534,
  approvalType: 'FINANCINGBANKLOANAVERAGECAPITALPLUSINTEREST',
});

/**
 * Runs through the same forms and endpoints as `instalmentLoans`; `type` is what tells the two
 * apart in the requests.
 */
export const principalLoans = bankLoans({
  title: '等额本金贷款',
  type: 'AVERAGE_CAPITAL',
  pageId: 7533,
  approvalType: 'FINANCINGBANKLOANAVERAGECAPITAL',
});
