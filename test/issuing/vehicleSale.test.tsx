import { fireEvent, screen } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { addLine, billBody, billFault, type BillLine, type EnteredProduct, toBill } from '@/screens/vodidi/issuing/vehicleSale/bill';
import { payment, returned, saleOrder } from '@/screens/vodidi/issuing/vehicleSale/saleOperations';
import { VodidiStorageVehicleSale } from '@/screens/vodidi/issuing/vehicleSale/screens';
import { vehicleSales } from '../../server/handlers/issuing/vehicleSale';
import { ordering } from '../../server/handlers/ordering/entry';
import { organization } from '../../server/handlers/organization';
import { orders } from '../../server/world/ordering/orders';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

beforeAll(() => connectStandIn([vehicleSales, ordering, organization]));
afterEach(() => Toast.hide());

const tiles = { label: '抛光砖', value: '1', productId: '1', stock: 10, minPrice: 9.5, unitName: '片' };
const enter = (orderNum: string, price = '10', product: EnteredProduct['product'] = tiles): EnteredProduct => ({
  product,
  orderNum: { value: orderNum },
  price: { value: price },
});

test.each<[string, EnteredProduct, object, string]>([
  ['part of a piece', enter('1.5'), {}, '业务量为0以上11位以下的正整数'],
  ['too fine a weight', enter('1.23456', '10', { ...tiles, unitType: 'Weight_Unit' }), {}, '业务量>0且最大保留4位小数的值'],
  ['no price', enter('1', '0'), {}, '请填写大于0的单价'],
  ['too low a price', enter('1', '9.49'), {}, '单价不能低于最低售价:9.5元'],
  ['less than the warehouse sells at once', enter('4'), { stock: 5 }, '业务量不能小于库存量:5片'],
  ['more than there is', enter('11'), {}, '销售量不能超出库存量:10'],
])('a bill does not take %s', (_case, entered, warehouse, fault) => expect(() => addLine([], entered, warehouse)).toThrow(fault));

test('a product stands in one line at its latest price, and is not sold beyond the stock', () => {
  const { lines } = addLine(addLine([], enter('4')).lines, enter('6', '11'));
  expect(lines).toEqual([{ ...tiles, quantity: 10, unitPrice: 11 }]);
  expect(addLine(lines, enter('1', '12'))).toEqual({
    lines: [{ ...tiles, quantity: 10, unitPrice: 12 }],
    fault: '销售量不能超出库存量:10',
  });
});

test.each<[string, Partial<BillLine>[], string | undefined]>([
  ['nothing', [], '请添加商品后提交'],
  ['an emptied quantity', [{ quantity: 0 }], '业务量为0以上11位以下的正整数'],
  ['too much in a later line', [{}, { label: '切割刀', quantity: 11 }], '切割刀销售量不能超出库存量:10'],
  ['all that there is', [{ quantity: 10 }], undefined],
])('a bill with %s is handed in or refused', (_case, lines, fault) =>
  expect(billFault({ parties: {}, lines: lines.map((line) => ({ ...tiles, quantity: 1, unitPrice: 10, ...line })) })).toBe(fault),
);

const sold = { productId: '1', productCode: 'CZ', quantity: 4, unitPrice: 10, vehicleWarehouseId: '82', vehicleWarehouseName: '一号车' };
const sale = { businessNo: 'CX1', relationId: '7', orderPrice: 40, vehicleWarehouseSellDetailDTOS: [sold, { ...sold, productId: '2' }] };

test.each([
  [40, 0, '40', undefined],
  [40, undefined, '40.01', '收款金额不能大于订单总金额:40元'],
  [39.9965, 0, '40', undefined],
  [40.0045, 0, '40.01', '收款金额不能大于订单总金额:40元'],
  [undefined, 0, '40', undefined],
  [147.6, 47.8, '99.8', undefined],
  [147.6, 47.8, '99.81', '收款金额不能大于未收金额:99.8元'],
])('of a bill of %s yuan, of which %s were paid, %s can be paid, or not', (orderPrice, amountReceived, money, fault) => {
  const pay = () =>
    payment(
      { ...sale, orderPrice, amountReceived },
      { account: { serviceId: '9', receiptType: 'CASH', accountName: '现金' }, money: { value: money } },
    );
  if (fault) expect(pay).toThrow(fault);
  else
    expect(pay()).toEqual({ businessNo: 'CX1', amountReceived: money, recType: 'CASH', accountNumberId: '9', accountNumberName: '现金' });
});

test('the chosen product comes back, up to what was sold of it', () => {
  const bring = (returnNum: string) => returned(sale, { product: { value: '2' }, returnNum: { value: returnNum } });
  expect(bring('4')).toEqual({ businessNo: 'CX1', productId: '2', quantity: '4' });
  expect(() => bring('5')).toThrow('退回量不能大于销售量:4');
  expect(() => bring('0')).toThrow('退回量为正整数');
});

test('what was agreed on a bill stays when it is changed, although the product has another tax rate and unit by now', () => {
  const agreed = { taxRate: 13, unitId: '5', unitName: '把', unitType: 'Quantity_Unit' };
  const today = { taxRate: 9, baseUnitId: '6', baseUnitName: '盒', unitType: 'Weight_Unit' };
  const held = { ...today, productId: '1', value: '1', label: '切割刀', stock: 3 };
  const bill = toBill({ vehicleWarehouseSellDetailDTOS: [{ ...sold, ...agreed }] }, [held]);
  expect(billBody(bill).vehicleWarehouseSellDetailDTOS).toMatchObject([{ ...agreed, quantity: 4, unitPrice: 10, finalTotalTax: 52 }]);
  expect(billFault(bill)).toBe('切割刀销售量不能超出库存量:3');
});

test('a bill names the unit in which quantity and price are meant', () => {
  const bucket = { packageValue: 20, packingName: '桶' };
  const paint = { label: '乳胶漆', value: '3', baseUnitId: '5', baseUnitName: '千克', quantity: 2, unitPrice: 250 };
  const packed = [{ ...bucket, bigUnitId: '8' }, bucket].map((packingUnitDTO) => ({ ...paint, packingUnitDTO }));
  const { vehicleWarehouseSellDetailDTOS: sent } = billBody({ parties: {}, lines: [paint, ...packed] });
  expect(sent).toMatchObject([
    { unitId: '5', unitName: '千克', quantity: 2 },
    { unitId: '8', unitName: '桶', quantity: 2 },
    { unitId: '', unitName: '桶', quantity: 2 },
  ]);
});

test('an order takes the warehouse from each line, and a page of its own where none is known', () => {
  expect(saleOrder(sale, 1573)).toMatchObject({
    customerId: '7',
    salePageId: 1573,
    orderMerchandiseDTO: [{ materialId: '1', orderQuantity: 4, warehouseId: '82', warehouseName: '一号车' }, { materialId: '2' }],
  });
});

test('who is not known yet is entered on the way, and the bill becomes an order', async () => {
  const pointList = pointsOf(['查询', '新增', '修改']);
  open(VodidiStorageVehicleSale, { authorityId: 7, pointList });
  const fill = (entries: Record<string, string>): void =>
    Object.entries(entries).forEach(([label, text]) => fireEvent.changeText(screen.getAllByLabelText(label).at(-1)!, text));
  await press('新增');
  await press(/^客户名称/);
  await screen.findByText('春晖装饰');
  await press('新增', -1);
  await press(/^所在地区/);
  for (const region of ['江苏省', '苏州市', '昆山市']) await tap(region);
  fill({ 客户名称: '银河路小超市', 联系人: '老周', 联系电话: '123', 详细地址: '银河路8号' });
  await tap('确定', -1);
  await screen.findByText('请输入正确的电话格式');
  fill({ 联系电话: '13812345678' });
  await tap('确定', -1);
  await tap('银河路小超市');

  await press(/^车辆仓库/);
  await tap('二号销售车');
  await press(/^商品信息/);
  await tap('石匠 滚筒刷');
  fill({ 销售量: '12', 单价: '18' });
  // Another vehicle by mistake, and back: the product is still there.
  for (const vehicle of ['一号销售车', '二号销售车']) {
    await press(/^车辆仓库/);
    await tap(vehicle);
  }
  // The entered line counts although 添加 was not pressed.
  await tap('确定');
  await screen.findByText('操作成功');
  await tap('提交');
  await tap('确认');
  await screen.findByText('共有2条业务信息');
  expect(orders[0]).toMatchObject({
    orderType: 'Sale',
    customerName: '银河路小超市',
    payTerm: 'CashOnDelivery',
    orderMerchandiseDTO: [{ materialId: '7005', businessQuantity: 12, unitPrice: 18 }],
  });
});

test('a product that turns out to be sold out does not keep a bill from being handed in', async () => {
  const pointList = pointsOf(['查询', '修改']);
  open(VodidiStorageVehicleSale, { authorityId: 7, pointList });
  await screen.findAllByText('修改');
  await tap('修改');
  await press(/^商品信息/);
  await tap('禾砖 仿古砖 800×800');
  await tap('确定');
  await screen.findByText('操作成功');
});
