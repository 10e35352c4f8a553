import { screen, waitFor } from '@testing-library/react-native';
import { textChoice } from '@/components/form/entries';
import { orderStatus as sides } from '@/screens/vodidi/specialSales/orderStatus/orderStatus';
import { moneyOf, restockBody, type RestockForm } from '@/screens/vodidi/specialSales/restock/restockEntry';
import { madeOrderEntry } from '@/screens/vodidi/specialSales/kit/madeGoods';
import { VodidiSaleOrderStatus } from '@/screens/vodidi/specialSales/orderStatus/orderStatusScreens';
import { VodidiPurchaseOrderStatus } from '@/screens/vodidi/purchasing/orderStatusScreens';
import type { Operation, Page } from '@/documents/operation';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { orderStatus } from '../../server/handlers/specialSales/orderStatus';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

test.each([
  ['SaleOrderStatus', { waitMadeQuantity: 0, inStockQuantity: 0 }, true],
  ['SaleOrderStatus', { waitMadeQuantity: null, inStockQuantity: 5 }, false],
  ['PurchaseOrderStatus', { inStockQuantity: 5 }, true],
] as const)('%s with %j can be ended: %s', (side, row, isAllowed) => {
  const [open, ended] = sides(side).tabs;
  const [end] = open!.operations as Operation<object>[];
  expect(end!.allows!(row, {} as Page)).toBe(isAllowed);
  expect(ended!.operations).toEqual([]);
});

const entered = (price: string, quantity: string): RestockForm => ({
  supplierName: { companyId: '1', relationId: '2', companyName: '青禾', connectionFlag: 'connect', zezevaFlag: false },
  warehouseName: { value: [{ value: '8001', warehouseId: '8001' }, { value: '800101' }, { value: '80010101', label: '01架' }] },
  price: { value: price },
  businessQuantity: { value: quantity },
});

test.each([
  ['12.345', 2, '3', undefined, '单价格式不正确,请保留2位小数'],
  ['0', 2, '3', undefined, '单价格式不正确,请保留2位小数'],
  ['1234567890.5', 2, '3', undefined, '单价格式不正确,请保留2位小数'],
  ['12.345', 4, '2.5', undefined, '下单量为0以上11位以下的正整数'],
  ['12.345', 4, '2.55555', 'Weight_Unit', '下单量>0且最大保留4位小数的值'],
])('a price of %s with %i decimals for %s %s is refused', (price, decimals, quantity, unitType, fault) =>
  expect(() => restockBody({ unitType }, entered(price, quantity), decimals)).toThrow(fault),
);

test('restocked goods go to a location, and their warehouse is named beside it', () => {
  expect(restockBody({ id: '9', unitType: 'Weight_Unit' }, entered('100.1', '2.5'), 2)).toMatchObject({
    ids: ['9'],
    dealPrice: '100.1',
    businessQuantity: '2.5',
    supplierId: '2',
    supplierEnterpriseId: '1',
    warehouseId: '80010101',
    warehouseName: '01架',
    warehouseTopId: '8001',
  });
  expect(moneyOf(entered('100.1', '3'))).toBe('300.3');
  expect(moneyOf(entered('', '3'))).toBe('');
});

test('new goods are ordered in whole pieces, until their unit says otherwise', () => {
  const order = (unitType?: string) => madeOrderEntry({ price: { value: '10' }, number: { value: '2.5' }, line: { unitType } });
  expect(() => order()).toThrow('业务量为0以上11位以下的正整数');
  expect(order('Weight_Unit').orderMerchandiseDTO).toMatchObject([{ businessQuantity: '2.5' }]);
});

test('goods keep the size in which they are made until another one is chosen', () => {
  const line = { customBaseSize: '3000×600', sizeType: 'LENGTH_WIDTH', customDriftSizeTwo: '3200*600' };
  const changed = (size: string) =>
    madeOrderEntry({ size: textChoice(size), price: { value: '10' }, number: { value: '2' }, line }).orderMerchandiseDTO[0];
  expect(changed('3000×600')).toMatchObject(line);
  expect(changed('2400×600')).not.toHaveProperty('customDriftSizeTwo');
});

test('whoever ends a purchase reads how much has not come in', async () => {
  connectStandIn([orderStatus, orderOperations]);
  open(VodidiPurchaseOrderStatus, { authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('结案');
  await screen.findByText(/^您确定结案吗\? 未入库量：[1-9]/);
  await tap('取消');
});

test('a change of tabs ends the search for lines of orders', async () => {
  connectStandIn([orderStatus, orderOperations]);
  open(VodidiSaleOrderStatus, { authorityId: 7, pointList: pointsOf(['查询']) });
  // The number of orders in the first tab.
  const count = async () => String((await screen.findAllByText(/^共有/))[0]?.props['children']);
  const before = await count();
  await press('搜索');
  await press(/^商品/);
  await tap(/抛光砖 600/);
  await tap('确定');
  await waitFor(async () => expect(await count()).not.toBe(before));
  await tap('已结案');
  await tap('待结案');
  await waitFor(async () => expect(await count()).toBe(before));
});
