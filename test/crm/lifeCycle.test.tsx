import { fireEvent, screen } from '@testing-library/react-native';
import type { LifeStage } from '@/api/records/crm/customers';
import type { CompetingProduct, Interaction } from '@/api/records/crm/lifeCycle';
import { amountOf } from '@/screens/crm/customers/kit/amount';
import { contactOf, earlyChances } from '@/screens/crm/customers/lifeCycle/cooperation';
import {
  addCompetitor,
  addExpectation,
  addSurveyed,
  type ExpectationLine,
  type SurveyLine,
} from '@/screens/crm/customers/lifeCycle/definitions';
import { lifeCycle } from '@/screens/crm/customers/lifeCycle/lifeCycle';
import { monthsOf, searched, type ShownChart } from '@/screens/crm/customers/loyalty/chartSearch';
import { CrmLoyaltyChartAnalysis } from '@/screens/crm/customers/loyalty/CrmLoyaltyChartAnalysis';
import { memberWelfare } from '@/screens/crm/customers/loyalty/welfare';
import { addBeneficiary } from '@/screens/crm/customers/loyalty/welfareEntry';
import { listOf } from '@/documents/screens';
import { crmLifeCycle } from '../../server/handlers/crm/lifeCycle';
import { crmLoyalty } from '../../server/handlers/crm/loyalty';
import { productReforms } from '../../server/handlers/production/reform';
import { customersIn } from '../../server/world/crm/lifeCycle';
import { inDays } from '../../server/world/dates';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const entry = (value: unknown) => ({ label: String(value), value });
const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除']) };

/** The number of lines after an entry, or the reason why it was refused. */
const outcome = (add: () => unknown[]): unknown => {
  try {
    return add().length;
  } catch (refusal) {
    return refusal;
  }
};

describe('what is entered about a customer', () => {
  const competitor: CompetingProduct = { customerSupplierName: '宏达', classId: '501', sales: '3' };

  it.each([
    ['宏达', 501, '12', '请勿重复添加'],
    ['宏达', 502, '12', 2],
    ['金顺', 501, '0.5', 2],
  ])('a product of %s in class %s for %s: %s', (supplier, classId, sales, expected) => {
    const values = { customerSupplierName: entry(supplier), className: entry(classId), sales: entry(sales) };
    expect(outcome(() => addCompetitor([competitor], values))).toBe(expected);
  });

  it.each([
    ['7', '', '', 0, '单价接受范围最大范围不能为空'],
    ['7', '9', '10', 0, '请勿重复添加'],
    ['8', '9.99', '10', -1, '时间请选择今日或之后'],
    ['8', '', '10', 0, '单价接受范围请输入数字（大于0，可保留2位小数）'],
    ['8', '10', '10', 0, '前面金额不能大于等于后面金额'],
    // Compared as texts, these prices would have the other order.
    ['8', '9.99', '10', 0, 2],
  ])('a survey of product %s, from %s to %s, in %s days: %s', (productId, from, to, days, expected) => {
    const values = { product: { ...entry(productId), productId }, estimatedOrderTime: entry(inDays(days)), price: { value: { from, to } } };
    expect(outcome(() => addSurveyed([{ productId: '7' } as SurveyLine], values))).toBe(expected);
  });

  it.each([
    [[], 'UNKNOWN', 1],
    [['UNKNOWN'], 'PRODUCT_PRICE', '请勿重复添加'],
    [['PRODUCT_PRICE'], 'UNKNOWN', '请勿重复添加'],
    [['PRODUCT_PRICE'], 'PRODUCT_PRICE', '请勿重复添加'],
    [['PRODUCT_PRICE'], 'DELIVERY_TIME', 2],
  ])('beside %j an expectation of the kind %s: %s', (known, kind, expected) => {
    const lines: ExpectationLine[] = known.map((expectationEnum) => ({ expectationEnum }));
    expect(outcome(() => addExpectation(lines, { type: entry(kind), expect: entry('快') }))).toBe(expected);
  });

  it('lets a past interaction be corrected, but not moved to another past day', () => {
    const held: Interaction = { id: '1', contactStartTime: `${inDays(-20)} 00:00:00`, contactPerson: '王芳' };
    const values = { contactPerson: entry('王芳'), contactResult: entry('好') };
    expect(contactOf(held, { ...values, contactStartTime: entry(inDays(-20)) })).toMatchObject({
      contactPerson: '王芳',
      contactResult: '好',
    });
    expect(() => contactOf(held, { ...values, contactStartTime: entry(inDays(-19)) })).toThrow('时间请选择今日或之后');
  });
});

describe('a member’s welfare', () => {
  it.each([
    ['Quantity_Unit', '5', 2],
    ['Quantity_Unit', '2.5', '下单量请输入正整数'],
    ['Quantity_Unit', '0', '下单量请输入正整数'],
    ['Weight_Unit', '0.0001', 2],
    ['Weight_Unit', '0.00001', '下单量请输入最多保留四位小数的正数'],
    [undefined, '3件', '下单量请输入最多保留四位小数的正数'],
    [undefined, '', '数量不能为空'],
  ])('of a product in %s: %s gives %s', (unitType, number, expected) => {
    const lines = [{ employeeId: '1', employeeName: '汤伟', productQuantity: '2' }];
    const head = { productName: { ...entry(7), unitType } };
    expect(outcome(() => addBeneficiary(lines, { staffName: entry(2), number: entry(number) }, head))).toBe(expected);
  });

  it('is granted in the number that was meant', () =>
    expect(addBeneficiary([], { staffName: entry(2), number: entry('03') }, {})).toMatchObject([{ productQuantity: '3' }]));

  it('is changed only with somebody who gets it, and in whole pieces', async () => {
    connectStandIn([crmLifeCycle, crmLoyalty, productReforms]);
    open(listOf(memberWelfare), everything);
    await tap('修改');
    await press(/删除/);
    await tap('确定');
    expect(await screen.findByText('请先添加数据')).toBeTruthy();
    await press(/^受益人/);
    fireEvent.press((await screen.findAllByRole('radio'))[1]!);
    await type('数量', '1.5');
    await tap('添加');
    await screen.findByText('下单量请输入正整数');
    await tap('返回');
    await tap('确认', -1);
  });
});

it('searches for a chart anew each time', () => {
  const ring: ShownChart = { type: '环状图', month: '2026.5', asked: {} };
  const may = searched(ring, { type: entry('环状图'), date: entry('2026-03') });
  expect(may).toMatchObject({ month: '2026.03', asked: { monthTime: '2026-03-01' } });
  const line = searched(may, { type: entry('折线图'), date: entry('2026-03') });
  expect(line).toMatchObject({ type: '折线图', asked: {} });
  const period = { label: '', value: [], startTime: '2026-01-01', endTime: '2026-02-28' };
  const chosen = searched(line, { customer: { label: '江湾酒店', value: '3' }, date1: period });
  expect(chosen).toMatchObject({ range: '2026.01.01-2026.02.28', customerName: '江湾酒店' });
  expect(chosen.asked).toEqual({ customerId: '3', startTime: '2026-01-01', endTime: '2026-02-28' });
  expect(monthsOf(chosen.asked, '2026.5')).toEqual({ startMonth: '2026-1-01 00:00:00', endMonth: '2026-2-28 23:59:59' });
  expect(monthsOf(line.asked, '2026.6')).toEqual({ startMonth: '2026-6-01 00:00:00', endMonth: '2026-6-30 23:59:59' });
});

it('names the customer and the months that a chart is of, not those that could not be read', async () => {
  const getCustomerComprehensiveValue = jest.fn().mockResolvedValue([]);
  getCustomerComprehensiveValue.mockRejectedValueOnce('服务器忙').mockResolvedValueOnce({ loyaltyRank: '高' });
  connectStandIn([{ crmSatisfaction: { getCustomerComprehensiveValue } }, crmLoyalty]);
  open(CrmLoyaltyChartAnalysis, everything);
  await screen.findByText('高忠诚度');
  await press('搜索');
  await press(/^类别/);
  await tap('折线图');
  await tap('确定');
  expect(await screen.findByText('服务器忙')).toBeTruthy();
  expect(screen.getByText('环状图')).toBeTruthy();

  await press('搜索');
  await tap('确定');
  expect(await screen.findByText('上海春晖装饰有限公司')).toBeTruthy();
  await press('搜索');
  await press(/^客户名称/);
  await tap('宁波北岸商行有限公司');
  await tap('确定');
  expect(await screen.findByText('暂无数据')).toBeTruthy();
  expect(screen.getByText('上海春晖装饰有限公司')).toBeTruthy();
});

it('tells a member who has bought nothing from one of whom nobody knows', () => {
  expect([0, '0', undefined, undefined, 1234.5].map(amountOf)).toEqual(['0.00元', '0.00元', '', '', '1234.50元']);
});

describe('the stages of customers', () => {
  beforeEach(() => connectStandIn([crmLifeCycle, crmLoyalty]));
  const names = (stage: LifeStage) => customersIn(stage).map(({ companyName }) => companyName);

  it.each<[string, LifeStage, string, LifeStage]>([
    ['初期发展客户', 'EARLY_DEVELOPMENT_CUSTOMER', '确认', 'STABLE_COOPERATIVE_CUSTOMER'],
    ['稳定合作客户', 'STABLE_COOPERATIVE_CUSTOMER', '上调', 'STRATEGIC_COOPERATION_CUSTOMER'],
    ['战略合作客户', 'STRATEGIC_COOPERATION_CUSTOMER', '确认', 'STABLE_COOPERATIVE_CUSTOMER'],
    ['目标客户', 'TARGET_CUSTOMER', '确认', 'SEED_CUSTOMER'],
  ])('%s are moved on', async (title, stage, answer, next) => {
    const [first] = names(stage);
    open(listOf(lifeCycle), everything);
    await tap(title);
    await tap('调整');
    await tap(answer);
    await screen.findByText('操作成功');
    expect(names(next)).toContain(first);
    expect(names(stage)).not.toContain(first);
  });

  it('opens the records of a customer by its id in customer relations, to whom new ones belong', async () => {
    const navigate = open(listOf(lifeCycle), everything);
    await tap('初期发展客户');
    await tap('成功机会');
    const [route, params] = navigate.mock.lastCall!;
    expect(route).toBe('CrmCustomerEarlyChance');
    expect(params).toMatchObject({ companyId: expect.stringMatching(/^7\d{4}$/), authorityId: 7 });

    screen.unmount();
    open(listOf(earlyChances), params);
    await press('新增');
    await type('机会名称', '新店开业');
    await type('机会说明', '三月');
    await tap('确定');
    expect(await screen.findByText('新店开业')).toBeTruthy();
  });
});
