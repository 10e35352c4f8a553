import type { ActivityOrder, ActivityProduct, ActivitySlot, ActivityType } from '@/api/records/purchasing/limitedGoods';
import { ownCompany } from '../companies';
import { billNumber, daysAgo } from '../dates';
import { type Goods, goods, packingText } from '../goods';
import { allOrders, findOrder, type StoredOrder } from '../ordering/orders';
import { changePurchase, placePurchase, pricePurchase } from '../ordering/partnerOrders';
import { type Body, refuse } from '../record';
import { sellersFor, tradingCompany } from '../zezeva/accounts';

/** Flash sales and group purchases of the first supplier. */

type StoredActivity = ActivityProduct & { policyNo: string; type: ActivityType; goods: Goods; day: number };

let lastNo = 0;
const activity = (type: ActivityType, index: number, day: number, more: ActivityProduct): StoredActivity => {
  const product = goods[index]!;
  const { productName, baseUnitName: unitName, unitType, unitPrice: originalPrice, pic1: productImg } = product;
  return { productName, unitName, unitType, originalPrice, productImg, ...more, policyNo: `HD${++lastNo}`, type, goods: product, day };
};

const activities: StoredActivity[] = [
  activity('secondkill', 0, 0, { secKillPrice: 14.8, limitQuantity: 50, totalQuantity: 1000, hasBuyQuantity: 12 }),
  // This buyer has already reached the limit.
  activity('secondkill', 4, 0, { secKillPrice: 9.9, limitQuantity: 5, totalQuantity: 100, hasBuyQuantity: 5 }),
  activity('secondkill', 2, -1, { secKillPrice: 10.5, limitQuantity: 200, totalQuantity: 2000, productImg: undefined }),
  // An activity without a limit for each buyer
  activity('abulk', 1, 0, {
    limitQuantity: 0,
    totalQuantity: 600,
    groupPurchaseQuantity: 320,
    gradeList: [
      { grade: 1, quantity: 200, price: 39 },
      { grade: 2, quantity: 500, price: 36.5 },
    ],
  }),
  // More pieces were sold than offered.
  activity('abulk', 3, 0, { limitQuantity: 10, totalQuantity: 80, groupPurchaseQuantity: 90, gradeList: undefined }),
  // Half of the goods are sold. The name is made from other fields.
  activity('abulk', 0, 0, {
    productName: undefined,
    brandName: '禾砖',
    goodsName: '釉面砖',
    specificationName: '300×600',
    colorName: '象牙白',
    limitQuantity: 400,
    totalQuantity: 400,
    groupPurchaseQuantity: 200,
    hasBuyQuantity: 40,
    gradeList: [
      { grade: 1, quantity: 100, price: 17 },
      { grade: 2, quantity: 200, price: 16.2 },
      { grade: 3, quantity: 400, price: 15 },
    ],
  }),
  // This buyer has already reached the limit.
  activity('abulk', 2, -1, {
    limitQuantity: 20,
    totalQuantity: 500,
    groupPurchaseQuantity: 120,
    limit: 20,
    gradeList: [{ grade: 1, quantity: 300, price: 9.8 }],
  }),
];

/** The fields that identify a product. */
const namesOf = ({ productName, productImg, unitName, brandName, goodsName, specificationName, colorName }: ActivityProduct) => ({
  productName,
  productImg,
  unitName,
  brandName,
  goodsName,
  specificationName,
  colorName,
});

/** The periods of activities, with their goods. */
export function slotsOf(type: ActivityType): ActivitySlot[] {
  const own = activities.filter((each) => each.type === type);
  return [...new Set(own.map(({ day }) => day))].map((day) => ({
    startTime: `${daysAgo(day).toLocaleDateString('sv')} 09:00:00`,
    endTime: `${daysAgo(day - 1).toLocaleDateString('sv')} 09:00:00`,
    goods: own
      .filter((each) => each.day === day)
      .map(({ secKillPrice, originalPrice, goods: { packings }, ...named }) => ({
        ...namesOf(named),
        policyNo: named.policyNo,
        price: secKillPrice ?? originalPrice,
        packageValueList: packings[0] && packingText(packings[0]),
      })),
  }));
}

/** Old orders, which are not in the platform's other lists. The second one has fewer data. */
const formerOrders: ActivityOrder[] = [
  {
    orderBillNo: billNumber('TG', 14, daysAgo(32)),
    createDate: daysAgo(32).getTime(),
    status: 'STORAGE_ORDER_STATUS',
    ...namesOf(activities[0]!),
    count: 12,
    originPrice: 18.5,
    finalPrice: 14.8,
    totalAmount: 177.6,
    taxRate: 13,
  },
  { orderBillNo: billNumber('TG', 9, daysAgo(53)), createDate: daysAgo(53).getTime(), status: 'STORAGE_ORDER_STATUS', totalAmount: 480 },
];

/** The orders in an activity, or in all. They are ordinary orders with an `activityNo`. */
const ordersIn = (policyNo?: string): StoredOrder[] =>
  allOrders().filter(({ activityNo }) => activityNo && (!policyNo || activityNo === policyNo));

const ofCompany = (orders: StoredOrder[], companyId: string): StoredOrder[] =>
  orders.filter(({ purchaseEnterpriseId }) => purchaseEnterpriseId === companyId);

const rowOf = ({ activityNo, orderMerchandiseDTO: [line], ...order }: StoredOrder): ActivityOrder => ({
  orderBillNo: order.orderNo,
  createDate: order['createDate'],
  status: order.orderStatus,
  totalAmount: order['orderDealTotalPrice'],
  ...namesOf(stored(activityNo)),
  originPrice: stored(activityNo).originalPrice,
  count: line!['businessQuantity'],
  finalPrice: line!['dealPrice'],
  taxRate: Number(line!['taxRate']) * 100,
});

/** The orders of a company in a supplier's activities. */
export const activityOrdersOf = (companyId: string, supplierId: unknown): ActivityOrder[] => [
  ...ofCompany(ordersIn(), companyId)
    .filter(({ supplierEnterpriseId }) => supplierEnterpriseId === String(supplierId))
    .map(rowOf),
  ...(companyId === ownCompany ? formerOrders : []),
];

function stored(policyNo: unknown): StoredActivity {
  return activities.find((each) => each.policyNo === policyNo) ?? refuse('活动已结束');
}

const boughtOf = ({ limit, hasBuyQuantity }: ActivityProduct): number => limit ?? hasBuyQuantity ?? 0;

const countOf = (rows: Body[]): number => rows.reduce((sum, { orderMerchandiseDTO: [line] }) => sum + Number(line!['businessQuantity']), 0);

/** An activity as a company sees it, with its own and with all purchases so far. */
export function findActivity(policyNo: unknown, companyId: string): StoredActivity {
  const found = stored(policyNo);
  const { limit, groupPurchaseQuantity, type } = found;
  const placed = ordersIn(found.policyNo).filter(({ orderStatus }) => orderStatus !== 'INVALID_ORDER_STATUS');
  const former = companyId === ownCompany ? boughtOf(found) : 0;
  const bought = former + countOf(ofCompany(placed, companyId));
  return {
    ...found,
    ...(limit === undefined ? { hasBuyQuantity: bought } : { limit: bought }),
    ...(type === 'abulk' && { groupPurchaseQuantity: (groupPurchaseQuantity ?? 0) + countOf(placed) }),
  };
}

interface Asked {
  supplierId?: unknown;
  policyNo?: unknown;
  count: number;
}

/** Refuses more of an activity's goods than a buyer may have. */
function requireWithinLimit(activity: StoredActivity, more: number): void {
  if (activity.limitQuantity && boughtOf(activity) + more > activity.limitQuantity) throw '超过活动限购数量';
}

/** Changes a purchase. The limit of its activity still holds. */
export function changeWithinLimit(body: Body): void {
  const order = findOrder(body);
  if (order?.['activityNo']) {
    const activity = findActivity(order['activityNo'], order['purchaseEnterpriseId']);
    requireWithinLimit(activity, countOf([pricePurchase(body)]) - countOf([order]));
  }
  changePurchase(body);
}

export function orderActivity({ supplierId, policyNo, count }: Asked, createUser: string): void {
  const activity = findActivity(policyNo, tradingCompany(createUser));
  if (activity.day < 0) refuse('活动尚未开始');
  requireWithinLimit(activity, count);
  const seller = sellersFor(createUser).find(({ companyId }) => companyId === String(supplierId)) ?? refuse('往来单位不存在');
  const line = { materialId: activity.goods.productId, orderQuantity: count, unitPrice: activity.secKillPrice ?? activity.originalPrice };
  const body = { customerId: seller.relationId, orderMerchandiseDTO: [{ ...line, warehouseType: 'LOCAL_WAREHOUSE' }] };
  Object.assign(placePurchase(body, { createUser, pricing: 'offered' }), { activityNo: policyNo });
}
