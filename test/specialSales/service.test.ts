import { screen } from '@testing-library/react-native';
import type { ServiceLine } from '@/api/records/specialSales/serviceOrders';
import { addService, type EnteredService, entryOf, pricedLines, totalOf } from '@/screens/vodidi/specialSales/service/serviceLines';
import { VodidiSaleServiceOrder } from '@/screens/vodidi/specialSales/service/serviceScreens';
import { serviceOrders } from '../../server/handlers/specialSales/service';
import { sharedMethods } from '../../server/handlers/sharedMethods';
import { closeKeyboard, connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const packing = { packageValue: 4, bigUnitName: '箱' };
const product = { value: '7', productId: '7', productCode: 'A', packageValueList: '4片/箱', packingUnitDTO: packing };
const enter = (price: string, orderNum: string, more = {}): EnteredService => ({
  product: { ...product, ...more },
  price: { value: price },
  orderNum: { value: orderNum },
});

test.each([
  ['12345678.123', '1', {}, '单价格式不正确'],
  ['1.12345', '1', {}, '单价格式不正确'],
  ['0', '1', {}, '单价格式不正确'],
  ['1', '1.5', {}, '业务量为0以上11位以下的正整数'],
  ['1', '0', { unitType: 'Weight_Unit' }, '业务量>0且最大保留4位小数的值'],
])('at %s yuan, %s of it is no line', (price, quantity, more, fault) =>
  expect(() => addService([], enter(price, quantity, more), false)).toThrow(fault),
);

test('a product joins its line at the new price, and names its packing only in an order that exists', () => {
  const [line] = addService([], enter('2', '3'), false);
  expect(entryOf([line!]).orderMerchandiseDTO).toEqual([
    {
      materialId: '7',
      materialCode: 'A',
      orderQuantity: 3,
      unitPrice: '2',
      businessDealPrice: 2,
      packageValueList: '4片/箱',
      packingUnitDTOList: [],
    },
  ]);
  const held = pricedLines({ orderMerchandiseDTO: [line!] });
  expect(addService(held, enter('2.5', '4'), false)).toMatchObject([{ id: '', orderQuantity: 7, unitPrice: '2.5' }]);
  expect(addService(held, enter('2', '3', { packageValueList: '' }), true)[1]).toMatchObject({ packingUnitDTOList: [packing] });
});

test('only an order that exists is sent with the ids of its lines', () => {
  const lines = pricedLines({ orderMerchandiseDTO: [{ id: '5' }, {}] });
  const ids = (hasIds: boolean) => entryOf(lines, {}, hasIds).orderMerchandiseDTO.map((line) => ('id' in line ? line.id : 'none'));
  expect([ids(true), ids(false)]).toEqual([
    ['5', ''],
    ['none', 'none'],
  ]);
});

test('what is taken off the order no longer counts, to the cent', () => {
  const lines: ServiceLine[] = [{ dealTotalPrice: 100.1 }, { dealTotalPrice: 200.2 }];
  expect(totalOf({ lines, total: 300.3 }, lines)).toBe(300.3);
  expect(totalOf({ lines, total: 300.3 }, lines.slice(1))).toBe(200.2);
});

test('a changed order that is priced already is not left without a question', async () => {
  connectStandIn([serviceOrders, sharedMethods]);
  open(VodidiSaleServiceOrder, { authorityId: 603, pointList: pointsOf(['查询', '修改']) });
  await tap('修改', 1);
  await type('瓷砖切割刀 数量', '7');
  closeKeyboard();
  await screen.findByText(/990\.00/);
  await press('返回', -1);
  await screen.findByText(/确认放弃吗/);
});
