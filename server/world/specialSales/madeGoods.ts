import type { ClassAttributeValues } from '@/api/records/specialSales/madeGoods';
import { describedGoods, goods } from '../goods';
import { createOrder, setState, type StoredOrder } from '../ordering/orders';
import { type Body, refuse } from '../record';
import { attributeNames, attributesOf } from '../saleProjects/project';
import { enterSpecial, findUndecided, nameUnits, type SpecialGoods } from './specialOrders';

/** What else is said of goods that are made for a customer. Most classes have nothing of their own, and some no attributes at all. */
const features: Record<string, string[]> = { 瓷砖: ['倒角方式', '背面刻字'], 板材: ['封边'] };
const brands: Record<string, string[]> = { 瓷砖: ['禾砖', '来图定制'], 涂料: ['云彩'], 板材: ['栎木'] };

const idOf = (wanted: string): string => attributeNames.find(({ name }) => name === wanted)!.value;

/** What goods of a class can be made like. */
export function madeLike(classId: unknown): ClassAttributeValues[] {
  const className = goods.find((product) => product.classId === String(classId))?.className ?? '';
  const ownBrands = brands[className]?.map((attrName, index) => ({ attrName, attrValueId: `${idOf('品牌')}${index}` }));
  return [
    ...(ownBrands ? [{ attrId: idOf('品牌'), attrs: ownBrands }] : []),
    ...attributesOf(className),
    ...(features[className] ?? []).map((featureName) => ({ attrId: idOf('其他'), featureName })),
  ];
}

/** What orders for such goods are called where they are listed beside others. */
export const madeToOrder = 'FromByProcess';

const toLine = (line: Body): SpecialGoods => {
  const product = describedGoods.find(({ classId }) => classId === String(line['classId'])) ?? refuse('产品类别不存在，请重新选择');
  return [product.productId, Number(line['businessQuantity']), Number(line['unitPrice'])];
};

/** What nobody has said of them is open: it does not follow from other goods of their class. */
const undescribed = {
  brandName: undefined,
  stardName: undefined,
  modelName: undefined,
  customBaseSize: undefined,
  colorName: undefined,
  customMateriaName: undefined,
};

/** What is written of goods that nobody has made before. */
function describe(order: StoredOrder, lines: Body[]): void {
  for (const [index, line] of lines.entries()) {
    const { id: _id, itemId: _itemId, unitPrice: _price, businessQuantity: _quantity, ...described } = line;
    const { className: productName, customBaseSize, customDriftSizeTwo = customBaseSize } = described;
    Object.assign(order.orderMerchandiseDTO[index]!, undescribed, described, { productName, customDriftSizeTwo, picturePath: undefined });
  }
}

/** An order for goods as a customer has described them. Its payment is agreed on later. */
export function enterMade(body: Body, entry: Omit<Parameters<typeof enterSpecial>[0], 'customerId' | 'lines'>): StoredOrder {
  const lines = body['orderMerchandiseDTO'] as Body[];
  const order = enterSpecial({ ...entry, customerId: body['customerId'], lines: lines.map((line) => [toLine(line)]) });
  describe(order, lines);
  return order;
}

/** It has the lines that are sent, and no others. Another total makes its instalments void. */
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
