import { textChoice } from '@/components/form/entries';
import { screen, waitFor } from '@testing-library/react-native';
import type { ContributedGoods } from '@/api/records/finance/capital';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { applicationOf, asideOf, changeOf } from '@/screens/vodidi/finance/capital/assetInvestment';
import {
  VodidiFinanceAssetInvestment,
  VodidiFinanceGoodsContribution,
  VodidiFinanceInvestmentReduction,
  VodidiFinanceProfitDistribution,
  VodidiFinanceProfitDistributionDetail,
  VodidiFinanceSurplusReserve,
} from '@/screens/vodidi/finance/capital/capitalScreens';
import { contributionOf, equityEntry } from '@/screens/vodidi/finance/capital/equityChanges';
import { bonusAmounts } from '@/screens/vodidi/finance/capital/profitDistribution';
import { stakeEntry } from '@/screens/vodidi/finance/capital/stakes';
import { capitalEntry, lossEntry } from '@/screens/vodidi/finance/capital/surplusReserve';
import { capital } from '../../server/handlers/finance/capital';
import { organization } from '../../server/handlers/organization';
import { pay } from '../../server/handlers/people/pay';
import { applications, bonuses, investments, shareholders } from '../../server/world/finance/capital';
import { ledgerAssets } from '../../server/world/finance/assets';
import type { Handlers } from '../../server/handlers/handler';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const wrongMoney = '金额请输入最多保留两位小数的正数';
const customer = { label: '联创', value: '9201' };

test.each([
  ['0', wrongMoney],
  ['0.00', wrongMoney],
  ['1.234', wrongMoney],
  ['1e2', wrongMoney],
  ['1.50', { canAllotMoney: 100, thisAllotMoney: 1.5 }],
  ['100', { canAllotMoney: 100, thisAllotMoney: 100 }],
  ['100.01', '不能大于可分配利润额度'],
])('of a profit of 100, %s is distributed', (money, expected) =>
  expect(outcome(() => bonusAmounts({ money: textChoice(money), canAllotMoney: 100 }))).toEqual(expected),
);

test.each([
  ['', '使用金额不能为空'],
  ['299.555', wrongMoney],
  ['299.5', { money: 299.5 }],
  ['300', { money: 300 }],
  ['400', '使用金额不能大于亏损金额'],
  ['600', '使用金额不能大于可弥补总金额'],
])('a loss of 300 is made up with %s of reserves of 500', (money, expected) => {
  const entry = outcome(() => lossEntry({ money: textChoice(money), moneySum: 500, moneyLoss: 300 }));
  expect(entry).toEqual(typeof expected === 'string' ? expected : expect.objectContaining(expected));
});

test.each([
  ['100.5', '金额请输入正整数'],
  ['1000', { moneyOne: 1, moneyPay: 1000, moneyCan: 1000 }],
  ['1001', '使用金额不能大于可用金额'],
])('of 1000 in reserves, %s becomes capital', (amount, expected) =>
  expect(outcome(() => capitalEntry({ amountUsed: textChoice(amount), moneyCan: 1000 }))).toEqual(expected),
);

describe('an asset that becomes an investment', () => {
  const judged = (rule: typeof applicationOf, fairMoney: string, shares = '10') =>
    outcome(() => rule({ customerName: customer, fairMoney: textChoice(fairMoney), account: textChoice(shares) }));

  test.each([
    [applicationOf, '12.34567', '10', '公允价值最多保留4位小数'],
    [changeOf, '12.3456', '10', wrongMoney],
    [applicationOf, '12345678901234.56', '10', '字符长度不能大于16位'],
    [changeOf, '12', '1.5', '股数请输入正数'],
    [applicationOf, '12', '0', '股数请输入正数'],
    [applicationOf, '12', '12345678901', '字符长度不能大于10位'],
  ])('is refused by %p for %s yuan and %s shares', (rule, fairMoney, shares, fault) => expect(judged(rule, fairMoney, shares)).toBe(fault));

  test('is applied for with four decimals, and keeps its customer when only that was known', () =>
    expect(judged(applicationOf, '12.3456')).toEqual({
      fairMoney: '12.3456',
      stockAmount: '10',
      customerId: '9201',
      customerName: '联创',
    }));

  test.each([
    [
      { assetsCategory: 'HOUSE', originValue: 9, netValue: 5 },
      { fixedAssetsType: 'REAL_ESTATE', assetsClearAmount: 5 },
    ],
    [
      { originValue: 9, goodInfo: undefined },
      { fixedAssetsType: 'MOVABLE_PROPERTY', assetsClearAmount: 9 },
    ],
  ])('is set aside as what it is: %j', (asset, expected) => expect(asideOf(asset)).toMatchObject(expected));
});

test.each([
  ['800', '5', { money: '800', stockAmount: '5' }],
  ['800.01', '5', '减资金额不能大于投资金额'],
  ['800', '6', '减资股数不能大于持有股数'],
])('of 800 yuan in 5 shares, %s yuan and %s shares are taken back', (money, shares, expected) => {
  const entry = outcome(() =>
    stakeEntry({ customerName: { ...customer, validMoney: 800, validNumber: 5 }, money: textChoice(money), account: textChoice(shares) }),
  );
  expect(entry).toEqual(typeof expected === 'string' ? expected : expect.objectContaining(expected));
});

test('nobody passes on shares to themselves, or more than they have', () => {
  const pass = (shares: string, to = '2') =>
    outcome(() =>
      equityEntry('TRANSFER', {
        customerName: { label: 'A', value: '1', stockCount: 10 },
        customerNameIn: { value: to },
        account: textChoice(shares),
      }),
    );
  expect(pass('10')).toMatchObject({ stockId: '1', inStockId: '2', stockCount: '10' });
  expect(pass('11')).toBe('股数不能大于股东持有的股数');
  expect(pass('1', '1')).toBe('出让股东与受让股东不能相同');
});

describe('goods that a shareholder contributes', () => {
  const pieces: ContributedGoods = { unitType: 'Quantity_Unit', goodsName: '砖', goodsRelaId: 'G' };
  const contribute = (goods: ContributedGoods, number: string, price = '1', shares = '1') =>
    outcome(() =>
      contributionOf({
        customerName: { label: 'A', value: '1' },
        goodsName: goods,
        stockNature: { value: 'LEGAL_PERSON' },
        number: textChoice(number),
        price: textChoice(price),
        account: textChoice(shares),
      }),
    );

  test.each([
    [pieces, '2.5', '1', '1', '实物量请输入正整数'],
    [{}, '2.555', '1', '1', '实物量请输入最多保留两位小数的正数'],
    [{}, '2.5', '0', '1', wrongMoney],
    [{}, '2.5', '1234567890123.45', '1', '字符长度不能大于15位'],
    [{}, '2.5', '1', '1.5', '股数请输入正数'],
  ])('%j: %s for %s yuan and %s shares are refused', (goods, number, price, shares, fault) =>
    expect(contribute(goods, number, price, shares)).toBe(fault),
  );

  test('go by the names that they have', () => {
    expect(contribute(pieces, '2')).toMatchObject({ goodsName: '砖', goodsRelaId: 'G', goodsNum: '2' });
    expect(contribute({ ...pieces, className: '瓷砖', productId: 'P' }, '2')).toMatchObject({ goodsName: '瓷砖', goodsRelaId: 'P' });
  });
});

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

test.each([
  [VodidiFinanceProfitDistribution, '1', '分配', '您确定要完成分配吗?'],
  [VodidiFinanceProfitDistribution, '2', '转股', '您确定要完成转股吗?'],
  [VodidiFinanceProfitDistribution, '3', '计提', '您确定要完成计提吗?'],
  [VodidiFinanceProfitDistribution, '4', '计提', '您确定要完成计提吗?'],
  [VodidiFinanceSurplusReserve, '1', '弥补冲账', '您确定已完成冲账弥补吗?'],
  [VodidiFinanceSurplusReserve, '2', '转增', '您确定要已完成转增资本吗?'],
])('%p: an approved document of subject %s ends with %s', async (Screen, subject, title, question) => {
  connectStandIn([capital, organization]);
  open(Screen, { ...everything, subject, tabIndex: 'Already_Audit' });
  await tap(title);
  await screen.findByText(question);
  await tap('确认');
  await screen.findByText('操作成功');
  await waitFor(() => expect(screen.queryByText(title)).toBeNull());
});

test('an approval finds its document under its subject, with what each shareholder gets', async () => {
  connectStandIn([capital, organization]);
  const { billNo } = bonuses.find(({ type, state }) => type === 'ProfitToShares' && state === 'Wait_Audit')!;
  const named = { _sourceType: 'approval', dispatchNo: billNo, approvalType: 'ProfitToShares', auditState: 'Wait_Audit' };
  open(VodidiFinanceProfitDistributionDetail, { ...everything, ...named });
  await screen.findByText('转股金额');
  expect(screen.getAllByText(shareholders[0]!.stockName!)).toHaveLength(2);
  expect(screen.getByRole('button', { name: '审批', disabled: false })).toBeTruthy();
});

test('an asset becomes an investment at the value that its card shows', async () => {
  connectStandIn([capital, organization, pay]);
  open(VodidiFinanceAssetInvestment, everything);
  await tap('投资申请');
  await press(/^受投资客户/);
  await pick('南通海恒物流有限公司');
  await type('公允价值', '5');
  await type('股数', '5');
  await tap('确定');
  await screen.findByText('操作成功');
  const { fixedAssetsId, bookMoney } = applications[0]!;
  expect(bookMoney).toBe(Number(ledgerAssets().find(({ fixedId }) => fixedId === fixedAssetsId)?.netValue));
});

test('nothing is put aside at a ratio that nobody knows', async () => {
  connectStandIn([{ vodidiFinance: { getProvisionRatio: () => ({}) } } as Handlers, capital, organization]);
  open(VodidiFinanceProfitDistribution, { ...everything, subject: '3' });
  await tap('修改');
  await screen.findByText('暂无计提比例数据');
  expect(screen.queryByText('确定')).toBeNull();
});

test('a distribution that does not repeat its number has its shareholders all the same', async () => {
  const { billNo, type: approvalType } = bonuses.find(({ state }) => state === 'Wait_Audit')!;
  const { getCashBonusByBillNo } = capital.vodidiFinance;
  const unnumbered = (asked: object) => ({ ...getCashBonusByBillNo(asked), billNo: undefined });
  connectStandIn([{ vodidiFinance: { getCashBonusByBillNo: unnumbered } } as Handlers, capital, organization]);
  const named = { _sourceType: 'approval', dispatchNo: billNo, approvalType, auditState: 'Wait_Audit' };
  open(VodidiFinanceProfitDistributionDetail, { ...everything, ...named });
  await waitFor(() => expect(screen.getAllByText(shareholders[0]!.stockName!)).toHaveLength(2));
});

test('an asset can be handed over as long as it is in stock', async () => {
  connectStandIn([capital, organization]);
  open(VodidiFinanceAssetInvestment, { ...everything, tabIndex: 'WAIT_INVESTMENT' });
  await screen.findByText('空压机组');
  expect(screen.getAllByRole('button', { name: '投资' })).toHaveLength(1);
  await tap('投资');
  await tap('确认');
  await waitFor(() => expect(screen.queryByRole('button', { name: '投资' })).toBeNull());
  expect(ledgerAssets().find(({ assetsName }) => assetsName === '高位货架')).toMatchObject({ useStatus: 'INVESTMENT' });
});

test('a contribution that is changed says in which unit its goods are counted', async () => {
  connectStandIn([capital, organization]);
  open(VodidiFinanceGoodsContribution, everything);
  await tap('修改');
  await screen.findByText('实物量');
  expect(screen.getByText(/^(吨|片)$/)).toBeTruthy();
});

test('what was to be taken from one investment is not taken from another', async () => {
  connectStandIn([capital, organization]);
  open(VodidiFinanceInvestmentReduction, everything);
  await press('新增');
  await press(/^投资客户名称/);
  await pick(investments[0]!.customerName!);
  await type('减资金额', '77');
  await press(/^投资客户名称/);
  await pick(investments[1]!.customerName!);
  await waitFor(() => expect(screen.queryByDisplayValue('77')).toBeNull());
  expect(screen.getByPlaceholderText(`最多${investments[1]!.validNumber}`)).toBeTruthy();
});
