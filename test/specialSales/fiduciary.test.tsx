import { screen, waitFor } from '@testing-library/react-native';
import type { ClassAttributeValues } from '@/api/records/specialSales/madeGoods';
import { Layer } from '@/core/overlay/Layer';
import type { Order, OrderEntry } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Toast } from '@/core/overlay/Toast';
import type { Page } from '@/documents/operation';
import { FiduciaryDraft } from '@/screens/vodidi/specialSales/fiduciary/FiduciaryDraft';
import { approve, cancel, submit } from '@/screens/vodidi/specialSales/fiduciary/fiduciaryOperations';
import { VodidiSaleFiduciary } from '@/screens/vodidi/specialSales/fiduciary/fiduciaryScreens';
import { fiduciarySide } from '@/screens/vodidi/specialSales/fiduciary/fiduciarySide';
import { VodidiPurchaseSubcontract } from '@/screens/vodidi/purchasing/subcontract/subcontractScreens';
import { subcontractSide } from '@/screens/vodidi/purchasing/subcontract/subcontractSide';
import { progressOf, withProgress } from '@/screens/vodidi/specialSales/kit/productionProgress';
import { VodidiSaleOpenCustom } from '@/screens/vodidi/specialSales/openCustom/openCustomScreens';
import { offerOf } from '@/screens/vodidi/specialSales/kit/madeGoods';
import { ordering } from '../../server/handlers/ordering/entry';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { independentOrders } from '../../server/handlers/saleProjects/independent';
import { fiduciaryOrders } from '../../server/handlers/specialSales/fiduciary';
import { madeGoods } from '../../server/handlers/specialSales/madeGoods';
import { openCustomOrders } from '../../server/handlers/specialSales/openCustom';
import { customOrders } from '../../server/handlers/specialSales/personalized';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { saleProjects } from '../../server/handlers/saleProjects/project';
import { sharedMethods } from '../../server/handlers/sharedMethods';
import { specialOrders } from '../../server/world/ordering/orders';
import { changeSubcontract, subcontract } from '../../server/world/purchasing/subcontract';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const names = ['查询', '新增', '修改', '提交'];
const page = { authorityId: 603, pointList: pointsOf(names) };

beforeAll(() =>
  connectStandIn([fiduciaryOrders, customOrders, openCustomOrders, madeGoods, saleProjects, sharedMethods, orderOperations], 'wangfang'),
);
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const choose = async (row: RegExp, name: string): Promise<void> => {
  await press(row, -1);
  await pick(name);
};

test('goods are described by the attributes of their class, and another class or customer begins anew', async () => {
  open(VodidiSaleFiduciary, { ...page, subject: 'processOrderBeEntrusted' });
  await press('新增');
  await choose(/^客户名称/, '北岸商行');
  await choose(/^产品类别/, '瓷砖');
  await screen.findByLabelText('倒角方式');
  await type('倒角方式', '圆角');
  // In this company, 厂牌 is the name for brands.
  await press(/^厂牌/);
  await tap('来图定制', -1);
  await type('单价', '100.1');
  await type('业务量', '3');

  await choose(/^产品类别/, '工具');
  await waitFor(() => expect(screen.queryByLabelText('倒角方式')).toBeNull());
  // The price and quantity of the tiles are not kept for tools.
  for (const row of ['单价', '业务量']) expect(screen.getByLabelText(row)).toHaveProp('value', '');

  // Tools were a mistake. The values for the tiles are filled in again.
  await choose(/^产品类别/, '瓷砖');
  await screen.findByLabelText('倒角方式');
  for (const [row, text] of Object.entries({ 倒角方式: '圆角', 单价: '100.1', 业务量: '3' }))
    expect(screen.getByLabelText(row)).toHaveProp('value', text);
  await type('背面刻字', '江湾');
  const before = specialOrders.length;
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(specialOrders).toHaveLength(before + 1);
  expect(specialOrders[0]).toMatchObject({ customOrderType: 'FromByProcess', orderDealTotalPrice: 300.3 });
  expect(specialOrders[0]!.orderMerchandiseDTO[0]).toMatchObject({
    className: '瓷砖',
    customFeatureList: [
      { featureName: '倒角方式', attrValueName: '圆角' },
      { featureName: '背面刻字', attrValueName: '江湾' },
    ],
  });
  screen.unmount();
});

test('a change keeps what was agreed of goods, also where their class offers it no more, and the other lines of the order', async () => {
  const order = specialOrders.find(({ orderMerchandiseDTO: [line, other] }) => line?.['customFeatureList']?.length > 2 && other)!;
  open(VodidiSaleOpenCustom, page);
  await tap('修改', 0);
  await screen.findByDisplayValue('圆边');
  // Another class was a mistake.
  await choose(/^产品类别/, '涂料');
  await choose(/^产品类别/, '瓷砖');
  await screen.findByDisplayValue('圆边');
  await type('倒角方式', '直边');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  const customFeatureList = [
    { featureName: '倒角方式', attrValueName: '直边' },
    { featureName: '背面刻字', attrValueName: '' },
    { featureName: '包装要求', attrValueName: '木架' },
  ];
  expect(order.orderMerchandiseDTO).toMatchObject([{ customFeatureList }, { className: '涂料', colorName: '定制色', unitPrice: 15.6 }]);
  screen.unmount();
});

test('attributes are found by their ids; without an answer nothing can be chosen', () => {
  const titles = [
    { name: '品牌', value: '1' },
    { name: '其他', value: '9' },
  ];
  const values: ClassAttributeValues[] = [
    { attrId: '1', attrs: [{ attrValueId: '11', attrName: '禾砖' }] },
    { attrId: '2', attrs: [{ attrValueId: '21', attrName: '抛光' }] },
    { attrId: '9', featureName: '倒角' },
    { attrId: '9', featureName: '刻字' },
  ];
  const offer = offerOf(titles, values, { choices: {}, features: ['封边'] });
  expect(offer.choices).toMatchObject({ brand: [{ label: '禾砖', value: '11' }], stard: [] });
  expect(offer.features).toEqual(['倒角', '刻字']);
  expect(offerOf(titles, [], offer)).toEqual({ choices: {}, features: ['倒角', '刻字'] });
});

test.each([
  [{ price: '12.34567' }, '单价格式不正确'],
  [{ price: '123456789.12' }, '单价格式不正确'],
  [{ hasPackings: true }, '包装规格不能为空'],
  [{ quantity: '1.5' }, '业务量为0以上11位以下的正整数'],
  [{ quantity: '1.5', product: { unitType: 'Weight_Unit', lowVolume: 50 } }, undefined],
  [{ quantity: '1.23456', product: { unitType: 'Weight_Unit' } }, '业务量>0且最大保留4位小数的值'],
])('a line with %j: %s', (entered, fault) => {
  const draft = new FiduciaryDraft(fiduciarySide((params) => params));
  const line = { product: {}, price: '12.3456', quantity: '2', packings: [], hasPackings: false, ...entered };
  expect(draft.validateDialog(line)).toBe('请设置付款条件!');
  draft.paymentKind = { codeListId: '2' };
  expect(draft.validateDialog(line)).toBe(fault);
});

test('work for another fee is a line of its own, also by a connected supplier', async () => {
  const price = async ({ orderMerchandiseDTO }: OrderEntry): Promise<Order> => ({ orderMerchandiseDTO });
  const draft = new FiduciaryDraft({ ...subcontractSide((params) => params), price });
  Object.assign(draft, { partner: { companyId: '1', connectionFlag: 'connect' }, paymentKind: { codeListId: '2' } });
  const product = { productId: '7', purchaseBomId: 'b7' };
  for (const [fee, quantity] of [
    ['2', '3'],
    ['2.0', '1'],
    ['4', '5'],
  ] as const)
    await draft.addLine({ product, price: fee, quantity, packings: [], hasPackings: false });
  const common = { materialId: '7', purchaseBomId: 'b7' };
  expect(draft.mainRows).toMatchObject([
    { ...common, orderQuantity: 4, unitPrice: 2 },
    { ...common, orderQuantity: 5, unitPrice: 4 },
  ]);
});

test('work keeps the fee that was agreed on when its order is changed', () => {
  const line = { materialId: '7001', orderQuantity: 40, unitPrice: 2.4, warehouseType: 'LOCAL_WAREHOUSE' };
  const body = { customerId: '3001', orderMerchandiseDTO: [line], paymentTerms: { payTerm: 'CashShip' } };
  const order = subcontract(body, 'wangfang');
  changeSubcontract({ ...body, orderNo: order.orderNo, orderMerchandiseDTO: [{ ...line, orderQuantity: 50 }] });
  expect(order).toMatchObject({ orderDealTotalPrice: 120, payTerm: 'CashShip' });
});

test('a line is cancelled with its first gift, instalments are approved as a whole, and nothing goes on before its payment is settled', () => {
  const order = {
    orderNo: 'XS1',
    orderMerchandiseDTO: [
      { id: '1', itemId: '5', orderMerchandiseDTOList: [{ id: '2' }, { id: '3' }] },
      { id: '4', itemId: '6' },
    ],
  };
  const request = jest.fn();
  const shown = { pageId: 7 } as Page;
  cancel(request).send?.(order, undefined, shown);
  expect(request).toHaveBeenCalledWith(['1', '2', '4']);
  const listed = (payTerm: string, more: Order = {}) =>
    approve(true).send?.({ ...order, payTerm, ...more }, { result: 'Already_Ratify', remark: '' }, shown).body;
  expect(listed('Installment')).toMatchObject({ orderDTOList: [{ orderNo: 'XS1' }] });
  expect(listed('Installment')).not.toMatchObject({ orderDTOList: [{ orderMerchandiseDTO: expect.anything() }] });
  const payDetailList = [50, 90].map((payMoney, payNumber) => ({ payNumber, payTime: '2027-01-05', payMoney }));
  const changed = () => listed('Installment', { paymentTerms: { payDetailList }, orderDealTotalPrice: 280 });
  expect(changed).toThrow('分期付款总金额不等于出售金额');
  expect(() => submit.send?.({ ...order, payTerm: 'UnKnown' }, undefined, shown)).toThrow('未设置付款条件');
  expect(listed('CashPay')).toMatchObject({ orderDTOList: [{ orderNo: 'XS1', orderMerchandiseDTO: [{ itemId: '5' }, { itemId: '6' }] }] });
});

test('production is shown for the lines of which it is known', () => {
  const order = { orderNo: 'XS1', orderMerchandiseDTO: [{ itemId: '5', businessQuantity: 8, unitName: '片' }, { itemId: '6' }] };
  expect(withProgress(order, [{ purchaseNo: 'XS2', items: [{ itemId: '5', quantity: 2 }] }])).toBe(order);
  const [line, other] = withProgress(order, [{ purchaseNo: 'XS1', items: [{ itemId: '5', quantity: 2 }] }]).orderMerchandiseDTO!;
  expect(progressOf(line!)).toEqual({ percent: '25.00', marks: ['0片', '4片', '8片'] });
  expect(other).not.toHaveProperty('quantity');
  expect(progressOf({})).toEqual({ percent: '0.00', marks: ['0', '0', '0'] });
});

test.each([
  ['saleOrderProcessUpdate', VodidiSaleFiduciary, 0],
  ['orderProcessUpdate', VodidiPurchaseSubcontract, 1],
] as const)('%s says how the company is connected, also where its order leaves that out', async (method, Screen, place) => {
  connectStandIn([fiduciaryOrders, purchasing, ordering, independentOrders, customOrders, sharedMethods, orderOperations], 'wangfang');
  const sent = jest.spyOn(vodidiOrder as any, method);
  for (const order of specialOrders) delete order['zezevaFlag'];
  open(Screen, page);
  await tap('修改', place);
  await screen.findByText('单位加工费');
  await tap(place ? '提交' : '确定', -1);
  await waitFor(() => expect(sent.mock.lastCall?.[0]).toMatchObject({ zezevaFlag: false }));
  screen.unmount();
});
