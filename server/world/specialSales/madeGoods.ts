import type { ClassAttributeValues } from '@/api/records/specialSales/madeGoods';
import { describedGoods, goods } from '../goods';
import { createOrder, findUndecided, setState, type StoredOrder } from '../ordering/orders';
import { type Body, refuse } from '../record';
import { attributeNames, attributesOf } from '../saleProjects/project';
import { enterSpecial, nameUnits, type SpecialGoods } from './specialOrders';

/** Additional attributes of custom-made goods. Most classes have none. */
const features: Record<string, string[]> = { 瓷砖: ['倒角方式', '背面刻字'], 板材: ['封边'] };
const brands: Record<string, string[]> = { 瓷砖: ['禾砖', '来图定制'], 涂料: ['云彩'], 板材: ['栎木'] };

const idOf = (wanted: string): string => attributeNames.find(({ name }) => name === wanted)!.value;

/** The possible attributes and values of custom-made goods in a class. */
export function madeLike(classId: unknown): ClassAttributeValues[] {
  const className = goods.find((product) => product.classId === String(classId))?.className ?? '';
  const ownBrands = brands[className]?.map((attrName, index) => ({ attrName, attrValueId: `${idOf('品牌')}${index}` }));
  return [
    ...(ownBrands ? [{ attrId: idOf('品牌'), attrs: ownBrands }] : []),
    ...attributesOf(className),
    ...(features[className] ?? []).map((featureName) => ({ attrId: idOf('其他'), featureName })),
  ];
}

/** The type of orders for custom-made goods in general lists. */
export const madeToOrder = 'FromByProcess';

const toLine = (line: Body): SpecialGoods => {
  const product = describedGoods.find(({ classId }) => classId === String(line['classId'])) ?? refuse('产品类别不存在，请重新选择');
  return [product.productId, Number(line['businessQuantity']), Number(line['unitPrice'])];
};

/** Empties these fields, so that they don't come from other goods of the class. */
const undescribed = {
  brandName: undefined,
  stardName: undefined,
  modelName: undefined,
  customBaseSize: undefined,
  colorName: undefined,
  customMateriaName: undefined,
};

/** Fills the lines of an order with the customer's descriptions. */
function describe(order: StoredOrder, lines: Body[]): void {
  for (const [index, line] of lines.entries()) {
    const { id: _id, itemId: _itemId, unitPrice: _price, businessQuantity: _quantity, ...described } = line;
    const { className: productName, customBaseSize, customDriftSizeTwo = customBaseSize } = described;
    Object.assign(order.orderMerchandiseDTO[index]!, undescribed, described, { productName, customDriftSizeTwo, picturePath: undefined });
  }
}

/** Enters an order for goods that a customer has described. The payment terms are added later. */
export function enterMade(body: Body, entry: Omit<Parameters<typeof enterSpecial>[0], 'customerId' | 'lines'>): StoredOrder {
  const lines = body['orderMerchandiseDTO'] as Body[];
  const order = enterSpecial({ ...entry, customerId: body['customerId'], lines: lines.map((line) => [toLine(line)]) });
  describe(order, lines);
  return order;
}

/** Replaces the lines of an order. If the total changes, the instalments are removed. */
export function changeMade(body: Body): void {
  const order = findUndecided(body);
  const before = { ...order };
  const lines = body['orderMerchandiseDTO'] as Body[];
  const wanted = lines.map(toLine).map(([materialId, orderQuantity, unitPrice]) => ({ materialId, orderQuantity, unitPrice }));
  const priced = createOrder({ customerId: order['customerId'], orderMerchandiseDTO: wanted }, 'Sale', {
    createUser: order['createUser'],
    pricing: 'typed',
  });
  const { orderMerchandiseDTO, orderDealTotalPrice, orderTotalPrice, tax } = priced as Body;
  Object.assign(order, {
    orderMerchandiseDTO,
    orderDealTotalPrice,
    orderTotalPrice,
    tax,
    discountTotalPrice: orderDealTotalPrice,
    ...(before['payTerm'] === 'Installment' && before['orderDealTotalPrice'] !== orderDealTotalPrice && { payTerm: 'UnKnown' }),
  });
  nameUnits(order);
  describe(order, lines);
  setState(order, order.orderStatus);
}
