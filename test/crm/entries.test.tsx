import { screen, waitFor } from '@testing-library/react-native';
import { answered, type Call } from '@/api/endpoint';
import { numberMessage } from '@/components/form/entries';
import { Toast } from '@/core/overlay/Toast';
import type { Operation } from '@/documents/operation';
import { noDetail, tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { addOrder, buyGoods } from '@/screens/crm/market/entries/entries';
import { departOf, expenseFields, subjectOf } from '@/screens/crm/market/entries/expenseForm';
import { addPurchase, addUse } from '@/screens/crm/market/entries/goods';
import { leadEntry, type LeadForm } from '@/screens/crm/market/entries/leadForm';
import { addOrderLine, orderEntry } from '@/screens/crm/market/entries/orderLines';
import { CrmMarketOpportunity } from '@/screens/crm/market/opportunities/opportunityScreens';
import { buyerUse } from '@/screens/crm/market/opportunities/opportunityUse';
import { marketActivity, marketingActivity } from '@/screens/crm/market/tasks/taskKinds';
import { crmTaskEntries } from '../../server/handlers/crm/entries';
import { administrativePurchases } from '../../server/handlers/administration/purchases';
import { crmCustomers } from '../../server/handlers/crm/customers';
import { orderChanges } from '../../server/handlers/saleProjects/change';
import { organization } from '../../server/handlers/organization';
import { crmCustomers as customers } from '../../server/world/crm/customers';
import { opportunities } from '../../server/world/crm/opportunities';
import { inTenThousands, sales } from '../../server/world/crm/sales';
import { currentUses, taskOrders, taskPurchases, tasks } from '../../server/world/crm/tasks';
import { plans } from '../../server/world/issuing/stockOut';
import { findOrder, setState } from '../../server/world/ordering/orders';
import { findStaff } from '../../server/world/staff';
import { connectStandIn, open, outcome, pick, press, tap, type } from '../standIn';

afterEach(() => Toast.hide());

const entry = (value: unknown) => ({ label: String(value), value });
const [counted, weighed] = ['Quantity_Unit', 'Weight_Unit'];
const box = { label: '4片/箱', value: '4片/箱', packageValue: 4 };

describe('a line of an order', () => {
  const line = (unitType: string, number: string, price = '12.5', packing?: string) => ({
    product: { ...entry('1'), productId: '1', unitType, minPrice: '12.5' },
    number: entry(number),
    price: entry(price),
    ...(packing && { packageName: { value: [entry(packing)] } }),
  });

  it.each([
    [counted, '3', '12.5', 3],
    [counted, '03', '12.5', 3],
    [counted, '6901234567892', '12.5', '下单量请输入正整数'],
    [weighed, '1e3', '12.5', '下单量请输入最多保留四位小数的正数'],
    [counted, '2.5', '12.5', '下单量请输入正整数'],
    [counted, '0', '12.5', '下单量请输入正整数'],
    [weighed, '0.0001', '12.50', 0.0001],
    [weighed, '0.00001', '12.5', '下单量请输入最多保留四位小数的正数'],
    [weighed, '1,5', '12.5', '下单量请输入最多保留四位小数的正数'],
    [counted, '1', '12', '单价不能小于最低价:12.5元'],
  ])('%s: %s at %s', (unitType, number, price, expected) => {
    expect(outcome(() => addOrderLine([], line(unitType, number, price), [])[0]?.orderQuantity)).toBe(expected);
  });

  it('is sent at the price that the server has made of it', () =>
    expect(orderEntry([{ materialId: '1', unitPrice: 50, dealPrice: 45 }]).productList).toMatchObject([{ planPrice: 45 }]));

  it('grows with the same product at the same price in the same packing', () => {
    const added = [line(counted, '1'), line(counted, '2', '12.50'), line(counted, '3', '13'), line(counted, '4', '12.5', '4片/箱')];
    const lines = added.reduce((held, each) => addOrderLine(held, each, [box]), addOrderLine([], line(counted, '5'), []));
    expect(lines.map(({ orderQuantity }) => orderQuantity)).toEqual([8, 3, 4]);
  });
});

test('goods of one kind stand in one line, those that are bought only at one price', () => {
  const product = { ...entry('1'), productId: '1', unitType: weighed };
  const uses = [entry('1.5'), entry('2')].reduce(
    (lines, number) => addUse(lines, { product, number }),
    addUse([], { product, number: entry('1') }),
  );
  expect(uses.map(({ quantity }) => quantity)).toEqual([4.5]);
  const bought = addPurchase(addPurchase([], { product, number: entry('1'), price: entry('5') }), {
    product,
    number: entry('1'),
    price: entry('6'),
  });
  expect(bought).toHaveLength(2);
});

it.each<[string, Partial<LeadForm>, unknown]>([
  ['a person', { customerType: entry('SELF_CUSTOMER'), creditCode: entry('nonsense') }, undefined],
  ['a company', { creditCode: entry('91330100ma27xl1234') }, '91330100MA27XL1234'],
  ['a company without its code', {}, '统一社会信用代码不能为空'],
  ['a company with another code', { creditCode: entry('1') }, '请输入正确的信用代码'],
  ['a wrong number', { phone: entry('1395718002') }, '请输入正确的电话格式'],
  ['a wrong number of the company', { creditCode: entry('91330100MA27XL1234'), telephone: entry('88886666') }, '请输入正确的电话格式'],
])('a lead: %s', (_case, own, expected) => {
  const lead = { customerType: entry('COMPANY_CUSTOMER'), phone: entry('13957180022'), address: { value: [entry('330000')] }, ...own };
  expect(outcome(() => leadEntry(lead).socalCode)).toBe(expected);
});

describe('an expense', () => {
  it('of a colleague is booked by the kind of their department', async () => {
    connectStandIn([organization]);
    const { userName: _login, departmentProperty, ...colleague } = findStaff('wangfang')!;
    const read = async <Answer,>({ method, body }: Call<Answer>): Promise<Answer> => method(body);
    expect(await departOf({ ...colleague, label: '王芳', value: colleague.staffId }, read)).toBe(departmentProperty);
  });

  it.each([
    ['1.5', '10', '发票数量请输入正整数'],
    ['1', '0', '金额请输入最多保留四位小数的正数'],
    ['2', '10.5', undefined],
  ])('of %s invoices over %s: %s', (number, price, expected) => {
    expect(numberMessage(expenseFields(), { number: entry(number), price: entry(price) })).toBe(expected);
  });

  it.each([
    ['工程款', undefined, { subjectId: -1, subjectName: '工程款' }],
    ['手续费', { subjectId: 5, subjectName: '财务费用' }, { subjectId: 378, subjectName: '手续费' }],
    ['办公费', { subjectId: 5, subjectName: '管理费用' }, { subjectId: 5, subjectName: '管理费用' }],
    ['办公费', undefined, '相应费用科目下面未添加相应科目'],
    ['办公费', { subjectId: 5 }, '科目不存在'],
  ])('for %s, where %j is found', async (costName, found, expected) => {
    expect(await subjectOf(costName, async () => found).catch((refusal: unknown) => refusal)).toEqual(expected);
  });
});

it.each([
  ['13957180022', true],
  ['0571-88886666-123', true],
  ['19412345678', true],
  ['14612345678', false],
  ['15412345678', false],
  ['139571800223', false],
  ['', false],
])('whoever uses an opportunity gives %s as a telephone number: %s', (number, isTaken) => {
  const used = outcome(() => buyerUse({ id: '1' }, { phone: entry('13957180022'), companyMobile: entry(number) }));
  expect(used !== '请输入正确的电话格式').toBe(isTaken);
});

describe('drawn', () => {
  let refusal = '';
  const { additionActivityOrder } = crmTaskEntries.crmCustomerVisit;
  const price: typeof additionActivityOrder = (asked) => {
    if (refusal) throw refusal;
    return additionActivityOrder(asked);
  };
  const entries = { ...crmTaskEntries, crmCustomerVisit: { ...crmTaskEntries.crmCustomerVisit, additionActivityOrder: price } };

  beforeAll(() => connectStandIn([entries, administrativePurchases, crmCustomers, orderChanges, organization], 'chenjing'));

  const listWith = (add: Operation<undefined>) =>
    listOf({ title: '活动任务', tabs: [tab<object>({ title: '记录', list: answered([]), detail: noDetail, add })] });
  const taskOf = (type: string) => tasks.find((task) => task.type === type && taskOrders.some(({ taskId }) => taskId === task.taskId))!;

  test('an order keeps its lines when a price is refused', async () => {
    const task = taskOf('MARKETING_ACTIVITY');
    open(listWith(addOrder(marketingActivity, 'NEW_SALES')), task);
    await press('新增');
    await tap('确定');
    await screen.findByText('客户名称不能为空');
    await press(/^客户名称/);
    const buyer = customers().find(({ companyId }) => companyId === task.customerIds[0])!.companyName;
    await pick(buyer);
    const enter = async (product: RegExp, packing: string) => {
      await press(/^商品名称/);
      await pick(product);
      await waitFor(() => expect(screen.getByLabelText(/^包装单位/).props['accessibilityState']?.disabled).not.toBe(true));
      await press(/^包装单位/);
      await tap(packing);
      await type('数量', '100');
      await type('单价', '50');
      await tap('添加');
    };
    await enter(/抛光砖/, '4片/箱');
    await press('删除抛光砖 600×600');
    await enter(/抛光砖/, '4片/箱');
    await screen.findByLabelText('删除抛光砖 600×600');
    // This quantity has a lower price than the typed one.
    expect(screen.getByText(/^¥47\.50*$/)).toBeTruthy();
    refusal = '库存不足';
    await enter(/内墙乳胶漆/, '20千克/桶');
    await screen.findByText('库存不足');
    refusal = '';
    expect(screen.queryByLabelText('删除内墙乳胶漆')).toBeNull();
    expect(screen.getByLabelText('数量').props['value']).toBe('100');
    await tap('确定');
    await waitFor(() => expect(taskOrders[0]).toMatchObject({ taskId: task.taskId, purchaseEnterpriseName: buyer, aim: 'NEW_SALES' }));
    expect(taskOrders[0]!.orderMerchandiseDTO).toMatchObject([
      { orderQuantity: 400, unitPrice: 47.5 },
      { orderQuantity: 2000, unitPrice: 50 },
    ]);
    // The task's order is an ordinary order, and counts as sold once it is approved.
    const order = findOrder({ orderNo: taskOrders[0]!.orderNo })!;
    const sold = (): number => inTenThousands(sales().filter(({ orderNo }) => orderNo === order.orderNo));
    expect(sold()).toBe(0);
    setState(order, 'ACCEPT_ORDER_STATUS');
    expect(sold()).toBe(11.9);
  });

  test('the warehouse gets ready what an activity needs', () => {
    const { taskId, activityNo } = taskOf('MARKET_ACTIVITY');
    const line = { taskType: 'Use_Goods', productId: '7005', productName: '滚筒刷', quantity: 6 } as const;
    crmTaskEntries.crmCustomerVisit.savaUseGoods({ activityNo, taskType: 'Use_Goods', detailDTOS: [line] }, 'chenjing');
    const [plan] = plans;
    expect(plan).toMatchObject({ planType: 'USE', sourceFromNumber: activityNo, storageOutPlanItemList: [{ planCount: 6 }] });
    plan!.storageOutPlanItemList[0]!['outPlanCount'] = 4;
    expect(currentUses()[0]).toMatchObject({ taskId, shopNum: 6, receiveShopNum: 4 });
  });

  test('the next purchase begins with the last supplier, and without terms', async () => {
    const task = taskOf('MARKET_ACTIVITY');
    open(listWith(buyGoods(marketActivity)), task);
    await press('新增');
    await press(/^供应商名称/);
    await pick(/石桥五金/);
    await press(/^付款条件/);
    await tap('预付');
    await press(/^商品名称/);
    await pick(/抛光砖/);
    await type('数量', '3');
    await type('单价', '5');
    await tap('确定');
    await waitFor(() => expect(taskPurchases[0]).toMatchObject({ taskId: task.taskId, money: 15 }));
    await press('新增');
    await screen.findByLabelText(/^供应商名称 .*石桥五金/);
    await tap('确定');
    await screen.findByText('付款条件不能为空');
    await tap('返回');
  });

  test('what is known of an industry is shared with a department, and used then', async () => {
    const opportunity = opportunities.find(({ opportunityType }) => opportunityType === 'INDUSTRY_INFO')!;
    open(CrmMarketOpportunity);
    await screen.findByText('共有8个客户信息');
    // Two of the four can't be used because of their types.
    expect(screen.getAllByRole('button', { name: '使用', disabled: true })).toHaveLength(2);
    await tap('使用', 1);
    await type('单位名称', '禾砖研究院');
    await type('业务内容', '新标准');
    await tap('确定');
    // The text appears as the row's hint, and in the refusal.
    await waitFor(() => expect(screen.getAllByText('请选择分享部门')).toHaveLength(2));
    await press(/^分享部门/);
    await pick('销售部');
    await tap('确定');
    await screen.findByText('共有7个客户信息');
    expect(opportunity.opportunityStatus).toBe('USED');
  });
});
