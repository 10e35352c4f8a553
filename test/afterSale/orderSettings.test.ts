import { addProduct, addReformed, type Reform, reformBody } from '@/screens/vodidi/afterSale/orderSettings/reformProducts';
import { allocationOf } from '@/screens/vodidi/purchasing/needs/allocation';
import { orderSettings } from '../../server/handlers/afterSale/orderSettings';

const reform: Reform = { products: [{ productId: '1' }], reformed: [{ productId: '2' }] };
const days = { value: '30' };

test.each<[string, () => unknown, string]>([
  ['a product twice', () => addProduct(reform, { value: '1' }), '产品信息不能重复添加'],
  ['a product that others become', () => addProduct(reform, { value: '2' }), '产品信息和可改制产品信息不能一致'],
  ['a reformed product twice', () => addReformed(reform, { value: '2' }, days), '可改制产品信息不能重复添加'],
  ['a product that becomes itself', () => addReformed(reform, { value: '1' }, days), '产品信息和可改制产品信息不能一致'],
  ['half a day', () => addReformed(reform, { value: '3' }, { value: '1.5' }), '入库时间请输入1到9999的整数'],
  ['products that become nothing', () => reformBody({ ...reform, reformed: [] }), '请添加产品信息和可改制产品信息'],
])('a setting refuses %s', (_case, enter, fault) => expect(enter).toThrow(fault));

const tiles = { quantity: 500, unitType: 'Quantity_Unit', unitName: '片' };
const paint = { quantity: '120.5', unitType: 'Weight_Unit' };

test.each<[string, object, string, string, string | undefined]>([
  ['all of it made', tiles, '500', '0', undefined],
  ['decimals that add up exactly', paint, '100.1', '20.4', undefined],
  ['decimals of goods without a type', { quantity: 12.5 }, '12', '0.5', undefined],
  ['goods of which nobody knows how much is needed', { unitType: 'Quantity_Unit' }, '3', '4', undefined],
  ['less than is needed', tiles, '200', '200', '自产与外购之和应为500片'],
  ['half a piece', tiles, '499.5', '0.5', '自产和外购请输入整数'],
  ['a negative part', tiles, '600', '-100', '自产和外购请输入整数'],
  ['no number', paint, '120.5', 'x', '自产和外购请输入数字，最多保留4位小数'],
])('a need is divided: %s', (_case, need, self, outsourcing, fault) => {
  const divide = () => allocationOf(need, { self: { value: self }, outsourcing: { value: outsourcing } });
  if (fault) expect(divide).toThrow(fault);
  else expect(divide()).toMatchObject({ selfQuantity: self, outsourcingQuantity: outsourcing });
});

test('a need is divided by numbers that are written otherwise', () => {
  const parts = { self: { value: '0499' }, outsourcing: { value: '1.0' } };
  expect(allocationOf(tiles, parts)).toMatchObject({ selfQuantity: '499', outsourcingQuantity: '1' });
});

test('money is secret for whom a setting names, as long as it does', () => {
  const { priceSecrecyPage, priceSecrecySave, priceSecrecyDelete, checkUserSecrecy } = orderSettings.vodidiSale;
  const asked = { secrecyType: 'MONEY', secrecyModule: 'SALE_ORDER' } as const;
  expect(checkUserSecrecy(asked, 'wangfang')).toBe(false);
  priceSecrecySave({ ...asked, staffList: [{ staffId: '603', staffName: '王芳' }] }, 'shenguoping');
  expect(checkUserSecrecy(asked, 'wangfang')).toBe(true);
  expect(checkUserSecrecy(asked, 'zhaomingxuan')).toBe(false);
  priceSecrecyDelete({ id: priceSecrecyPage({}).itemList[0]!.id });
  expect(checkUserSecrecy(asked, 'wangfang')).toBe(false);
});
