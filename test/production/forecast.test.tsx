import { textChoice } from '@/components/form/entries';
import { act, screen, waitFor } from '@testing-library/react-native';
import { account } from '@/api/account';
import { product } from '@/api/product';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import { packingChoices } from '@/orders/goods/packing';
import {
  conversionBody,
  conversionTerms,
  type ConversionValues,
  sumsOf,
  type WarehouseOffer,
} from '@/screens/vodidi/production/forecast/conversion';
import { addPart, checkQuantity, scheduledOf } from '@/screens/vodidi/production/forecast/forecastParts';
import { VodidiMrpForecastOrder, VodidiMrpForecastOrderDetail } from '@/screens/vodidi/production/forecast/forecastScreens';
import { forecasts } from '../../server/handlers/production/forecast';
import { independentOrders } from '../../server/handlers/saleProjects/independent';
import { ordering } from '../../server/handlers/ordering/entry';
import { forecasts as stored } from '../../server/world/production/forecast';
import { findGoods } from '../../server/world/goods';
import { applications, lineOf, placeOrder, setState } from '../../server/world/ordering/orders';
import { customers } from '../../server/world/partners';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([forecasts, independentOrders, ordering]));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test.each([
  [4, 'Quantity_Unit'],
  [3.5, 'Weight_Unit'],
])('ten products take %d of a part', (quantity, dosageUnitType) => {
  expect(scheduledOf({ unitProductUsage: 0.35, dosageUnitType }, '10')).toBe(quantity);
});

test('a part is taken once, and in whole products where these are counted', () => {
  const semiProduct = { label: '釉料', value: '1', unitProductUsage: undefined };
  const head = (quantity: string, unitType: string) => ({ product: { value: 7, unitType }, quantity: textChoice(quantity) });
  const parts = addPart([], { semiProduct }, head('1.5', 'Weight_Unit'));
  expect(parts).toEqual([expect.objectContaining({ semiProductId: '1', unitProductUsage: '', scheduleQuantity: 0 })]);
  expect(() => addPart(parts, { semiProduct: { value: '1' } }, head('1', 'Weight_Unit'))).toThrow('请勿重复添加');
  expect(() => checkQuantity(head('1.5', 'Quantity_Unit'))).toThrow('请输入正整数');
  expect(() => checkQuantity(head('0', 'Weight_Unit'))).toThrow('请输入数字(四位小数)');
});

const forecast = { id: '5', productId: '7', productName: '砖', number: 40, convertNumber: 15, unitType: 'Quantity_Unit' };
const boxes = packingChoices([{ packageValue: 10, smallUnitName: '片', bigUnitName: '箱', packingName: '箱' }]);
const offer: WarehouseOffer = {
  product: { productId: '7', baseUnitName: '片' },
  packings: boxes,
  chain: boxes,
  policies: [],
  makeUpPrice: 0.5,
};
const elsewhere = { value: '8101', warehouseType: 'DIFFERENT_WAREHOUSE' } as const;
const entered = (orderNum: string, price: string, more: ConversionValues = {}): ConversionValues => ({
  orderNum: textChoice(orderNum),
  price: textChoice(price),
  warehouse: elsewhere,
  ...more,
});

test('boxes count as what is in them, also for what they cost more elsewhere', () => {
  const inBoxes = { ...offer, unitName: '箱' };
  expect(sumsOf(forecast, entered('2', '1.5'), inBoxes, 2)).toEqual({ price: '¥30.00', makePrice: '¥10.00', total: 40 });
  expect(() => sumsOf(forecast, entered('3', '1.5'), inBoxes, 2)).toThrow(expect.objectContaining({ text: '下单量不能大于剩余数量' }));
});

test.each([
  ['orderNum', '下单量为0以上11位以下的正整数', '1.5', '1', 'Quantity_Unit'],
  ['orderNum', '下单量>0且最大保留4位小数的值', '123456789012', '1', 'Weight_Unit'],
  ['price', '单价格式不正确,请保留2位小数', '1', '1.234', 'Quantity_Unit'],
  ['price', '单价格式不正确,请保留2位小数', '1', '0.00', 'Quantity_Unit'],
])('%s is refused: %s', (row, fault, orderNum, price, unitType) => {
  const asked = () => sumsOf({ ...forecast, unitType }, entered(orderNum, price), offer, 2);
  expect(asked).toThrow(expect.objectContaining({ row, text: fault }));
});

test('the server is told the packings that count, and of open ones only that they are open', () => {
  const lineOf = (given: WarehouseOffer) => conversionBody(forecast, entered('2', '1.5'), given, {}).orderMerchandiseDTO[0]!;
  expect(lineOf({ ...offer, unitName: '箱' })).toMatchObject({ packageValueList: '10片/箱', packingUnitDTOList: [{ packageValue: 10 }] });
  expect(lineOf(offer)).toMatchObject({ packageValueList: '', packingUnitDTOList: [], orderQuantity: '2' });
  const loose = packingChoices([{ packingConfirm: 'Indefinite_Packing' }]);
  const line = lineOf({ ...offer, packings: loose, chain: loose });
  expect(line.packingConfirm).toBe('Indefinite_Packing');
  expect(line).not.toHaveProperty('packageJsonValue');
});

test('an order that is paid on delivery names whole days', () => {
  const onDelivery = (days: string) => conversionTerms({ payType: { value: 'GOODSPAYMONEY' }, days: textChoice(days) });
  for (const days of ['', '0', '1.5']) expect(() => onDelivery(days)).toThrow('货到付款天数必须为正整数');
  expect(onDelivery('30')).toEqual({ payTerm: '2', maxPayDayAfterReceipt: '30' });
});

test('whoever comes back from another customer finds the line that was begun, in its unit', async () => {
  const found = stored.find(({ convertNumber }) => convertNumber === 15)!;
  open(VodidiMrpForecastOrderDetail, { id: found.id, authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('转订单');
  for (const customer of ['北岸商行', '江湾酒店', '北岸商行']) {
    await press(/^客户名称/);
    await tap(customer);
    await screen.findByLabelText('下单量');
    if (customer !== '北岸商行' || screen.getByLabelText('下单量').props['value']) continue;
    await type('单价', '18');
    await type('下单量', '2');
    await press(/^单位/);
    await tap('箱');
    await screen.findByText('¥144.00');
  }
  await screen.findByText('¥144.00');
});

test('a forecast is ordered in two steps', async () => {
  const found = stored.find(({ convertNumber }) => convertNumber === 15)!;
  const before = applications.length;
  open(VodidiMrpForecastOrderDetail, { id: found.id, authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  for (const [customer, lastPrice, quantity, converted] of [
    ['北岸商行', 17.6, '8', 23],
    ['江湾酒店', 18.2, '17', 40],
  ] as const) {
    const { relationId: customerId } = customers.find(({ shortname }) => shortname === customer)!;
    const line = { ...lineOf(findGoods('7001')!, 10), unitPrice: lastPrice };
    setState(placeOrder({ customerId, orderMerchandiseDTO: [line] }, 'Sale', { createUser: 'wangfang' }), 'ACCEPT_ORDER_STATUS');
    await tap('转订单');
    await press(/^客户名称/);
    await tap(customer);
    await screen.findByDisplayValue(String(lastPrice));
    await waitFor(() => expect(screen.getByLabelText(/^包装规格/).props.accessibilityLabel).toContain('4片/箱'));
    await type('下单量', quantity);
    await tap('确定');
    await waitFor(() => expect(found.convertNumber).toBe(converted));
    await screen.findAllByText(`${converted}片`);
  }
  expect(found.status).toBe('CONVERTED');
  expect(applications.slice(0, applications.length - before).map(({ orderStatus }) => orderStatus)).toEqual(['Wait_Submit', 'Wait_Submit']);
});

test('who orders too much reads that, also when pressing at once', async () => {
  const found = stored.find(({ status }) => status === 'CONVERT_ORDER')!;
  open(VodidiMrpForecastOrderDetail, { id: found.id, authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('转订单');
  await press(/^客户名称/);
  await tap('北岸商行');
  await screen.findByLabelText('下单量');
  await type('单价', '18');
  await type('下单量', '99999');
  await tap('确定');
  await screen.findByText('下单量不能大于剩余数量');
  await tap('确定');
  await screen.findByText('请将选择数据填写完整');
});

test('an order that was refused shows what a colleague has left of the forecast', async () => {
  const found = stored.find(({ status }) => status === 'CONVERT_ORDER')!;
  const { number, convertNumber } = found;
  open(VodidiMrpForecastOrderDetail, { id: found.id, authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('转订单');
  await screen.findByText('剩余数量');
  found.convertNumber = Number(number) - 7;
  await act(async () => documentsChanged());
  await screen.findByText(`7${found.unitName!}`);
  found.convertNumber = convertNumber;
});

test('a part that was chosen stays while the quantity is corrected', async () => {
  open(VodidiMrpForecastOrder, { authorityId: 7, pointList: pointsOf(['查询', '新增']) });
  await press('新增');
  await press(/^产品信息/);
  await pick('抛光砖 600×600');
  await type('数量', '1.5');
  await press(/^通用件/);
  await pick('通用釉料');
  await tap('添加');
  await screen.findByText('请输入正整数');
  await type('数量', '10');
  await tap('添加');
  await screen.findByText('3.5千克');
  await tap('确定');
  await waitFor(() => expect(stored[0]).toMatchObject({ number: '10', items: [{ scheduleQuantity: 3.5 }] }));
});

test('a warehouse that did not answer is not said to lack anything, and can be asked again', async () => {
  const found = stored.find(({ status }) => status === 'CONVERT_ORDER')!;
  open(VodidiMrpForecastOrderDetail, { id: found.id, authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('转订单');
  jest.spyOn(account, 'downLimit').mockRejectedValueOnce('网络异常');
  await press(/^客户名称/);
  await tap('北岸商行');
  await screen.findByText('网络异常');
  jest.spyOn(product, 'getAutonomousOrderProduct').mockRejectedValueOnce('网络繁忙');
  await press(/^仓库/);
  await tap('本仓');
  await screen.findByText('网络繁忙');
  await tap('确定');
  await screen.findByText('“仓库”不能为空！');
});
