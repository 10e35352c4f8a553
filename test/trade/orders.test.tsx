import { fireEvent, screen } from '@testing-library/react-native';
import type { ImportOrder, TradeDeposit } from '@/api/records/trade/foreignTrade';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { depositEntry, depositFacts, type DepositForm, toForm } from '@/screens/vodidi/trade/deposits/depositForm';
import { leftToMove } from '@/screens/vodidi/trade/kit/typedQuantity';
import { importTrade } from '@/screens/vodidi/trade/kit/tradeSide';
import { canReschedule } from '@/screens/vodidi/trade/orders/importStates';
import { VodidiInterImportCost, VodidiInterImportCostDetail } from '@/screens/vodidi/trade/costs/costScreens';
import { VodidiInterImportDeposit } from '@/screens/vodidi/trade/deposits/depositScreens';
import { VodidiInterImportOrder, VodidiInterImportOrderDetail } from '@/screens/vodidi/trade/orders/orderScreens';
import { VodidiInterSupplier } from '@/screens/vodidi/trade/parties/partyScreens';
import { shippedFault, shippedLines, shippedTotal } from '@/screens/vodidi/trade/orders/shipping';
import { approvals } from '../../server/handlers/people/approvals';
import { foreignTrade } from '../../server/handlers/trade/parties';
import { importOrders } from '../../server/handlers/trade/orders';
import { organization } from '../../server/handlers/organization';
import { tradeCosts } from '../../server/handlers/trade/costs';
import { importOrders as orders } from '../../server/world/trade/orders';
import { approve, costs, deposits } from '../../server/world/trade/costs';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});
beforeEach(() => connectStandIn([approvals, foreignTrade, importOrders, organization, tradeCosts]));

test.each<[Partial<ImportOrder>, boolean]>([
  [{ status: 'ONTHEWAY', transactionTerms: 'CFR' }, false],
  [{ status: 'ONTHEWAY', transactionTerms: 'FOB' }, true],
  [{ status: 'SUBSCRIBED', transactionTerms: 'CFR' }, true],
  [{ status: 'ARRIVALHARBOUR', transactionTerms: 'FOB' }, false],
])('whether the ship of %j can be another one: %s', (order, expected) => expect(canReschedule(order)).toBe(expected));

test('only what has not left is shipped, and no more than that', () => {
  const item = { foreignPrice: '19.9', quantity: 3, productOutDTO: { unitType: 'Quantity_Unit' } };
  const [line, ...more] = shippedLines({
    items: [
      { ...item, status: 'SUBSCRIBED' },
      { ...item, status: 'ONTHEWAY' },
      { ...item, tabValue: 'ONTHEWAY' },
    ],
  });
  expect([more.length, shippedTotal([line!])]).toEqual([0, 59.7]);
  expect(['3', '03', '4', '1.5', '', '000000000003'].map((text) => shippedFault(line!, text))).toEqual([
    undefined,
    undefined,
    '不能大于最大申请量3',
    '发货量应为大于零11位以下的正整数',
    '发货量不能为空',
    '发货量应为大于零11位以下的正整数',
  ]);
});

const yuan = { label: '人民币', value: '0', currencyUnit: '人民币' };
const dollars = { label: '美元', value: '1', currencyUnit: '美元' };
const dong = { label: '越南盾', value: '9', currencyUnit: '越南盾' };
const deposit = (money: DepositForm['money'], type = 'Deposit') =>
  depositEntry(importTrade, { money, type: { value: type }, recoveryTime: { value: '2030-01-02' } });

test('a deposit is sent in its own currency, and refused without an amount, a currency or a rate', () => {
  expect(deposit({ value: '12.5', currency: yuan, exchangeRate: '' })).toMatchObject({ localAmount: 12.5, rate: '1.0000', billTypeId: 51 });
  expect(deposit({ value: '12.5', currency: dong, exchangeRate: '0.00029' })).toMatchObject({ rate: '0.00029' });
  expect(deposit({ value: '12.5', currency: dollars, exchangeRate: '7.1' }, 'Cash_Pledge')).toMatchObject({
    foreignAmount: 12.5,
    rate: '7.1000',
    billTypeId: 64,
    billName: '保证金申请单',
    contractTime: '2030-01-02 00:00:00',
  });
  // The company's own currency has the id 0, whatever its name.
  const own = { label: 'CNY', value: '0', currencyId: '0', currencyUnit: 'CNY' };
  expect(deposit({ value: '12.5', currency: own, exchangeRate: '' })).toMatchObject({ localAmount: 12.5 });
  for (const value of ['0.00', '12.345', '']) {
    expect(() => deposit({ value, exchangeRate: '' })).toThrow('金额为0以上11位以下的数字(最多两位小数)');
  }
  expect(() => deposit({ value: '1', exchangeRate: '' })).toThrow('请选择货币单位');
  expect(() => deposit({ value: '1', currency: dollars, exchangeRate: '' })).toThrow('请前往:财务管理-币别汇率设置');
  expect(() => deposit({ value: '1', currency: dollars, exchangeRate: '7,1' })).toThrow('汇率应为大于零的数字(最多六位小数)');
});

test('no other currency takes the place of one that is no longer offered', async () => {
  const given = deposits.find(({ currencyUnit }) => currencyUnit === '泰铢')!;
  const { money } = await toForm(importTrade, given, { check: false, rel: '' });
  expect(money).toEqual({ value: '5000', currency: undefined, exchangeRate: '' });
  expect(() => deposit(money)).toThrow('请选择货币单位');
});

test('what a deposit loses with its supplier or its currency comes back with them', async () => {
  open(VodidiInterImportDeposit, { authorityId: 7, pointList: pointsOf(['查询', '新增']) });
  await press('新增');
  const choose = async (row: RegExp, name: string) => {
    await press(row);
    await pick(name);
  };
  const { billNo } = orders.find(({ customerName }) => customerName === '樱川工具')!;
  await choose(/^供应商名称/, '樱川工具');
  await choose(/^单据号/, billNo);
  await type('金额', '100');
  await choose(/^金额货币/, '日元');
  await type('金额汇率', '0.05');
  await choose(/^金额货币/, '美元');
  expect(screen.getByLabelText('金额汇率')).not.toHaveDisplayValue('0.05');
  await choose(/^金额货币/, '日元');
  expect(screen.getByLabelText('金额汇率')).toHaveDisplayValue('0.05');
  await choose(/^供应商名称/, '蓝湾瓷砖');
  await screen.findByLabelText('金额货币 请选择');
  expect(screen.getByLabelText('单据号 请选择')).toBeTruthy();
  await choose(/^供应商名称/, '樱川工具');
  await screen.findByLabelText('金额货币 日元');
  expect(screen.getByLabelText(`单据号 ${billNo}`)).toBeTruthy();
});

test('what was taken back may be known in the local currency only', () => {
  const taken: TradeDeposit = { money: 5, foreignAmount: 0, localAmount: 8200, currencyMark: '¥' };
  expect(depositFacts(importTrade, 'Tack_Back', taken)).toContainEqual(['金额', '¥8200.00']);
});

test('an order that an approval opens by its number is shipped in part', async () => {
  const order = orders.find(({ transactionTerms, items }) => transactionTerms === 'CIF' && items[0]!.status === 'SUBSCRIBED')!;
  const before = costs.length;
  const pointList = pointsOf(['查询', '停启用']);
  open(VodidiInterImportOrderDetail, {
    authorityId: 7,
    pointList,
    dispatchNo: order.billNo,
    _sourceType: 'approval',
    auditState: 'Already_Ratify',
  });
  await tap('确认发货');
  // The seller pays for freight and insurance.
  expect(screen.getByLabelText('海运费')).toBeDisabled();
  fireEvent.changeText(screen.getByLabelText('提单号'), 'BL-1');
  fireEvent.changeText(screen.getByLabelText('货代费'), '80');
  fireEvent.changeText(screen.getByLabelText('仿古砖 800×800发货量'), '361');
  await tap('确定');
  await screen.findByText('仿古砖 800×800：不能大于最大申请量360');
  expect(order.items).toHaveLength(1);
  fireEvent.changeText(screen.getByLabelText('仿古砖 800×800发货量'), '60');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(order.items.map(({ status, quantity }) => [status, quantity])).toEqual([
    ['ONTHEWAY', 60],
    ['SUBSCRIBED', 300],
  ]);
  expect(costs[0]).toMatchObject({ costType: '货代费', money: '80', currencyUnit: '欧元' });
  expect(costs).toHaveLength(before + 1);
  // The rest of the goods is proposed with the known ship.
  await tap('确认发货');
  expect(screen.getByLabelText('提单号')).toHaveDisplayValue('BL-1');
});

test('of goods that a colleague has shipped meanwhile, what is left stands there, and what was typed', () => {
  const line = (orderItemId: string, baseQuantity: string, inputCount = baseQuantity) => ({
    orderItemId,
    baseQuantity,
    inputCount,
    quantity: Number(inputCount),
  });
  const held = [line('1', '800'), line('2', '90'), line('3', '50', '40')];
  const left = (...now: typeof held) => leftToMove(held, now, 'orderItemId');
  expect(left(line('1', '300'), line('3', '20'))).toEqual([line('1', '300'), line('3', '20', '40')]);
  expect(left()).toEqual(held);
});

test('the own currency is worth 1, whatever was typed before it was chosen', async () => {
  open(VodidiInterImportOrder, { authorityId: 7, pointList: pointsOf(['查询', '新增']) });
  await press('新增');
  await type('汇率', '7.1');
  await press(/^供应商名称/);
  await pick('蓝湾瓷砖');
  await press(/^货币类型/);
  await pick('人民币');
  expect(screen.getByLabelText('汇率')).toHaveDisplayValue('1');
});

test('a price is not taken over into another currency, and comes back with its own', async () => {
  open(VodidiInterImportOrder, { authorityId: 7, pointList: pointsOf(['查询', '新增']) });
  await press('新增');
  await press(/^供应商名称/);
  await pick('樱川工具');
  await type('单价', '610');
  await press(/^货币类型/);
  await pick('日元');
  expect(screen.getByLabelText('单价')).toHaveDisplayValue('610');
  await type('采购量', '3');
  await press(/^货币类型/);
  await pick('美元');
  expect(screen.getByLabelText('单价')).toHaveDisplayValue('');
  expect(screen.getByLabelText('采购量')).toHaveDisplayValue('3');
  await press(/^货币类型/);
  await pick('日元');
  expect(screen.getByLabelText('单价')).toHaveDisplayValue('610');
});

const isWaiting = ({ approveNo, items: [line] }: (typeof orders)[number]): boolean => Boolean(approveNo) && line?.status === 'PENGING';

test('an order whose approval has no number waits to be submitted, also where that is null', async () => {
  const orderId = orders.find(({ approveNo, items: [line] }) => !approveNo && line?.status === 'PENGING')?.orderId;
  const { importOrderPage } = importOrders.vodidiInternational;
  jest.spyOn(importOrders.vodidiInternational, 'importOrderPage').mockImplementationOnce((asked) => {
    const order = importOrderPage({ ...asked, pageSize: 100 }).itemList.find((each) => each.orderId === orderId);
    return { itemList: [{ ...order, approveNo: null }] } as unknown as ReturnType<typeof importOrderPage>;
  });
  open(VodidiInterImportOrder, { authorityId: 7, pointList: pointsOf(['查询', '停启用']) });
  await screen.findByText('待提交');
});

test.each([
  [VodidiInterImportOrderDetail, { orderId: orders.find(isWaiting)?.orderId }],
  [VodidiInterImportCostDetail, { costId: costs.find(({ status }) => status === 'Wait_Audit')?.costId, tabValue: 'Wait_Audit' }],
])('nothing is sent back to where nobody can correct it', async (Detail, params) => {
  open(Detail, { authorityId: 7, pointList: pointsOf(['查询', '停启用']), ...params });
  await tap('审批');
  await press(/^审批结果/);
  await screen.findByRole('radio', { name: '不同意' });
  expect(screen.queryByRole('radio', { name: '驳回' })).toBeNull();
});

test.each([
  ['停用', VodidiInterSupplier, 'USE'],
  ['确认发货', VodidiInterImportOrder, 'SUBSCRIBED'],
  ['提交', VodidiInterImportCost, 'WAIT_SUBMIT'],
  ['修改', VodidiInterImportDeposit, 'WAIT_SUBMIT'],
])('whoever has no permission but to read is not kept from %s: the server decides', async (name, Screen, tabIndex) => {
  open(Screen, { authorityId: 7, pointList: pointsOf(['查询']), tabIndex });
  await screen.findAllByRole('button', { name, disabled: false });
});

test('a cost that was sent back says why', async () => {
  const cost = costs.find(({ status }) => status === 'Wait_Audit')!;
  approve(cost, 'shenguoping', 'WAIT_SUBMIT', '缺少发票');
  open(VodidiInterImportCostDetail, { costId: cost.costId, tabValue: 'WAIT_SUBMIT' });
  await screen.findByText('缺少发票');
  expect(screen.getByText('提交')).toBeOnTheScreen();
});
