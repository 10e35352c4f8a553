/*
 * Turns the finance tables, from bonuses and provisions to equity changes and bank loans, into
 * lists of bills to approve. `kind` builds an entry from a table, the names of its id and state
 * fields and, where one table serves several kinds, a test that picks the rows. Rows are read when
 * `bills` is called, and their state passes through `auditStates` on the way. Loans are put
 * together without `kind` and hand on their own `status` unchanged.
 */
import {
  applications,
  bonuses,
  capitalIncreases,
  cashInvestments,
  equityChanges,
  lossOffsets,
  provisions,
  reductions,
} from '../../world/finance/capital';
import { loans } from '../../world/finance/loans';
import type { ApprovedKind } from './kind';

interface Row {
  billNo?: string;
  isAudit?: boolean;
  createUser?: string;
}

/** What the states of these documents mean to whoever approves them. All others are approved. */
const auditStates: Record<string, string | undefined> = {
  WAIT_SUBMIT: 'Wait_Submit',
  ALREADY_REJECT: 'ALREADY_REJECT',
  Wait_Audit: 'Wait_Audit',
  WAIT_AUDIT: 'Wait_Audit',
  Invalid: 'Already_Fail',
  Already_Fail: 'Already_Fail',
  ALREADY_FAIL: 'Already_Fail',
};

/**
 * `id` and `state` are typed as keys of `Doc`, so the compiler rejects a field that the table
 * lacks. `rows` is held by reference from module load: a row pushed into the array later shows up,
 * but a new array put in its place would not.
 */
const kind = <Doc extends Row>(
  [approvalType, approvalTypeName, path]: [type: string, name: string, path: string],
  rows: Doc[],
  id: keyof Doc & string,
  state: keyof Doc & string,
  has: (row: Doc) => boolean = () => true,
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  // A state of WAIT_AUDIT comes out as Wait_Audit. A word outside the table, or a missing state,
  // which String turns into 'undefined', comes out as Already_Ratify, so a new waiting state has
  // to be added to `auditStates` or its bills count as approved.
  bills: () =>
    rows
      .filter(has)
      .map((row) => ({
        billNo: row.billNo ?? '',
        [id]: String(row[id]),
        isAudit: row.isAudit,
        createUser: row.createUser,
        status: auditStates[String(row[state])] ?? 'Already_Ratify',
      })),
});

/**
 * Shared by the two kinds of bonuses and the two of provisions, so the path alone doesn't tell
 * which kind a bill is.
 */
const profit = 'VodidiFinanceProfitDistribution';
const reserve = 'VodidiFinanceSurplusReserve';

/** Of the company's capital, and what banks lend to it. */
export const capitalKinds: ApprovedKind[] = [
  kind(['CashBonus', '现金分红', profit], bonuses, 'cashBonusId', 'state', ({ type }) => type === 'CashBonus'),
  kind(['ProfitToShares', '利润转股/资本', profit], bonuses, 'cashBonusId', 'state', ({ type }) => type === 'ProfitToShares'),
  ...(
    [
      ['Legal', '计提法定盈余公积'],
      ['Arbitrarily', '计提任意盈余公积'],
    ] as const
  ).map(([type, name]) =>
    kind([type, name, profit], provisions, 'surplusReservesId', 'state', ({ surplusReservesType }) => surplusReservesType === type),
  ),
  kind(['OffsetLoss', '弥补亏损', reserve], lossOffsets, 'offsetLossId', 'state'),
  kind(['EnlargeCapital', '转增资本', reserve], capitalIncreases, 'enlargeCapitalId', 'state'),
  kind(['InvestmentCash', '现金投资', 'VodidiFinanceCashInvestment'], cashInvestments, 'investmentCashId', 'verifyStatus'),
  kind(['InvestmentReduction', '投资减资', 'VodidiFinanceInvestmentReduction'], reductions, 'investmentReductionId', 'verifyStatus'),
  kind(['InvestmentFixedAssets', '资产投资', 'VodidiFinanceAssetInvestment'], applications, 'investmentFixedAssetsId', 'verifyStatus'),
  ...(
    [
      ['REDUCTION', 'StockReduction', '股东减资', 'VodidiFinanceCapitalReduction'],
      ['TRANSFER', 'StockTransfer', '股权转让', 'VodidiFinanceEquityTransfer'],
      ['CASH', 'StockCash', '股东现金出资', 'VodidiFinanceCashContribution'],
      ['GOODS', 'StockGoods', '股东实物出资', 'VodidiFinanceGoodsContribution'],
    ] as const
  ).map(([type, ...named]) => kind([...named], equityChanges, 'goodsId', 'exeStatus', ({ changeType }) => changeType === type)),
  ...(
    [
      ['BEFORE_INTEREST_AFTER_CAPITAL', '先息后本贷款', 'VodidiFinanceLoanInterestFirst'],
      ['AVERAGE_CAPITAL_PLUS_INTEREST', '等额本息贷款', 'VodidiFinanceLoanInstalment'],
      ['AVERAGE_CAPITAL', '等额本金贷款', 'VodidiFinanceLoanPrincipal'],
    ] as const
  ).map(([type, name, path]) => ({
    approvalType: `FINANCINGBANKLOAN${type.replaceAll('_', '')}`,
    approvalTypeName: name,
    path,
    // The filter compares the loan's own word with its underscores; just the approval's type drops
    // them. AVERAGE_CAPITAL thus becomes FINANCINGBANKLOANAVERAGECAPITAL above, while loans are
    // still matched by AVERAGE_CAPITAL.
    bills: () =>
      loans
        .filter((loan) => loan.type === type)
        .map(({ loanNo, loanId, status, isAudit, createUser }) => ({ billNo: loanNo, loanId, status, isAudit, createUser })),
  })),
];
