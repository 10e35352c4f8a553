import type { CapitalDocument, EquityQuery, ReserveUse } from '@/api/records/finance/capital';
import { math } from '@/core/unit/money';
import {
  applications,
  asides,
  bonuses,
  books,
  capitalIncreases,
  cashInvestments,
  contributedGoods,
  contributors,
  equityChanges,
  giveShares,
  invest,
  investments,
  lossOffsets,
  newApplication,
  newAside,
  newBonus,
  newCapitalIncrease,
  newCashInvestment,
  newEquityChange,
  newLossOffset,
  newProvision,
  newReduction,
  partsOf,
  provisionRatios,
  provisions,
  reductions,
  shareholders,
  type Stored,
  sumsOf,
} from '../../world/finance/capital';
import { dateTime } from '../../world/dates';
import { changeAsset } from '../../world/finance/assets';
import { freeAssets } from '../../world/finance/freeAssets';
import { approvedBills } from '../approvedBills';
import type { KindName } from '../approvedKinds/kind';
import { isWithin, search, unique, withRejected } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const moved = '单据状态已变更，请刷新后重试';

/** One kind of documents and their approval. `isOver` tells whether a document can no longer be cancelled. */
function kept<Row extends Stored<CapitalDocument>>(
  kind: KindName<Row> | KindName<Row>[],
  rows: Row[],
  id: keyof Row & string,
  state: keyof Row & string,
  states: { entered: string; waiting: string; passed: string; failed: string },
  isOver: (row: Row) => boolean = () => false,
) {
  const course = approvedBills<Row & Body>({ rows: rows as (Row & Body)[], id, billNo: 'billNo', state, states, kind });
  const shown = (row: Row): Row => ({ ...row, deleteSign: row[state] === states.failed && row.deleteSign !== false });
  const find = (asked: Body): Row => shown(course.find(asked[id]));
  const within = ({ [state]: asked, ...others }: Body): Row[] =>
    search(rows.filter(isWithin(others)), { ...others, [state]: withRejected(asked) }).map(shown);
  return {
    ...course,
    within,
    one: find,
    byNumber: ({ billNo }: Body): Row | undefined => rows.filter((row) => row.billNo === billNo).map(shown)[0],
    list: (asked: Body) => page(within(asked), asked),
    numbers: ({ selectStr, ...asked }: Body) => page(search(within(asked), { billNo: selectStr }), asked),
    revoke: (given: unknown): void => (isOver(course.find(given)) ? refuse(moved) : course.revoke(given)),
    /** Carries out an approved document, which is its last step. */
    end: (given: unknown, allows: (row: Row) => boolean, change: Partial<Row>, then: (row: Row) => void): void => {
      const row = course.find(given);
      if (!allows(row)) refuse(moved);
      then(row);
      Object.assign(row, change);
    },
  };
}

const reserveStates = { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' };
const isComplete = ({ state }: { state?: string }): boolean => state === 'Complete';
const isApproved = ({ state }: { state?: string }): boolean => state === 'Already_Audit';

const profit = 'VodidiFinanceProfitDistribution';
const reserve = 'VodidiFinanceSurplusReserve';
const bonusKind = (type: string, name: string) => ({ type, name, path: profit, has: (row: { type?: string }) => row.type === type });
const provisionKind = (type: string, name: string) => ({
  type,
  name,
  path: profit,
  has: ({ surplusReservesType }: { surplusReservesType?: string }) => surplusReservesType === type,
});

const bonus = kept(
  [bonusKind('CashBonus', '现金分红'), bonusKind('ProfitToShares', '利润转股/资本')],
  bonuses,
  'cashBonusId',
  'state',
  reserveStates,
  isComplete,
);
const provision = kept(
  [provisionKind('Legal', '计提法定盈余公积'), provisionKind('Arbitrarily', '计提任意盈余公积')],
  provisions,
  'surplusReservesId',
  'state',
  reserveStates,
  isComplete,
);
const lossOffset = kept(
  { type: 'OffsetLoss', name: '弥补亏损', path: reserve },
  lossOffsets,
  'offsetLossId',
  'state',
  reserveStates,
  isComplete,
);
const capitalIncrease = kept(
  { type: 'EnlargeCapital', name: '转增资本', path: reserve },
  capitalIncreases,
  'enlargeCapitalId',
  'state',
  reserveStates,
  isComplete,
);

const complete = { state: 'Complete' } as const;

/** Pays out the profit, or turns it into shares. */
const distribute = ({ cashBonusId }: Body): void =>
  bonus.end(cashBonusId, isApproved, complete, ({ thisAllotMoney, type }) => {
    if (Number(thisAllotMoney) > books.profit) refuse('可分配利润不足');
    books.profit = math.subtract(books.profit, thisAllotMoney);
    if (type === 'ProfitToShares') shareOut(Number(thisAllotMoney));
  });

function shareOut(amount: number): void {
  const all = shareholders.reduce((sum, { stockCount }) => sum + stockCount, 0);
  for (const holder of shareholders) holder.stockCount += Math.floor((amount * holder.stockCount) / all);
}

const reserves = () => ({ moneyLegal: books.legal, moneyArbitrarily: books.arbitrary, moneySum: math.add(books.legal, books.arbitrary) });

/** Uses the discretionary reserve first, then the legal one. */
function useReserves(amount: number): void {
  if (amount > reserves().moneySum) refuse('盈余公积不足');
  const arbitrary = Math.min(books.arbitrary, amount);
  books.arbitrary = math.subtract(books.arbitrary, arbitrary);
  books.legal = math.subtract(books.legal, math.subtract(amount, arbitrary));
}

const figures = {
  Remedy_Loss: () => ({ ...reserves(), moneyLoss: books.loss }),
  // 100,000 of the reserves can't be used.
  Enlarge_Scale: () => ({ ...reserves(), moneyCan: Math.floor(math.subtract(reserves().moneySum, 100_000)) }),
} satisfies Record<ReserveUse, () => object>;

const amountIn = (billNo: unknown): number => {
  const paid = bonuses.find((row) => row.billNo === billNo);
  const turned = capitalIncreases.find((row) => row.billNo === billNo);
  return Number(paid?.thisAllotMoney ?? turned?.moneyPay ?? 0);
};

function withSums<Row extends { thisAllotMoney?: unknown }>(row: Row | undefined) {
  return row && { ...row, ...sumsOf(Number(row.thisAllotMoney)) };
}

// Investments

const verifyStates = { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'ALREADY_RATIFY', failed: 'ALREADY_FAIL' };

const cash = kept(
  { type: 'InvestmentCash', name: '现金投资', path: 'VodidiFinanceCashInvestment' },
  cashInvestments,
  'investmentCashId',
  'verifyStatus',
  verifyStates,
  (row) => row.investmentStatus === 'ALREADY_INVESTMENT',
);
const reduction = kept(
  { type: 'InvestmentReduction', name: '投资减资', path: 'VodidiFinanceInvestmentReduction' },
  reductions,
  'investmentReductionId',
  'verifyStatus',
  verifyStates,
  (row) => row.reductionStatus === 'ALREADY_REDUCTION',
);
const application = kept(
  { type: 'InvestmentFixedAssets', name: '资产投资', path: 'VodidiFinanceAssetInvestment' },
  applications,
  'investmentFixedAssetsId',
  'verifyStatus',
  verifyStates,
  ({ investmentStatus, outStockStatus }) => investmentStatus === 'ALREADY_INVESTMENT' || outStockStatus === 'ALREADY_OUT_STOCK',
);

/** Finds investments. The client asks for approved ones by the state of the investment itself. */
const cashWithin = ({ investmentStatusEnum: investmentStatus, verifyStatusEnum: verifyStatus, ...asked }: Body) =>
  cash.within({ ...asked, verifyStatus: investmentStatus ? 'ALREADY_RATIFY' : verifyStatus, investmentStatus });
const reductionWithin = ({ reductionStatus, verifyStatus, ...asked }: Body) =>
  reduction.within({ ...asked, verifyStatus: reductionStatus ? 'ALREADY_RATIFY' : verifyStatus, reductionStatus });

const limits = ({ customerId, money, stockAmount }: Body): void => {
  const found = investments.find((each) => each.customerId === String(customerId));
  if (!found || Number(money) > found.validMoney || Number(stockAmount) > found.validNumber) refuse('减资不能超过对该客户的投资');
};

const isRunning = ({ investmentAssetsCleanId }: Body): boolean =>
  applications.some(
    (each) =>
      each.investmentAssetsCleanId === investmentAssetsCleanId &&
      each.verifyStatus !== 'ALREADY_FAIL' &&
      each.investmentStatus === 'WAIT_INVESTMENT',
  );

const asideOf = (given: unknown) =>
  asides.find((each) => each.investmentAssetsCleanId === String(given)) ?? refuse('该资产不存在或已被取消');

function assetsIn({ state, ...asked }: Body) {
  if (state === 'CLEAN' || (asked['investmentAssetsCleanId'] && !asked['investmentFixedAssetsId']))
    return search(asides.filter((each) => !isRunning(each)).filter(isWithin(asked)), asked);
  return application.within({ ...asked, verifyStatus: state === 'WAIT_INVESTMENT' ? 'ALREADY_RATIFY' : state });
}

// The company's own shares

const equityKind = (change: string, type: string, name: string, path: string) => ({
  type,
  name,
  path,
  has: ({ changeType }: { changeType?: string }) => changeType === change,
});
const equity = kept(
  [
    equityKind('REDUCTION', 'StockReduction', '股东减资', 'VodidiFinanceCapitalReduction'),
    equityKind('TRANSFER', 'StockTransfer', '股权转让', 'VodidiFinanceEquityTransfer'),
    equityKind('CASH', 'StockCash', '股东现金出资', 'VodidiFinanceCashContribution'),
    equityKind('GOODS', 'StockGoods', '股东实物出资', 'VodidiFinanceGoodsContribution'),
  ],
  equityChanges,
  'goodsId',
  'exeStatus',
  { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
  ({ exeStatus }) => exeStatus === 'Already_Ratify',
);

/** Transfers the shares of an approved change. */
function changeHands(given: unknown): void {
  const { changeType, stockId, stockName, inStockId, inStockName, stockCount } = equity.find(given);
  const isGiven = changeType === 'REDUCTION' || changeType === 'TRANSFER';
  giveShares(stockId, stockName, isGiven ? -Number(stockCount) : Number(stockCount));
  if (changeType === 'TRANSFER') giveShares(inStockId, inStockName, Number(stockCount));
}

/** Refuses to transfer more shares than the person has. */
function checkHeld({ changeType, stockId, stockCount }: Body): void {
  const held = shareholders.find((each) => each.stockId === String(stockId))?.stockCount ?? 0;
  if ((changeType === 'REDUCTION' || changeType === 'TRANSFER') && Number(stockCount) > held) refuse('股东持有的股数不足');
}

function approveEquity({ idList, status, approvalRemark }: Body, userName: string): void {
  if (status === 'Already_Ratify') [idList].flat().map(equity.find).forEach(checkHeld);
  equity.decide(idList, status, userName, approvalRemark);
  if (status === 'Already_Ratify') [idList].flat().forEach(changeHands);
}

/** The unit type of contributed goods. The client doesn't send it. */
const unitTypeOf = ({ goodsRelaId }: Body) =>
  contributedGoods.find((each) => (each.productId || each.goodsRelaId) === String(goodsRelaId))?.unitType;

const holdersOf =
  (changeType: EquityQuery['changeType']) =>
  ({ exeStatus }: Body) =>
    unique(equity.within({ changeType, exeStatus }), 'stockId').map(({ stockId, stockName }) => ({ stockId, stockName }));

/** The company's profit, its investments, and its shareholders. */
export const capital = {
  account: { unitListSearchAccordingTypes: () => ({ itemList: contributors }) },
  vodidiFinance: {
    getDistributableProfit: () => ({ canAllotMoney: books.profit }),
    getCashBonusList: bonus.list,
    getBillNoByCashBonus: bonus.numbers,
    getCashBonusById: ({ id }) => withSums(bonus.one({ cashBonusId: id })),
    getCashBonusByBillNo: (asked) => withSums(bonus.byNumber(asked)),
    getShareholderInfoByBillNo: ({ billNo }) => {
      const amount = amountIn(billNo);
      return amount ? partsOf(amount) : [];
    },
    cashBonusAdd: ({ pageId: _pageId, ...body }, userName) => bonus.add(newBonus({ propertyId: '61', ...body }, 0, userName)),
    cashBonusUpdate: ({ pageId: _pageId, ...body }) => bonus.change(body),
    porBatchSubmitOne: ({ idList }) => bonus.submit(idList),
    cashBonusCancel: ({ cashBonusId }) => bonus.revoke(cashBonusId),
    cashBonusAudit: ({ cashBonusIds, state, approvalRemark }, userName) => bonus.decide(cashBonusIds, state, userName, approvalRemark),
    cashBonusDel: ({ cashBonusId }) => bonus.remove(cashBonusId),
    cashBonusAllot: distribute,
    cashBonusTurn: distribute,

    getProvisionRatio: ({ surplusReservesType }) => ({ provisionRatio: provisionRatios[surplusReservesType ?? 'Legal'] }),
    getProvisionSurplusReservesList: provision.list,
    getProvisionSurplusReservesBillNo: provision.numbers,
    getProvisionSurplusReservesByBillNo: provision.byNumber,
    provisionSurplusReservesAdd: ({ pageId: _pageId, ...body }, userName) =>
      provision.add(newProvision({ propertyId: '62', ...body }, 0, userName)),
    provisionSurplusReservesUpdate: ({ pageId: _pageId, ...body }) => provision.change(body),
    profitBatchSubmitTwo: ({ idList }) => provision.submit(idList),
    provisionSurplusReservesCancel: ({ surplusReservesId }) => provision.revoke(surplusReservesId),
    provisionSurplusReservesAudit: ({ surplusReservesIds, state, approvalRemark }, userName) =>
      provision.decide(surplusReservesIds, state, userName, approvalRemark),
    provisionSurplusReservesDel: ({ surplusReservesId }) => provision.remove(surplusReservesId),
    provisionSurplusReservesCount: ({ surplusReservesId }) =>
      provision.end(surplusReservesId, isApproved, complete, ({ noAllotMoney, provisionRatio, surplusReservesType }) => {
        const amount = Number(math.multiply(noAllotMoney, provisionRatio).toFixed(2));
        const reserve = surplusReservesType === 'Legal' ? 'legal' : 'arbitrary';
        Object.assign(books, { profit: math.subtract(books.profit, amount), [reserve]: math.add(books[reserve], amount) });
      }),

    getSurplusReservesInfo: ({ state }) => figures[state as ReserveUse](),
    getOffsetLossList: lossOffset.list,
    offsetLossBillNoSelect: lossOffset.numbers,
    offsetLossAdd: ({ money, moneyLoss }, userName) => lossOffset.add(newLossOffset({ money, moneyLoss }, 0, userName)),
    offsetLossUpdate: ({ money, moneyLoss, offsetLossId }) => lossOffset.change({ money, moneyLoss, offsetLossId }),
    batchSubmitOne: ({ idList }) => lossOffset.submit(idList),
    offsetLossCancel: ({ offsetLossId }) => lossOffset.revoke(offsetLossId),
    offsetLossAudit: ({ offsetLossIds, state, approvalRemark }, userName) =>
      lossOffset.decide(offsetLossIds, state, userName, approvalRemark),
    offsetLossDel: ({ offsetLossId }) => lossOffset.remove(offsetLossId),
    offsetLossCount: ({ offsetLossId }) =>
      lossOffset.end(offsetLossId, isApproved, complete, ({ money }) => {
        if (Number(money) > books.loss) refuse('使用金额不能大于亏损金额');
        useReserves(Number(money));
        books.loss = math.subtract(books.loss, money);
      }),

    getEnlargeCapitalList: (asked) => {
      const { itemList, ...found } = capitalIncrease.list(asked);
      const records = itemList.map((row) => ({ ...row, ...sumsOf(Number(row.moneyPay)) }));
      return { ...found, itemList: records, records };
    },
    enlargeCapitalBillNoSelect: capitalIncrease.numbers,
    enlargeCapitalAdd: ({ moneyPay, moneyOne }, userName) => capitalIncrease.add(newCapitalIncrease({ moneyPay, moneyOne }, 0, userName)),
    enlargeCapitalUpdate: ({ moneyPay, enlargeCapitalId }) => capitalIncrease.change({ moneyPay, enlargeCapitalId }),
    batchSubmitTwo: ({ idList }) => capitalIncrease.submit(idList),
    enlargeCapitalCancel: ({ enlargeCapitalId }) => capitalIncrease.revoke(enlargeCapitalId),
    enlargeCapitalAudit: ({ enlargeCapitalIds, state, approvalRemark }, userName) =>
      capitalIncrease.decide(enlargeCapitalIds, state, userName, approvalRemark),
    enlargeCapitalDel: ({ enlargeCapitalId }) => capitalIncrease.remove(enlargeCapitalId),
    enlargeCapitalTurn: ({ enlargeCapitalId }) =>
      capitalIncrease.end(enlargeCapitalId, isApproved, complete, ({ moneyPay }) => {
        useReserves(Number(moneyPay));
        shareOut(Number(moneyPay));
      }),

    getCashInvestmentList: (asked) => page(cashWithin(asked), asked),
    getCustomerList: (asked) => page(unique(cashWithin(asked), 'customerId'), asked),
    cashAdd: ({ pageId: _pageId, ...body }, userName) => cash.add(newCashInvestment(body, 0, userName)),
    cashModify: cash.change,
    cashBatchSubmit: ({ idList }) => cash.submit(idList),
    cashCancel: ({ investmentCashId }) => cash.revoke(investmentCashId),
    cashVerify: ({ investmentCashId, verifyStatus, approvalRemark }, userName) => {
      cash.decide(investmentCashId, verifyStatus, userName, approvalRemark);
      if (verifyStatus === 'ALREADY_RATIFY') cash.find(investmentCashId).investmentStatus = 'WAIT_INVESTMENT';
    },
    cashInvest: ({ investmentCashId }) =>
      cash.end(
        investmentCashId,
        ({ investmentStatus, verifyStatus }) => verifyStatus === 'ALREADY_RATIFY' && investmentStatus === 'WAIT_INVESTMENT',
        { investmentStatus: 'ALREADY_INVESTMENT' },
        (row) => invest(row, Number(row.money), Number(row.stockAmount)),
      ),
    cashDelete: ({ investmentCashId }) => cash.remove(investmentCashId),

    getReductionList: (asked) => page(reductionWithin(asked), asked),
    getReductionCustomerNameList: (asked) => page(unique(reductionWithin(asked), 'customerId'), asked),
    getCustomerInvestmentList: ({ customerName, ...asked }) => page(search(investments, { customerName }), asked),
    reductionAdd: ({ pageId: _pageId, ...body }, userName) => {
      limits(body);
      reduction.add(newReduction(body, 0, userName));
    },
    reductionModify: (body) => {
      limits(body);
      reduction.change(body);
    },
    reductionBatchSubmit: ({ idList }) => reduction.submit(idList),
    reductionCancel: ({ investmentReductionId }) => reduction.revoke(investmentReductionId),
    reductionVerify: ({ investmentReductionId, verifyStatus, approvalRemark }, userName) => {
      reduction.decide(investmentReductionId, verifyStatus, userName, approvalRemark);
      if (verifyStatus === 'ALREADY_RATIFY') reduction.find(investmentReductionId).reductionStatus = 'WAIT_REDUCTION';
    },
    reductionReduce: ({ investmentReductionId }) => {
      limits(reduction.find(investmentReductionId));
      reduction.end(
        investmentReductionId,
        ({ reductionStatus, verifyStatus }) => verifyStatus === 'ALREADY_RATIFY' && reductionStatus === 'WAIT_REDUCTION',
        { reductionStatus: 'ALREADY_REDUCTION' },
        (row) => invest(row, -Number(row.money), -Number(row.stockAmount)),
      );
    },
    reductionDelete: ({ investmentReductionId }) => reduction.remove(investmentReductionId),

    getInvestableAssets: ({ assetsName, ...asked }) => {
      const free = search(freeAssets(), { assetsName });
      return page(
        free.map((asset) => ({ ...asset, goodInfo: asset.subjectName ? { className: asset.subjectName, unitName: '台' } : undefined })),
        asked,
      );
    },
    assetsCleanAdd: (body, userName) => {
      if (!freeAssets().some(({ fixedId }) => fixedId === String(body.fixedAssetsId))) refuse('该资产已出售、出租或投资，请重新选择');
      asides.unshift(newAside({ ...body, investmentStatus: 'WAIT_INVESTMENT' }, 0, userName));
    },
    assetsCleanCancel: ({ investmentAssetsCleanId }) => {
      const aside = asideOf(investmentAssetsCleanId);
      if (isRunning(aside) || aside.investmentStatus !== 'WAIT_INVESTMENT') refuse(moved);
      asides.splice(asides.indexOf(aside), 1);
    },
    getFixedAssetsInvestmentList: (asked) => page(assetsIn(asked), asked),
    investmentApply: ({ pageId: _pageId, ...body }, userName) => {
      const aside = asideOf(body.investmentAssetsCleanId);
      if (isRunning(aside) || aside.investmentStatus !== 'WAIT_INVESTMENT') refuse(moved);
      const applied = newApplication({ ...body, investmentStatus: 'WAIT_INVESTMENT', outStockStatus: 'WAIT_OUT_STOCK' }, 0, userName);
      application.add(applied);
      application.submit(applied.investmentFixedAssetsId);
    },
    fixedAssetsModify: (body) => {
      const row = application.find(body.investmentFixedAssetsId);
      if (row.verifyStatus !== 'WAIT_AUDIT') refuse(moved);
      Object.assign(row, body);
    },
    fixedAssetsVerify: ({ investmentFixedAssetsId, verifyStatus, approvalRemark }, userName) =>
      application.decide(investmentFixedAssetsId, verifyStatus, userName, approvalRemark),
    fixedAssetsCancel: ({ investmentFixedAssetsId }) => application.revoke(investmentFixedAssetsId),
    fixedAssetsInvest: ({ investmentFixedAssetsId }) =>
      application.end(
        investmentFixedAssetsId,
        ({ verifyStatus, outStockStatus }) => verifyStatus === 'ALREADY_RATIFY' && outStockStatus === 'WAIT_OUT_STOCK',
        { investmentStatus: 'ALREADY_INVESTMENT', outStockStatus: 'ALREADY_OUT_STOCK' },
        (row) => {
          asideOf(row.investmentAssetsCleanId).investmentStatus = 'ALREADY_INVESTMENT';
          invest(row, Number(row.fairMoney), Number(row.stockAmount));
          changeAsset(row.fixedAssetsId, { useStatus: 'INVESTMENT', customerName: row.customerName, businessTime: dateTime() });
        },
      ),
    fixedAssetsDelete: ({ investmentFixedAssetsId }) => application.remove(investmentFixedAssetsId),

    getStockInfoList: ({ stockName, ...asked }) => page(search(shareholders, { stockName }), asked),
    getStockNameList: holdersOf('REDUCTION'),
    getTransferStockNameList: holdersOf('TRANSFER'),
    getCashStockNameList: holdersOf('CASH'),
    getGoodsStockNameList: holdersOf('GOODS'),
    getContributedGoodsList: ({ goodsName, ...asked }) => page(search(contributedGoods, { goodsName }), asked),
    getEquityChangeList: equity.list,
    addEquityChange: ({ pageId: _pageId, ...body }, userName) => {
      checkHeld(body);
      equity.add(newEquityChange(body, 0, userName));
    },
    updateEquityChange: (body) => {
      checkHeld(body);
      equity.change(body);
    },
    equityChangeBatchSubmit: ({ idList }) => equity.submit(idList),
    equityChangeBatchApproval: approveEquity,
    addStockGoods: ({ moduleId: _moduleId, ...body }, userName) =>
      equity.add(newEquityChange({ ...body, unitType: unitTypeOf(body), changeType: 'GOODS' }, 0, userName)),
    updateStockGoods: ({ moduleId: _moduleId, ...body }) => equity.change({ ...body, unitType: unitTypeOf(body) }),
    goodBatchSubmit: ({ idList }) => equity.submit(idList),
    goodBatchApproval: approveEquity,
    cancelEquityChange: ({ goodsId }) => equity.cancel(goodsId),
    deleteEquityChange: ({ goodsId }) => equity.remove(goodsId),
  },
} satisfies Handlers;
