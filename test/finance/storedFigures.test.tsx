import { act, screen } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import * as capitalScreens from '@/screens/vodidi/finance/capital/capitalScreens';
import * as documentScreens from '@/screens/vodidi/finance/documents/documentScreens';
import * as loanScreens from '@/screens/vodidi/finance/loans/loanScreens';
import { capital } from '../../server/handlers/finance/capital';
import { financeDocuments } from '../../server/handlers/finance/documents';
import { loans } from '../../server/handlers/finance/loans';
import type { Handlers } from '../../server/handlers/handler';
import { organization } from '../../server/handlers/organization';
import * as owned from '../../server/world/finance/capital';
import * as documents from '../../server/world/finance/documents';
import { loans as lent } from '../../server/world/finance/loans';
import { connectStandIn, open, pointsOf, tap, type } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const granted = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
const money = -12.345678;
const text = '-12.345678';
const wrongMoney = '金额请输入最多保留两位小数的正数';
const wrongRate = '年利率请输入最多保留四位小数的正数';
const wrongShares = '股数请输入正数';

interface Case {
  what: string;
  Screen: React.ComponentType<any>;
  /** Where it opens. */
  at?: object;
  /** The documents, and the figures that a computer has written into them. */
  rows: object[];
  stored: object;
  /** The method that changes a document, and the figures that it gets. */
  method: string;
  sent?: object;
  /** For each field: the fault of another figure of this kind. */
  faults: Record<string, string>;
}

const { VodidiFinanceProfitDistribution: Profit, VodidiFinanceSurplusReserve: Reserve } = capitalScreens;
const lending = { rows: lent, stored: { loanPrincipal: 1_234_567.89, interestRate: 0.04356789 } };

test.each<Case>([
  {
    what: 'a tax refund',
    Screen: documentScreens.VodidiFinanceTaxRefund,
    rows: documents.taxRefunds,
    stored: { money },
    method: 'taxRefundUpdate',
    faults: { 退税金额: wrongMoney },
  },
  {
    what: 'a payment of a government department',
    Screen: documentScreens.VodidiFinanceGovernment,
    rows: documents.governmentBills,
    stored: { money: 1234567890123456 },
    method: 'governmentBillUpdate',
    faults: { 金额: wrongMoney },
  },
  {
    what: 'a bill of exchange',
    Screen: documentScreens.VodidiFinanceBillRecord,
    rows: documents.billRecords,
    stored: { money, deposit: -1, receiptTerm: 0.5, yearRate: 0.04356789 },
    method: 'updateReceiptPayment',
    sent: { money, deposit: -1, receiptTerm: 0.5, yearRate: 4.356789 },
    faults: { 金额: wrongMoney, 押金: '押金请输入最多保留两位小数的正数', 票据期限: '票据期限请输入正整数', 年利率: '非法字符' },
  },
  {
    what: 'costs of electricity',
    Screen: documentScreens.VodidiFinanceElectricityCost,
    rows: documents.electricityCosts,
    stored: { price: '0.12345678', useQuantity: '-5', money: '-0.62' },
    method: 'elecCostingUpdate',
    faults: {
      单价: '单价请输入最多保留六位小数的正数且字符长度不能大于15位',
      使用量: '使用量请输入最多保留四位小数的正数且字符长度不能大于15位',
    },
  },
  {
    what: 'an entry for a construction project',
    Screen: documentScreens.VodidiFinanceSpecialEntry,
    rows: documents.entries,
    stored: {
      billTypeName: '在建工程',
      borrowList: [{ subjectPath: '1/80', subjectName: 'A', money, currencyId: '0', currencyName: '元', groupNo: 1 }],
      loanList: [{ subjectPath: '2/148', subjectName: 'B', money, currencyId: '0', currencyName: '元', groupNo: 1 }],
    },
    method: 'specialEntryUpdate',
    sent: { entryList: [`80:A:${money}:0@148:B:${money}:0`] },
    faults: { 金额: wrongMoney },
  },
  {
    what: 'a distribution of profit',
    Screen: Profit,
    rows: owned.bonuses,
    stored: { thisAllotMoney: money },
    method: 'cashBonusUpdate',
    faults: { 分红金额: wrongMoney },
  },
  {
    what: 'a reserve from profit',
    Screen: Profit,
    at: { subject: '3' },
    rows: owned.provisions,
    stored: { noAllotMoney: money },
    method: 'provisionSurplusReservesUpdate',
    faults: { 未分配利润: wrongMoney },
  },
  {
    what: 'a loss that is made up',
    Screen: Reserve,
    rows: owned.lossOffsets,
    stored: { money },
    method: 'offsetLossUpdate',
    faults: { 使用金额: wrongMoney },
  },
  {
    what: 'reserves that become capital',
    Screen: Reserve,
    at: { subject: '2' },
    rows: owned.capitalIncreases,
    stored: { moneyPay: 99.5 },
    method: 'enlargeCapitalUpdate',
    faults: { 使用金额: '金额请输入正整数' },
  },
  {
    what: 'a contribution in cash',
    rows: owned.equityChanges,
    method: 'updateEquityChange',
    Screen: capitalScreens.VodidiFinanceCashContribution,
    stored: { money, stockCount: 1.5 },
    sent: { money: text, stockCount: '1.5' },
    faults: { 股数: wrongShares, 金额: wrongMoney },
  },
  {
    what: 'a contribution in goods',
    Screen: capitalScreens.VodidiFinanceGoodsContribution,
    rows: owned.equityChanges,
    stored: { fairValue: money, stockCount: 1.5, goodsNum: 2.345, unitType: 'Weight_Unit' },
    method: 'updateStockGoods',
    sent: { fairValue: text, stockCount: '1.5', goodsNum: '2.345' },
    faults: { 实物量: '实物量请输入最多保留两位小数的正数', 公允价值: wrongMoney, 股数: wrongShares },
  },
  {
    what: 'an investment in another company',
    Screen: capitalScreens.VodidiFinanceCashInvestment,
    rows: owned.cashInvestments,
    stored: { money, stockAmount: 1.5 },
    method: 'cashModify',
    sent: { money: text, stockAmount: '1.5' },
    faults: { 股数: wrongShares, 投资金额: wrongMoney },
  },
  {
    what: 'an asset that becomes an investment',
    Screen: capitalScreens.VodidiFinanceAssetInvestment,
    at: { tabIndex: 'WAIT_AUDIT' },
    rows: owned.applications,
    stored: { fairMoney: 12.3456, stockAmount: 12345678901 },
    method: 'fixedAssetsModify',
    sent: { fairMoney: '12.3456', stockAmount: '12345678901' },
    faults: { 公允价值: wrongMoney, 股数: wrongShares },
  },
  {
    what: 'a loan with the interest paid first',
    ...lending,
    Screen: loanScreens.VodidiFinanceLoanInterestFirst,
    stored: { ...lending.stored, loanPrincipal: money },
    method: 'updateBankLoan',
    sent: { loanPrincipal: text, interestRate: '4.356789' },
    faults: { 借款金额: wrongMoney, 年利率: wrongRate },
  },
  {
    what: 'a loan in instalments',
    ...lending,
    Screen: loanScreens.VodidiFinanceLoanInstalment,
    stored: { ...lending.stored, loanTime: 480 },
    method: 'updateBankLoanByType',
    sent: { loanPrincipal: 1_234_567.89, interestRate: '4.356789', loanTime: '480' },
    faults: { 借款金额: wrongMoney, 年利率: wrongRate, 贷款期限: '请输入1～360 正整数' },
  },
])('$what keeps figures that cannot be typed, until others are', async ({ Screen, at, rows, stored, method, sent = stored, faults }) => {
  rows.forEach((row) => Object.assign(row, stored));
  const change = jest.fn();
  connectStandIn([{ vodidiFinance: { [method]: change } } as Handlers, capital, financeDocuments, loans, organization]);
  open(Screen, { ...granted, ...at });
  await tap('修改');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(change.mock.calls[0][0]).toMatchObject(sent);
  await tap('修改');
  for (const [title, fault] of Object.entries(faults)) {
    const before: string = (await screen.findByLabelText(title)).props['value'];
    await type(title, '-0.1234567');
    await tap('确定');
    await screen.findByText(fault);
    act(() => Toast.hide());
    await type(title, before);
  }
  expect(change).toHaveBeenCalledTimes(1);
});
