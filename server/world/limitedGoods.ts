/*
 * Holds sample flash sales and group buys, and the orders placed in them. An activity joins a
 * product from goods with its own terms; slotsOf groups the activities by the day they run, and
 * orderFrom checks the buyer's limit, raises the bought counts on the stored activity and puts an
 * order at the front of activityOrders. Later orders are therefore checked against the raised
 * counts.
 */
import type { ActivityOrder, ActivityProduct, ActivitySlot, ActivityType } from '@/api/limitedGoods';
import { billNumber, daysAgo } from './dates';
import { type Goods, goods } from './goods';

/** What the first supplier sells in flash sales and group buys. */

type StoredActivity = ActivityProduct & { policyNo: string; type: ActivityType; goods: Goods; day: number };

/**
 * Numbers follow the order of the list, so the first activity is HD1, which the sample order at
 * the end names. An entry added in front would renumber the others.
 */
let lastNo = 0;
const activity = (type: ActivityType, index: number, day: number, more: ActivityProduct): StoredActivity => {
  const product = goods[index]!;
  const { productName, baseUnitName: unitName, unitType, unitPrice: originalPrice, pic1: productImg } = product;
  // The values from the product are defaults that more can replace, even with null, as one sample
  // does with productName. The fields after more can't be replaced by it.
  return {
    ...{ productName, unitName, unitType, originalPrice, productImg },
    ...more,
    policyNo: `HD${++lastNo}`,
    type,
    goods: product,
    day,
  };
};

const activities: StoredActivity[] = [
  activity('secondkill', 0, 0, { secKillPrice: 14.8, limitQuantity: 50, totalQuantity: 1000, hasBuyQuantity: 12 }),
  // This buyer has had all.
  activity('secondkill', 4, 0, { secKillPrice: 9.9, limitQuantity: 5, totalQuantity: 100, hasBuyQuantity: 5 }),
  activity('secondkill', 2, -1, { secKillPrice: 10.5, limitQuantity: 200, totalQuantity: 2000, productImg: null }),
  // Nobody is limited, as long as there is some.
  activity('abulk', 1, 0, {
    ...{ limitQuantity: 0, totalQuantity: 600, groupPurchaseQuantity: 320 },
    gradeList: [
      { grade: 1, quantity: 200, price: 39 },
      { grade: 2, quantity: 500, price: 36.5 },
    ],
  }),
  // More was sold than there was.
  activity('abulk', 3, 0, { limitQuantity: 10, totalQuantity: 80, groupPurchaseQuantity: 90, gradeList: null }),
  // Half of it is sold. Its name is made up.
  activity('abulk', 0, 0, {
    ...{ productName: null, brandName: '禾砖', goodsName: '釉面砖', specificationName: '300×600', colorName: '象牙白' },
    ...{ limitQuantity: 400, totalQuantity: 400, groupPurchaseQuantity: 200, hasBuyQuantity: 40 },
    gradeList: [
      { grade: 1, quantity: 100, price: 17 },
      { grade: 2, quantity: 200, price: 16.2 },
      { grade: 3, quantity: 400, price: 15 },
    ],
  }),
  // This buyer has had all.
  activity('abulk', 2, -1, {
    ...{ limitQuantity: 20, totalQuantity: 500, groupPurchaseQuantity: 120, limit: 20 },
    gradeList: [{ grade: 1, quantity: 300, price: 9.8 }],
  }),
];

export const activityOrders: ActivityOrder[] = [];

/** What tells one product from another. */
const namesOf = ({ productName, productImg, unitName, brandName, goodsName, specificationName, colorName }: ActivityProduct) => ({
  ...{ productName, productImg, unitName, brandName, goodsName, specificationName, colorName },
});

/** The times at which activities run, with their goods. */
export function slotsOf(type: ActivityType): ActivitySlot[] {
  const own = activities.filter((each) => each.type === type);
  // The set keeps days in the order they first appear in the list. Day 0 runs from nine o'clock
  // today until nine tomorrow, since daysAgo(-1) lies one day ahead, and day -1 starts a day
  // later. The sv locale writes a date as year, month and day with hyphens.
  return [...new Set(own.map(({ day }) => day))].map((day) => ({
    startTime: `${daysAgo(day).toLocaleDateString('sv')} 09:00:00`,
    endTime: `${daysAgo(day - 1).toLocaleDateString('sv')} 09:00:00`,
    goods: own
      .filter((each) => each.day === day)
      .map(({ secKillPrice, originalPrice, goods: { packings }, ...named }) => ({
        ...{ ...namesOf(named), policyNo: named.policyNo, price: secKillPrice ?? originalPrice },
        packageValueList: packings[0] && `${packings[0].packageValue}${packings[0].smallUnitName}/${packings[0].bigUnitName}`,
      })),
  }));
}

export const findActivity = (policyNo: unknown): StoredActivity => {
  const found = activities.find((each) => each.policyNo === policyNo);
  if (!found) throw '活动已结束';
  return found;
};

export function orderFrom(policyNo: unknown, count: number): void {
  const found = findActivity(policyNo);
  const { limitQuantity, hasBuyQuantity, limit, originalPrice, secKillPrice, type } = found;
  // Where limit is present, it counts as what the buyer already has, ahead of hasBuyQuantity: with
  // 20 there and a limitQuantity of 20, one more makes 21 and is refused.
  const bought = (limit ?? hasBuyQuantity ?? 0) + count;
  // A limitQuantity of 0 means no limit. The test comes before the changes, so a refused order
  // leaves the activity as it was.
  if (limitQuantity && bought > limitQuantity) throw '超过活动限购数量';
  Object.assign(found, {
    hasBuyQuantity: bought,
    ...(type === 'abulk' && { groupPurchaseQuantity: (found.groupPurchaseQuantity ?? 0) + count }),
  });
  // Without a flash sale price, the original price applies. The total is rounded to two decimals
  // to drop floating-point remainders, so 14.8 times 3 gives 44.4.
  const finalPrice = secKillPrice ?? originalPrice;
  // The number comes from the length of the list, so taking orders out could give the same one
  // twice in a day.
  activityOrders.unshift({
    ...{ orderBillNo: billNumber('TG', String(activityOrders.length + 1).padStart(4, '0'), new Date()), createDate: Date.now() },
    ...{ ...namesOf(found), count, originPrice: originalPrice, finalPrice, taxRate: found.goods.taxRate },
    totalAmount: Math.round(Number(finalPrice) * count * 100) / 100,
  });
}

// Raises hasBuyQuantity of HD1 from 12 to 15, within its limit of 50.
orderFrom('HD1', 3);
// Of an older activity, which says less.
activityOrders.push({ orderBillNo: 'TG202611010009', createDate: daysAgo(53).getTime(), status: 'STORAGE_ORDER_STATUS', totalAmount: 480 });
