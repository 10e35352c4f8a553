import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ChangeableLine } from '@/api/records/saleProjects/orderChanges';
import { ungranted } from '@/components/page/permissions';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { approvalTarget } from '@/documents/opening/approvalTarget';
import type { Page } from '@/documents/operation';
import { getTextData } from '@/screens/vodidi/saleProjects/change/changeFacts';
import { VodidiSaleOrderChange, VodidiSaleOrderChangeDetail } from '@/screens/vodidi/saleProjects/change/changeScreens';
import { addDate } from '@/screens/vodidi/saleProjects/change/deliveryChange';
import { productBody } from '@/screens/vodidi/saleProjects/change/productChange';
import { givenTerms, termBody, typedPriceFault } from '@/screens/vodidi/saleProjects/change/termChange';
import { approvals } from '../../server/handlers/people/approvals';
import { independentOrders } from '../../server/handlers/saleProjects/independent';
import { orderChanges } from '../../server/handlers/saleProjects/change';
import { organization } from '../../server/handlers/organization';
import { approvalTypes, changes, decideOn, request, submit } from '../../server/world/saleProjects/change';
import { findOrder, type StoredOrder } from '../../server/world/ordering/orders';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

afterEach(() => Toast.hide());

const line: ChangeableLine = { itemId: '7', productId: '1', unitType: 'Quantity_Unit' };
const entered = (type: string, more: object) => ({
  orderNo: { value: 'XS1' },
  productName: line,
  changeType: { value: type },
  number: { value: 480 },
  ...more,
});
const payment = (from: string | undefined, to: string, days?: string) =>
  entered('Payment_Change', {
    preChangePayment: from && { value: from },
    sufChangePayment: { value: to },
    maxPayDayAfterReceipt: { value: days },
  });
const common = { orderNo: 'XS1', itemId: '7' };

test.each([
  [entered('Quantity_Change', { sufChange: { value: '500' } }), { productId: '1', preChangeQuantity: 480, sufChangeQuantity: '500' }],
  [entered('Price_Change', { sufChange: { value: '0' } }), { productId: '1', preChangeQuantity: 480, sufChangePrice: '0' }],
  [payment(undefined, 'CashShip', '3'), { preChangePayment: undefined, sufChangePayment: 'CashShip' }],
  [
    payment('CashShip', 'CashOnDelivery', '0'),
    { preChangePayment: 'CashShip', sufChangePayment: 'CashOnDelivery', maxPayDayAfterReceipt: '0' },
  ],
  [entered('Design_Change', { sufChange: { value: '1' } }), { productId: '1' }],
])('a request says only what changes (%#)', (values, body) =>
  expect(termBody(values)).toStrictEqual({ ...common, changeType: values.changeType.value, ...body }),
);

test.each([
  ['当前付款条件与变更结果不能相同', payment('CashShip', 'CashShip')],
  ['货到付款时间为0和大于0的正整数', payment('CashShip', 'CashOnDelivery', '1.5')],
  ['货到付款时间为0和大于0的正整数', payment('CashShip', 'CashOnDelivery', '-1')],
  ['数量为0以上11位以下的正整数', entered('Quantity_Change', { sufChange: { value: '1.5' } })],
  ['单价格式不正确', entered('Price_Change', { sufChange: { value: '01' } })],
])('%s', (fault, values) => expect(() => termBody(values)).toThrow(fault));

test.each([
  ['0', undefined],
  ['99999.9999', undefined],
  ['', '单价不能为空'],
  ['1.23456', '单价格式不正确'],
  ['123456789012', '单价格式不正确'],
])('a price of "%s"', (price, fault) => expect(typedPriceFault(price)).toBe(fault));

describe('another day of delivery', () => {
  const order = { customerName: { value: 1 }, orderNo: { value: 'XS1' } };
  const productInfo = { ...line, value: '71', planDate: '2026-12-30 08:00:00' };
  const on = (day: string) => ({ productInfo, orderDate: { value: day } });

  test.each([
    ['请选择客户名称', {}, on('2027-01-05')],
    ['请选择订单号', { customerName: order.customerName }, on('2027-01-05')],
    ['请选择商品信息', order, {}],
    ['请选择订单交期', order, { productInfo }],
    ['订单交期选择有误', order, on('2026-12-30')],
  ])('%s', (fault, chosen, values) => expect(() => addDate([], chosen, values)).toThrow(fault));

  test('is asked for once', () => {
    const lines = addDate([], order, on('2027-01-05'));
    expect(lines).toMatchObject([{ itemId: '7', preDeliveryDate: productInfo.planDate, sufDeliveryDate: '2027-01-05' }]);
    expect(() => addDate(lines, order, on('2027-01-06'))).toThrow('商品信息已添加');
  });
});

test('products are neither added nor cancelled', () => {
  const held = { ...line, operateStatus: 'UNKNOWN', itemStatusList: [{ itemId: '7', operateStatus: 'UNKNOWN' }] };
  expect(() => productBody({ order: {}, lines: [held] })).toThrow('数据未变跟');
});

test.each([
  ['Wait_Audit', '¥6.80', '¥6.20'],
  ['Already_Ratify', '***', '***'],
] as const)('whoever may not see prices reads those of a request in %s as %s and %s', (tabValue, before, after) => {
  const change = { changeType: 'Price_Change', preChangePrice: 6.8, sufChangePrice: 6.2, tabValue } as const;
  const facts = getTextData(change, { secrecyFlag: true } as Page);
  expect(facts).toEqual([
    ['原', before],
    ['现', after],
  ]);
});

test('a request for a new design has no value', async () => {
  connectStandIn([orderChanges]);
  const change = changes.find(({ changeType }) => changeType === 'Design_Change')!;
  const { sufChange } = await givenTerms({ ...change, sufChangePrice: 9.8 }, ungranted);
  expect(sufChange?.value).toBeUndefined();
});

const points = pointsOf(['查询', '新增', '修改', '删除', '提交', '审批', '取消']);
const granted = { authorityId: 1, pointList: points };

describe('an approved request', () => {
  const { orderNo } = changes.find(({ tabValue }) => tabValue === 'Wait_Submit')!;
  const order = (): StoredOrder => findOrder({ orderNo })!;
  const approve = (entry: object): void => {
    const { itemId, materialId: productId } = order().orderMerchandiseDTO[1]!;
    const { businessNo } = request({ orderNo, itemId, productId, ...entry }, 'wangfang');
    submit(businessNo);
    decideOn(businessNo, 'shenguoping', 'Already_Ratify');
  };

  test.each([
    [{ changeType: 'Quantity_Change', sufChangeQuantity: '250' }, { businessQuantity: 250, dealTotalPrice: 1550 }, -310],
    [{ changeType: 'Price_Change', sufChangePrice: '7' }, { unitPrice: 7, dealPrice: 7, dealTotalPrice: 1750 }, 200],
  ])('changes the line and the total of its order (%#)', (entry, changed, difference) => {
    const before = order()['orderDealTotalPrice'];
    approve(entry);
    expect(order().orderMerchandiseDTO[1]).toMatchObject(changed);
    expect(order()['orderDealTotalPrice']).toBeCloseTo(before + difference, 2);
  });

  test('changes the terms of its order', () => {
    approve({ changeType: 'Payment_Change', sufChangePayment: 'CashShip' });
    expect(order()).toMatchObject({ payTerm: 'CashShip' });
  });
});

describe('entering', () => {
  const refusal = { isRefusing: true };
  const add = orderChanges.vodidiOrder.addOrderChangeDetail;
  const refuse: typeof add = (body, userName) => {
    if (refusal.isRefusing) throw '订单正在变更中';
    return add(body, userName);
  };
  const table = { ...orderChanges, vodidiOrder: { ...orderChanges.vodidiOrder, addOrderChangeDetail: refuse } };
  beforeAll(() => connectStandIn([table, independentOrders, organization, approvals], 'wangfang'));

  /** Begins a request for an order. The list has only one order for its customer. */
  const chooseOrder = async () => {
    const order = changes.find(({ subject, tabValue }) => subject === 'Product_Change' && tabValue === 'Already_Ratify')!;
    await press('新增');
    await press('客户名称 请选择');
    await tap(order.customerName!);
    await press('订单号 请选择');
    await tap(order.orderNo);
    return order;
  };
  const chooseProduct = async (product = '石匠 瓷砖切割刀', unitName = '把') => {
    const order = await chooseOrder();
    await press('商品信息 请选择');
    await tap(product);
    await screen.findByLabelText(`单位 ${unitName}`);
    return order;
  };

  test('an order that was only chosen is left at once, but none that was added is lost without a question', async () => {
    open(VodidiSaleOrderChange, { ...granted, subject: 'Product_Change' });
    for (const isChanged of [false, true]) {
      if (!isChanged) await chooseOrder();
      else {
        await chooseProduct();
        await type('单价', '35');
        await type('下单量', '12');
        await press('添加');
        await screen.findByLabelText('删除瓷砖切割刀');
      }
      await tap('返回');
      if (isChanged) await tap('确认');
      await waitFor(() => expect(screen.queryByText('返回')).toBeNull());
    }
  });

  test('an added product is there again when another order was chosen by mistake', async () => {
    open(VodidiSaleOrderChange, { ...granted, subject: 'Product_Change' });
    const { customerName, orderNo } = await chooseProduct();
    await type('单价', '35');
    await type('下单量', '12');
    await press('添加');
    await screen.findByLabelText('删除瓷砖切割刀');
    await press(`客户名称 ${customerName}`);
    await tap('锦绣家居', -1);
    await waitFor(() => expect(screen.queryByLabelText('删除瓷砖切割刀')).toBeNull());
    await press('订单号 请选择');
    await tap(/^XS/, -1);
    // Whoever leaves now would lose it.
    await tap('返回');
    await tap('取消', -1);
    await press('客户名称 锦绣家居');
    await tap(customerName!, -1);
    await press('订单号 请选择');
    await tap(orderNo, -1);
    await screen.findByLabelText('删除瓷砖切割刀');
    await tap('返回');
    await tap('确认');
    await waitFor(() => expect(screen.queryByText('返回')).toBeNull());
  });

  test('a refused request for products keeps what was entered, and one that was typed but not added counts, too', async () => {
    open(VodidiSaleOrderChange, { ...granted, subject: 'Product_Change' });
    await chooseProduct('云彩 内墙乳胶漆', '千克');
    fireEvent.changeText(screen.getByLabelText('单价'), '35');
    fireEvent.changeText(screen.getByLabelText('下单量'), '100');
    await tap('确定');
    await screen.findByText('订单正在变更中');
    await screen.findByLabelText('删除内墙乳胶漆');
    refusal.isRefusing = false;
    await tap('确定');
    await waitFor(() => expect(screen.queryByLabelText('删除内墙乳胶漆')).toBeNull());
    const [{ productList = [] } = {}] = changes;
    const [added] = productList.filter(({ operateStatus }) => operateStatus === 'ADD') as ChangeableLine[];
    expect(added).toMatchObject({ productName: '内墙乳胶漆', businessQuantity: 100 });
    // Production uses the packing of the order.
    expect(JSON.parse(added!.producePackageJson!)).toMatchObject([{ packageValue: 20, packingName: '桶' }]);
  });

  test.each([
    ['Quantity_Change', { sufChangeQuantity: '400' }],
    ['Price_Change', { sufChangePrice: '7.25' }],
  ] as const)('a request that is opened again asks for the same: %s', async (changeType, asked) => {
    const { orderNo, itemId, productId } = changes.find(
      ({ subject, tabValue }) => subject === 'Order_Change' && tabValue === 'Wait_Submit',
    )!;
    const made = request({ orderNo, itemId, productId, changeType, ...asked }, 'wangfang');
    open(VodidiSaleOrderChange, { ...granted, subject: 'Order_Change' });
    await tap('修改');
    await tap('确定');
    await screen.findByText('操作成功');
    expect(made).toMatchObject(asked);
  });

  test('a new value can be typed before it is said of what', async () => {
    open(VodidiSaleOrderChange, { ...granted, subject: 'Order_Change' });
    await press('新增');
    await type('变更为', '12');
    await press('变更类型 请选择');
    await tap('单价');
    await screen.findByLabelText('新单价');
    expect(screen.getByLabelText('新单价')).toHaveDisplayValue('12');
    await press(/^变更类型/);
    await tap('数量', -1);
    expect(await screen.findByLabelText('新数量')).toHaveDisplayValue('');
    await tap('返回');
  });

  test('whoever adds a day too early reads what comes first', async () => {
    open(VodidiSaleOrderChange, { ...granted, subject: 'Delivery_Change' });
    await press('新增');
    await press('添加');
    await screen.findByText('请选择客户名称');
    await press('客户名称 请选择');
    await tap(changes.find(({ customerName }) => customerName)!.customerName!);
    await press('添加');
    await screen.findByText('请选择订单号');
    await tap('返回');
  });

  test.each([
    ['a notice', { _sourceType: 'approval', auditState: 'Wait_Audit', type: 'Product_Change' }],
    // A work task doesn't name the subject.
    ['a work task', { _sourceType: 'workTasks', tabValue: 'Wait_Audit' }],
  ])('%s opens a request of its own subject, whose type of approval another one shares', async (_opener, named) => {
    const { businessNo: dispatchNo } = changes.find(({ subject, tabValue }) => subject === 'Product_Change' && tabValue === 'Wait_Audit')!;
    open(VodidiSaleOrderChangeDetail, { ...granted, ...named, dispatchNo, approvalType: 'Order_Info_Change_Approval' });
    await screen.findByText('变更');
    await screen.findByText('审批');
  });

  test.each(['Order_Change', 'Product_Change', 'Delivery_Change'] as const)(
    'a row of the approval centre still opens a request on which a colleague has decided meanwhile: %s',
    async (subject) => {
      const auth = authoritiesOf(menuTables, ['VodidiSaleOrderChange']);
      appStore.dispatch({ type: 'SET_AUTHORITIES', auth });
      const { authorityId: moduleId } = auth.find(({ authorityType }) => authorityType === 'MID_MENU')!;
      const decided = changes.find((change) => change.subject === subject && change.tabValue === 'Already_Ratify')!;
      const row = { moduleId, dispatchNo: decided.businessNo, approvalType: approvalTypes[subject], auditState: 'Wait_Audit' };
      const [, params] = await approvalTarget(row, 'VodidiDailyApprovalList');
      open(VodidiSaleOrderChangeDetail, params);
      await screen.findByText(decided.businessNo);
      expect(screen.queryByText('审批')).toBeNull();
    },
  );
});
