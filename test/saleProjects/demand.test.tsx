import { fireEvent, screen } from '@testing-library/react-native';
import type { Demand } from '@/api/records/purchasing/demands';
import type { Quotation } from '@/api/records/saleProjects/quotations';
import type { SampleProduct } from '@/api/records/saleProjects/samples';
import { Toast } from '@/core/overlay/Toast';
import { VodidiSaleCustomer } from '@/screens/vodidi/saleProjects/customers/customerScreens';
import { VodidiSaleDemand, VodidiSaleDemandQuotation, VodidiSaleSampleApply } from '@/screens/vodidi/saleProjects/demand/demandScreens';
import { handlingBody, type HandlingForm } from '@/screens/vodidi/saleProjects/demand/handling';
import { type AgreedTerms, toTerms, valuesFor } from '@/screens/vodidi/saleProjects/kit/agreedTerms';
import {
  addSample,
  attributeId,
  enteredIn,
  sampleBody,
  type SampleLine,
  toSamples,
} from '@/screens/vodidi/saleProjects/demand/sampleLines';
import { ordering } from '../../server/handlers/ordering/entry';
import { organization } from '../../server/handlers/organization';
import { saleCustomers } from '../../server/handlers/saleProjects/customers';
import { independentOrders } from '../../server/handlers/saleProjects/independent';
import { saleProjects } from '../../server/handlers/saleProjects/project';
import { samples } from '../../server/handlers/saleProjects/samples';
import { saleDemands } from '../../server/handlers/saleProjects/demand';
import { vehicleSales } from '../../server/handlers/issuing/vehicleSale';
import { orders, setState } from '../../server/world/ordering/orders';
import { currentQuotations, orderQuotation } from '../../server/world/saleProjects/quotations';
import { samples as applications } from '../../server/world/saleProjects/samples';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

const tables = [independentOrders, saleProjects, saleDemands, saleCustomers, samples, vehicleSales, ordering, organization];
beforeEach(() => connectStandIn(tables));
afterEach(() => Toast.hide());

const demand: Demand = { approveNo: 'XQ1', orderDemandId: '1', relationId: '7', zezevaDemandConnection: 'connect' };
const product = { label: '切割刀', value: '9', productId: '9', productCode: 'GJ', unitType: 'Quantity_Unit' };
const enter = (schemeType: string, unitPrice?: string, quantity?: string, productInfo: HandlingForm['productInfo'] = product) => ({
  schemeType: { value: schemeType },
  productInfo,
  unitPrice: { value: unitPrice },
  quantity: { value: quantity },
});
const agreed = (payType: string, total: number): AgreedTerms => {
  const values = { payType: { value: payType }, days: { value: '30' } };
  return { values, total, terms: toTerms(values) };
};
const onDelivery = agreed('GOODSPAYMONEY', 0);

test.each<[string, HandlingForm, AgreedTerms | undefined, string]>([
  ['no terms', enter('Existing_Products', '5', '2'), undefined, '请选择付款条件'],
  ['instalments of another total', enter('Existing_Products', '5', '3'), agreed('PERIODPAYMONEY', 10), '请选择付款条件'],
  ['nothing to pay', enter('Existing_Products', '0.00', '2'), onDelivery, '请保留4位小数'],
  ['a leading zero', enter('Update_Products', '01', '2'), onDelivery, '请保留4位小数'],
  ['too fine a price', enter('Update_Products', '1.23456', '2'), onDelivery, '请保留4位小数'],
  ['part of a piece', enter('Existing_Products', '5', '1.5'), onDelivery, '数量大于0的正整数'],
  [
    'too fine a weight',
    enter('Existing_Products', '5', '1.23456', { ...product, unitType: 'Weight_Unit' }),
    onDelivery,
    '数量大于0，可保留4位小数',
  ],
])('a demand is not met with %s', (_case, values, terms, fault) =>
  expect(() => handlingBody(demand, { values, agreed: terms })).toThrow(fault),
);

test('a demand is met with a product on the agreed terms, or passed on without any', () => {
  expect(handlingBody(demand, { values: enter('Existing_Products', '12.3456', '2'), agreed: onDelivery })).toMatchObject({
    approveNo: 'XQ1',
    connectionFlag: 'connect',
    schemeType: 'Existing_Products',
    orderDemandMerchandiseDTO: { materialId: '9', materialCode: 'GJ', orderQuantity: '2', businessDealTotalPrice: 24.6912 },
    paymentTerms: { payTerm: 'CashOnDelivery', maxPayDayAfterReceipt: '30', firstPayTime: null, firstPayMoney: 0 },
  });
  const passedOn = handlingBody({ ...demand, zezevaDemandConnection: undefined }, { values: enter('Transfer_Quotation', '', '2') });
  expect(passedOn).toMatchObject({ connectionFlag: 'no_connect', paymentTerms: { payTerm: null, maxPayDayAfterReceipt: null } });
});

test.each(['', '07', '1.5', '-3'])('%j are no days after which goods are paid', (days) =>
  expect(() => toTerms({ payType: { value: 'GOODSPAYMONEY' }, days: { value: days } })).toThrow('时间请输入正整数'),
);

test('instalments keep their days and amounts for another total, and the last one is what is left', () => {
  const first = { dateFirst: { value: '2027-01-05' }, priceFirst: { value: '300' } };
  const values = { payType: { value: 'PERIODPAYMONEY' }, payCount: { value: 2 }, ...first, priceSecond: { value: '700.00' } };
  const plan = { values, total: 1000, terms: toTerms(values) };
  expect(valuesFor(plan, 1000)).toBe(values);
  expect(valuesFor(plan, 1200)).toMatchObject({ date1: first.dateFirst, price1: first.priceFirst, price2: '900.00' });
});

const paint: SampleProduct = { productId: '3', productName: '乳胶漆', stardName: '哑光', pic1: 'paint.png', unitType: 'Weight_Unit' };
const add = (lines: SampleLine[], sample: SampleProduct, quantity: string) =>
  addSample(lines, { product: sample, orderNum: { value: quantity } });

test('a sample stands in one line, and counts in whole pieces unless it is measured', () => {
  expect(add(add([], paint, '2.5'), paint, '3')).toMatchObject([{ productId: '3', quantity: 5.5 }]);
  expect(() => add([], paint, '0.00001')).toThrow('业务量>0且最大保留4位小数的值');
  expect(() => add([], { productId: '4' }, '2.5')).toThrow('业务量为0以上11位以下的正整数');
  expect(() => sampleBody({ lines: [] })).toThrow('请添加商品后提交');
  expect(() => sampleBody({ lines: [{ productId: '4', quantity: 0 }] })).toThrow('业务量为0以上11位以下的正整数');
});

test.each<[string, SampleProduct['packingUnitDTO'], string, string]>([
  ['buckets', { packageValue: 20, packingName: '桶' }, '桶', '40'],
  ['buckets that hold as much as fits', { packageValue: 20, packingName: '桶', packingConfirm: 'Indefinite_Packing' }, '千克', '2'],
  ['buckets of unknown size', { packingName: '桶' }, '千克', '2'],
])('a line counts in kilograms what was entered in %s', (_case, packingUnitDTO, unitName, quantity) => {
  const packed = { ...paint, baseUnitName: '千克', packingUnitDTO };
  expect(enteredIn(packed)).toBe(unitName);
  expect(add([], packed, '2')).toMatchObject([{ quantity, baseUnitName: '千克' }]);
});

test('an application that is changed keeps what its products look like', () => {
  const { items } = sampleBody({ lines: add([], paint, '2') });
  expect(items).toMatchObject([{ startName: '哑光', productImg: 'paint.png' }]);
  const { start_id: stardId, startName: stardName, productImg: pic1, ...item } = items[0]!;
  const asProduct = [{ ...item, stardId, stardName, pic1 }];
  for (const stored of [items, asProduct]) expect(sampleBody(toSamples({ id: '1', companyId: '5', items: stored })).items).toEqual(items);
});

test('products that differ in one attribute are told apart', () => {
  const tile = { colorId: '2024000000000001', baseUnitId: 'u1', brandId: 'b', modelId: 'm', stardId: 's' };
  expect(attributeId(tile)).toBe('000000000001-u1-u1-b-m-s-');
  expect(attributeId({ ...tile, baseUnitId: undefined, smallestUnitId: 'u2', packingUnitDTO: { packingInfoId: 'p' } })).toBe(
    '000000000001-u2-p-b-m-s-',
  );
});

const points = ['查询', '新增', '修改', '删除', '提交', '审批', '转订单'];
const opened = { authorityId: 7, pointList: pointsOf(points) };
const fill = (entries: Record<string, string>): void =>
  Object.entries(entries).forEach(([label, text]) => fireEvent.changeText(screen.getAllByLabelText(label).at(-1)!, text));

test('a new company has a demand', async () => {
  open(VodidiSaleCustomer, opened);
  await press('新增');
  await press(/^公司名称/);
  await tap('常州锐进机电有限公司');
  // The known data of the company are filled in.
  await screen.findByDisplayValue('13800004801');
  await tap('确定');
  await screen.findByText('操作成功');
  screen.unmount();

  open(VodidiSaleDemand, opened);
  await press('新增');
  await press(/^客户名称/);
  await tap('常州锐进机电有限公司');
  await press(/^品名/);
  await tap('工具');
  fill({ 规格型号性能说明: '充电式', 客户价格分析: '每台300元' });
  await tap('确定');
  await screen.findByText('共有3条业务信息');
});

test('a company that the platform does not know gets nothing of one that was chosen before', async () => {
  open(VodidiSaleCustomer, opened);
  await press('新增');
  await press(/^公司名称/);
  await tap('嘉兴远帆家居有限公司');
  await screen.findByDisplayValue('13800004802');
  await press(/^公司名称/);
  fireEvent.changeText(screen.getByPlaceholderText('搜索'), '泰州新客有限公司');
  await tap('使用输入的内容');
  await screen.findByText('泰州新客有限公司');
  expect(screen.queryByDisplayValue('13800004802')).toBeNull();
});

test('a price that was typed is not replaced by the last one, when that comes late', async () => {
  const answers: ((price: number) => void)[] = [];
  const late = { vodidiOrder: { getDemandLastPrice: () => new Promise<number>((answer) => answers.push(answer)) } };
  connectStandIn([independentOrders, late, ...tables]);
  open(VodidiSaleDemand, opened);
  await tap('待处理');
  await tap('需求处理');
  await press(/^处理方案/);
  await tap('现有商品');
  await press(/^商品信息/);
  await tap('石匠 瓷砖切割刀');
  fill({ 单价: '33' });
  answers[0]!(36);
  await press(/^商品信息/);
  await tap('石匠 滚筒刷');
  await screen.findByText('该商品没有维护BOM，请联系技术部');
  await screen.findByLabelText('商品信息 请选择');
  expect(screen.getByLabelText('单价').props['value']).toBe('33');
});

test('terms of payment come back with the scheme for which they were agreed on', async () => {
  const choose = async (scheme: string): Promise<void> => {
    await press(/^处理方案/);
    await tap(scheme, -1);
  };
  open(VodidiSaleDemand, opened);
  await tap('待处理');
  await tap('需求处理');
  await choose('现有商品');
  await press(/^付款条件/);
  await press(/^付款条件/, -1);
  await tap('有款下单', -1);
  await tap('确定', -1);
  await screen.findByLabelText('付款条件 有款下单');
  await choose('升级商品');
  await screen.findByLabelText('付款条件 请选择');
  await choose('现有商品');
  await screen.findByLabelText('付款条件 有款下单');
});

test('measured goods are offered in parts of their unit', async () => {
  open(VodidiSaleDemandQuotation, opened);
  await tap('待报价');
  const [quoted] = saleDemands.vodidiOrder.saleOrderDemandPricePage({ workflowFlag: 'Cost_Accounting' }).itemList as Quotation[];
  Object.assign(quoted!, { materialId: '7003', orderQuantity: '12.5' });
  await tap('报价', 0);
  await screen.findAllByLabelText('单价');
  fill({ 单价: '12.2', 数量: '12.5' });
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(quoted).toMatchObject({ state: 'Approval_Wait', orderQuantity: '12.5' });
  screen.unmount();
});

test('an approved quotation becomes an order at the quoted price', async () => {
  open(VodidiSaleDemandQuotation, opened);
  await tap('已报价');
  const quoted = saleDemands.vodidiOrder.saleOrderDemandPricePage({ workflowFlag: 'HAS_QUOTED_PRICE' }).itemList as Quotation[];
  await tap('转订单');
  await tap('确认');
  await screen.findByText('操作成功');
  expect(orders[0]).toMatchObject({
    orderType: 'Sale',
    customerName: quoted[0]!.purchaseEnterpriseName,
    orderMerchandiseDTO: [{ materialId: quoted[0]!.materialId, unitPrice: Number(quoted[0]!.unitPrice) }],
  });
});

test('a sample counts that was typed and not added yet', async () => {
  open(VodidiSaleSampleApply, opened);
  await press('新增');
  await press(/^客户名称/);
  await tap('春晖装饰');
  await press(/^样品名称/);
  await tap('石匠 瓷砖切割刀');
  fill({ 数量: '3' });
  fill({ 备注: '展厅用' });
  // Earlier dialogs may still be open, so the last button is pressed.
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(applications[0]).toMatchObject({ shortName: '春晖装饰', comments: '展厅用', items: [{ quantity: '3' }] });
});

test('an offer is open again once its order is cancelled', () => {
  const offer = currentQuotations().find(({ state }) => state === 'HAS_QUOTED_PRICE')!;
  orderQuotation(offer.orderPriceNo, 'wangfang');
  expect(offer.state).toBe('Transfer_Order');
  setState(orders[0]!, 'INVALID_ORDER_STATUS');
  currentQuotations();
  expect(offer).toMatchObject({ state: 'HAS_QUOTED_PRICE', orderNo: undefined });
});
