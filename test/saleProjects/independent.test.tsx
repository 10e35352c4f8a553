import { act, screen, waitFor } from '@testing-library/react-native';
import type { IndependentOrder } from '@/api/records/saleProjects/independentOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { socket, type StompMessage } from '@/core/socket';
import { standingOf } from '@/documents/standing';
import { IndependentDraft } from '@/screens/vodidi/saleProjects/independent/IndependentDraft';
import { generalOrders } from '@/screens/vodidi/saleProjects/independent/independentOrders';
import { cancel } from '@/screens/vodidi/saleProjects/independent/independentOperations';
import { VodidiSaleIndependent, VodidiSaleIndependentDetail } from '@/screens/vodidi/saleProjects/independent/independentScreens';
import { toEntry } from '@/screens/vodidi/saleProjects/kit/productLine';
import { noOffer } from '@/orders/entry/productOffer';
import { independentSide } from '@/screens/vodidi/saleProjects/independent/independentSide';
import { lastAmount } from '@/components/business/paymentTerms';
import { termsBody } from '@/orders/terms/paymentTerms';
import { independentOrders } from '../../server/handlers/saleProjects/independent';
import { ordering } from '../../server/handlers/ordering/entry';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { applyFor, defineTerms, submitApplication } from '../../server/world/saleProjects/independent';
import { applications, orders } from '../../server/world/ordering/orders';
import { inDays } from '../../server/world/dates';
import { connectStandIn, open, pointsOf, press, readRefusal, tap, type } from '../standIn';

const names = ['查询', '新增', '修改', '删除', '提交', '审批', '取消'];
const page = { authorityId: 205, pointList: pointsOf(names) };

beforeAll(() => connectStandIn([independentOrders, ordering, orderOperations], 'wangfang'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const choose = async (row: RegExp, option: string | RegExp): Promise<void> => {
  await press(row, -1);
  await tap(option, -1);
};

test('a graded order is entered range by range, and refused faults leave what was typed', async () => {
  open(VodidiSaleIndependent, { ...page, subject: 'GRADE_GROUP' });
  await press('新增');
  await choose(/^客户 /, '北岸商行');
  // The customer's only warehouse is 本仓, our own one.
  await screen.findByLabelText('仓库 本仓');
  await choose(/^商品信息 /, '宏图 PVC排水管 50mm');
  await screen.findByLabelText('包装规格 20根/捆');
  await choose(/^等级组 /, '管材一级');
  await screen.findByPlaceholderText('110');
  await type('单价', '16.5');
  await type('下单量', '10');
  await press('添加');
  await screen.findByText('长度不能为空');
  await type('长度最小值', '3');
  await type('长度最大值', '4');
  await type('直径最大值', '50');
  await choose(/^单位 根/, '捆');
  await press('添加');
  await screen.findAllByText('长度3m~4m');

  // The next range of the same product has the same grade, which is locked.
  expect(screen.getByLabelText('等级组 管材一级')).toBeDisabled();
  await type('长度最小值', '4');
  await type('长度最大值', '6');
  await type('下单量', '5');
  await press('添加');
  await screen.findAllByText('长度4m~6m');
  const before = applications.length;
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(applications.length - before).toBe(1);
  const lines = applications[0]!.orderMerchandiseDTO;
  expect(lines.map(({ businessQuantity }) => businessQuantity)).toEqual([200, 100]);
  expect(lines[1]!['orderProductGradeDTOS']).toMatchObject([{ groupId: 'G5061', lengthMin: 4, diameterMin: 20, diameterMax: 50 }]);
  screen.unmount();
});

test('ten boxes do not become ten pieces with another packing', async () => {
  open(VodidiSaleIndependent, { ...page, subject: 'GENERAL_ORDER' });
  await press('新增');
  await choose(/^客户 /, '北岸商行');
  await screen.findByLabelText('仓库 本仓');
  await choose(/^商品信息 /, /仿古砖/);
  await choose(/^包装规格 /, '3片/箱');
  await choose(/^单位 片/, '箱');
  await type('下单量', '10');
  await choose(/^包装规格 /, '90片/托');
  await screen.findByLabelText('单位 片');
  expect(screen.getByLabelText('下单量').props.value).toBe('');
  // Whoever comes back to the boxes has ten of them again.
  await choose(/^包装规格 /, '3片/箱');
  await screen.findByLabelText('单位 箱');
  expect(screen.getByLabelText('下单量').props.value).toBe('10');
  await choose(/^包装规格 /, '90片/托');
  await type('下单量', '10');
  await choose(/^包装规格 /, '3片/箱');
  expect(screen.getByLabelText('下单量').props.value).toBe('10');
  screen.unmount();
});

test('a calculated day goes with its quantity, and the user reads that before the line is added without it', async () => {
  open(VodidiSaleIndependent, { ...page, subject: 'GENERAL_ORDER' });
  await press('新增');
  await choose(/^客户 /, '北岸商行');
  await screen.findByLabelText('仓库 本仓');
  await choose(/^商品信息 /, /仿古砖/);
  await choose(/^包装规格 /, '3片/箱');
  await type('单价', '20');
  await type('下单量', '2');
  await tap('测算');
  await screen.findByLabelText(`需求交期 ${inDays(6)}`);
  await type('下单量', '200');
  await press('添加');
  await screen.findByText(/^“需求交期”已清空/);
  await readRefusal();
  await tap('测算');
  await screen.findByLabelText(`需求交期 ${inDays(8)}`);
  await choose(/^单位 片/, '箱');
  await screen.findByLabelText('需求交期 请选择');
  screen.unmount();
});

test('a calculated day goes with the boxes for which it was calculated', async () => {
  const boxes = [4, 30].map((packageValue) => ({ packageValue, smallUnitName: '片', bigUnitName: '箱', packingName: '箱' }));
  const offering = jest.spyOn(independentOrders.product, 'getFreedomProductUnit').mockReturnValue(boxes as never);
  open(VodidiSaleIndependent, { ...page, subject: 'GENERAL_ORDER' });
  await press('新增');
  await choose(/^客户 /, '北岸商行');
  await screen.findByLabelText('仓库 本仓');
  await choose(/^商品信息 /, /抛光砖/);
  await choose(/^包装规格 /, /^4片\/箱/);
  await choose(/^单位 片/, '箱');
  await type('下单量', '10');
  await tap('测算');
  await screen.findByLabelText(`需求交期 ${inDays(6)}`);
  await choose(/^包装规格 /, /^30片\/箱/);
  await screen.findByLabelText('需求交期 请选择');
  screen.unmount();
  offering.mockRestore();
});

test('no day comes from a calculation that was given up for another quantity', async () => {
  const tell = new Map<string, (message: StompMessage) => void>();
  const client = { connect: (_: object, follow: () => void) => follow(), subscribe: tell.set.bind(tell), disconnect: () => {} };
  const connecting = jest.spyOn(socket, 'clientSocket').mockReturnValue(client as never);
  const asking = jest.spyOn(vodidiOrder, 'queryDeliveryTime').mockReturnValue(new Promise(() => {}));
  open(VodidiSaleIndependent, { ...page, subject: 'GENERAL_ORDER' });
  await press('新增');
  await choose(/^客户 /, '北岸商行');
  await screen.findByLabelText('仓库 本仓');
  await choose(/^商品信息 /, /瓷砖切割刀/);
  await type('下单量', '2');
  await tap('测算');
  const [givenUp = ''] = tell.keys();
  await press('关闭');
  await type('下单量', '2000');
  await tap('测算');
  act(() => tell.get(givenUp)!({ body: JSON.stringify({ data: { progress: 100, endDate: inDays(6) } }) }));
  screen.getByLabelText('需求交期 请选择');
  screen.getByText('交期测算');
  screen.unmount();
  connecting.mockRestore();
  asking.mockRestore();
});

test.each([
  ['calculated', true, null, '数量已变，测算的需求交期已清空'],
  ['chosen by hand', false, `${inDays(9)} 00:00:00`, undefined],
])('the day of a line that was %s, once there is more of it', async (_how, isCalculated, day, notice) => {
  const draft = new IndependentDraft(independentSide((body) => body, false));
  await draft.changeCustomer({ companyId: '2109', relationId: '3109' });
  const product = { productId: '7200', label: '' };
  const values = { product, price: { value: 6.5 }, orderNum: { value: 2 }, demandDeliveryTime: { value: inDays(9), isCalculated } };
  draft.warehouse = { label: '本仓', value: '0' };
  await draft.addLine(toEntry(values, { ...noOffer, product }));
  await draft.addLine(toEntry({ ...values, price: { value: 7 } }, { ...noOffer, product }));
  expect(draft.rows).toMatchObject([1, 2].map(() => ({ demandDeliveryTime: `${inDays(9)} 00:00:00` })));
  expect(await draft.changeQuantity(1, '3')).toBe(notice);
  expect(draft.body().orderMerchandiseDTO?.map(({ demandDeliveryTime }) => demandDeliveryTime)).toEqual([`${inDays(9)} 00:00:00`, day]);
});

test('an application needs payment terms before it is approved, and then stands among all sales orders', async () => {
  const line = { materialId: '7200', orderQuantity: 300, unitPrice: 6.5 };
  const { orderNo, sourceBillNo } = applyFor(
    'GENERAL_ORDER',
    { customerId: '3109', orderMerchandiseDTO: [line] },
    { createUser: 'wangfang' },
  );
  open(VodidiSaleIndependentDetail, { ...page, orderNo, tabValue: 'Wait_Submit' });
  await tap('提交');
  await tap('确认');
  await screen.findByText('操作成功');
  act(() => Toast.hide());

  const agree = async (): Promise<void> => {
    await tap('审批');
    await tap('审批结果');
    await tap('同意');
    await tap('确定');
  };
  await agree();
  await screen.findByText('未设置付款条件');
  await tap('返回');
  await tap('定义');
  await tap('确定');
  await screen.findByText('操作成功');
  await screen.findByText('有款发货');
  expect(orders.some((order) => order.orderNo === orderNo)).toBe(false);
  await agree();
  await waitFor(() =>
    expect(orders[0]).toMatchObject({ orderNo, sourceBillNo, payTerm: 'CashShip', orderStatus: 'IN_THE_WAREHOUSE_ORDER_STATUS' }),
  );
  screen.unmount();
});

test('terms that are agreed on while the list is open are read before anybody approves them from there', async () => {
  const line = { materialId: '7200', orderQuantity: 300, unitPrice: 6.5 };
  const application = applyFor('GENERAL_ORDER', { customerId: '3109', orderMerchandiseDTO: [line] }, { createUser: 'wangfang' });
  submitApplication(application);
  open(VodidiSaleIndependent, page);
  await tap('待审批');
  await screen.findByText(`申请单号：${application['sourceBillNo']}`);
  defineTerms({ orderNo: application.orderNo, paymentTerms: { payTerm: '1' } });
  const agree = async (): Promise<void> => {
    await tap('审批', 0);
    await tap('审批结果');
    await tap('同意');
    await tap('确定');
  };
  await agree();
  await screen.findByText('单据已有变化，请核对后再处理');
  await agree();
  await waitFor(() => expect(orders[0]).toMatchObject({ orderNo: application.orderNo, payTerm: 'CashShip' }));
  screen.unmount();
});

test('an application that comes while another one is decided on is no change of that one', async () => {
  const apply = (): ReturnType<typeof applyFor> => {
    const line = { materialId: '7200', orderQuantity: 300, unitPrice: 6.5 };
    const application = applyFor('GENERAL_ORDER', { customerId: '3109', orderMerchandiseDTO: [line] }, { createUser: 'wangfang' });
    submitApplication(application);
    return application;
  };
  const { orderNo, sourceBillNo } = apply();
  defineTerms({ orderNo, paymentTerms: { payTerm: '1' } });
  open(VodidiSaleIndependent, page);
  await tap('待审批');
  await screen.findByText(`申请单号：${sourceBillNo}`);
  await tap('审批', 0);
  await tap('审批结果');
  await tap('同意');
  // The first row carries the sum of all, so it stood in this one until now.
  apply();
  await tap('确定');
  await waitFor(() => expect(orders[0]).toMatchObject({ orderNo, payTerm: 'CashShip' }));
  screen.unmount();
});

test.each([
  ['its list, in the state of now', { orderStatus: 'INVALID_ORDER_STATUS' }, { tabValue: 'Wait_Submit' }, /^INVALID/],
  ['its list, on its way by now', { orderStatus: 'ON_THE_WAY_ORDER_STATUS' }, {}, /^ACCEPT_ORDER_STATUS,/],
  ['a notice, before it is read', {}, { _sourceType: 'approval', auditState: 'Wait_Audit' }, /^PENDING_REVIEW/],
  [
    'a notice that is out of date',
    { orderStatus: 'INVALID_ORDER_STATUS' },
    { _sourceType: 'approval', auditState: 'Wait_Audit' },
    /^INVALID/,
  ],
  [
    'an approval that is done',
    { orderStatus: 'PENDING_REVIEW_ORDER_STATUS' },
    { _sourceType: 'approval', auditState: 'Wait_Up_Audit' },
    /^all$/,
  ],
  ['a task that is done', {}, { _sourceType: 'workTasks', auditState: 'In_Approval' }, /^ACCEPT_ORDER_STATUS,/],
])('an order opened from %s stands under its tab', (_where, order, route, state) => {
  expect(standingOf({ kind: generalOrders, route }, order).tab.value).toMatch(state);
});

const order: IndependentOrder = { orderId: '1', orderNo: 'XS1', customerId: '3', orderDealTotalPrice: 0.3 };
const payments = (...amounts: number[]) => amounts.map((payMoney, index) => ({ payNumber: index + 1, payTime: '2027-01-01', payMoney }));

test.each([
  ['HAVEMONEYORDER', undefined, [], { payTerm: '0', payDetailList: [] }],
  ['GOODSPAYMONEY', '30', [], { payTerm: '2', payDetailList: [], maxPayDayAfterReceipt: '30' }],
  ['GOODSPAYMONEY', '1.5', [], '货到付款时间请填写整数天数'],
  // Added as binary fractions, these amounts would not be 0.3.
  ['PERIODPAYMONEY', undefined, payments(0.1, 0.2), { payTerm: '4', payDetailList: payments(0.1, 0.2) }],
  ['PERIODPAYMONEY', undefined, payments(0.1, 0.1), '分期付款总金额不等于出售金额'],
])('defines the terms %s %s', (payType, days, instalments, expected) => {
  const body = () => termsBody(order, { values: { payType: { value: payType }, days: { value: days } }, instalments });
  if (typeof expected === 'string') expect(body).toThrow(expected);
  else expect(body()).toEqual({ orderId: '1', orderNo: 'XS1', customerId: '3', paymentTerms: expected });
});

test('what the form leaves for the last instalment makes up a total that has part of a cent', () => {
  const instalments = payments(100, Number(lastAmount(300.125, { price1: { value: 100 } }, 2)));
  const body = termsBody({ ...order, orderDealTotalPrice: 300.125 }, { values: { payType: { value: 'PERIODPAYMONEY' } }, instalments });
  expect(body.paymentTerms).toMatchObject({ payDetailList: payments(100, 200.13) });
});

test('what is cancelled is named by its lines, each with its first gift', () => {
  const lines = [{ id: '1', orderMerchandiseDTOList: [{ id: '2' }, { id: '3' }] }, { id: '4' }];
  const body = cancel.send!({ orderMerchandiseDTO: lines }, undefined, {} as never).body;
  expect(body).toEqual({ orderMerchandiseIdList: ['1', '2', '4'] });
});

const onDelivery = { payTerm: 'CashOnDelivery', maxPayDayAfterReceipt: 15 };
const { payTerm: _none, ...onlyDays } = onDelivery;

test.each([
  ['as its page has them', onDelivery, {}, onDelivery],
  ['as the form reads them', {}, onDelivery, onDelivery],
  ["under the partner's names", {}, { ...onlyDays, paymentTerms: { codeListName: '2' } }, onDelivery],
  // The instalments were made for another total.
  ['but for instalments', {}, { ...onlyDays, payTerm: 'Installment' }, { payTerm: null, maxPayDayAfterReceipt: null }],
])('an order that is changed keeps its terms, %s', async (_how, known, read, terms) => {
  const draft = new IndependentDraft(
    independentSide((body) => body, false),
    known,
  );
  const line = { materialId: '7400', orderQuantity: 40.5, unitPrice: 0.5, packingUnitDTOList: [{ packingConfirm: 'Indefinite_Packing' }] };
  const { orderId, orderNo, ...stored } = applyFor(
    'GENERAL_ORDER',
    { customerId: '3109', orderMerchandiseDTO: [line] },
    { createUser: 'wangfang' },
  );
  Object.assign(applications[0]!, { payTerm: undefined, ...read });
  await draft.changeCustomer({ companyId: stored['purchaseEnterpriseId'], relationId: stored['customerId'] });
  await draft.edit({ orderId, orderNo });
  await draft.changeQuantity(0, '41');
  const body = draft.body();
  expect(body).toMatchObject({ orderId, orderNo, paymentTerms: { ...terms, firstPayMoney: 0 } });
  expect(body.orderMerchandiseDTO).toMatchObject([{ orderQuantity: 41, packingConfirm: 'Indefinite_Packing' }]);
});

test('a customer is chosen whose usual terms nobody can tell, since the order gets its own', async () => {
  const fails = jest.fn().mockRejectedValue('服务繁忙');
  const draft = new IndependentDraft({ ...independentSide((body) => body, false), paymentKind: fails, cutBill: fails });
  await draft.changeCustomer({ companyId: '2101', relationId: '3101', connectionFlag: 'connect' });
  expect([draft.partner.companyId, draft.warehouses.length > 0, fails.mock.calls.length]).toEqual(['2101', true, 2]);
});
