import { type Amount, isKnown, knownCurrency, yuan } from '@/core/unit/money';
import type { ActivityGoods, ActivityProduct, ActivityType, PriceTier } from '@/api/records/purchasing/limitedGoods';
import { getDistinctProductName, getProductShowName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isCounted, isNumber, isQuantity, shownQuantity } from '@/vocabulary/quantities';

/** The name of a product with all that makes it different from others, including its unit. */
export const nameOf = (product: ActivityGoods | ActivityProduct): string =>
  getProductShowName([getDistinctProductName(product), product.unitName]);

export const boughtOf = ({ limit, hasBuyQuantity }: ActivityProduct): number => limit ?? hasBuyQuantity ?? 0;

/** How much this buyer may still order. */
export function mostOf(product: ActivityProduct, type: ActivityType): number {
  const { limitQuantity, totalQuantity } = product;
  const isFree = type === 'abulk' && !limitQuantity;
  return isFree ? (totalQuantity ?? 0) : unit.math.subtract(limitQuantity, boughtOf(product));
}

export const priceOf = ({ secKillPrice, originalPrice }: ActivityProduct): Amount => secKillPrice ?? originalPrice;

const tiersOf = ({ gradeList }: ActivityProduct): PriceTier[] => gradeList ?? [];

/** The lowest price that is possible. */
export function lowestPrice(product: ActivityProduct): number | undefined {
  const tiers = tiersOf(product);
  const prices = tiers.length ? tiers.map(({ price }) => price) : [product.originalPrice];
  return prices.every(isKnown) ? Math.min(...prices.map(Number)) : undefined;
}

/** The terms of the activity, line by line. */
export function promises(product: ActivityProduct, type: ActivityType): string[] {
  const { unitName, limitQuantity, totalQuantity, originalPrice, secKillPrice } = product;
  const counted = (quantity?: number): string => shownQuantity(quantity, unitName);
  if (type === 'secondkill') {
    return [
      `原价${yuan(originalPrice) ?? '-'}`,
      `促销价${yuan(secKillPrice) ?? '-'}`,
      `总限量${counted(totalQuantity)}`,
      `每人限购${counted(limitQuantity)}`,
    ];
  }
  return [
    ...tiersOf(product).map(
      ({ quantity, price }, index) => `${index ? '满' : '本商品活动下单总量满'}${counted(quantity)}单价可低至${yuan(price) ?? '-'}`,
    ),
    limitQuantity ? `单人限量${counted(limitQuantity)}` : '单人不限购',
  ];
}

/** The progress of a group buy, with marks where the price changes. */
export function groupProgress(product: ActivityProduct) {
  const { originalPrice, unitName, limitQuantity, totalQuantity, groupPurchaseQuantity } = product;
  const steps: PriceTier[] = [{ price: originalPrice, quantity: 0 }, ...tiersOf(product)];
  const sold = groupPurchaseQuantity ?? 0;
  return {
    prices: steps.map(({ price }) => knownCurrency(price) ?? '-'),
    quantities: steps.map(({ quantity }) => shownQuantity(quantity, ` ${unitName ?? ''}`)),
    sold: `${sold}${unitName ?? ''}已售`,
    percent: Math.min(100, (sold / (limitQuantity || totalQuantity || 1)) * 100),
  };
}

/** What is wrong with a quantity. Undefined if it is right. */
export function countFault(count: Amount, { unitType }: ActivityProduct): string | undefined {
  const text = String(count);
  if (isCounted(unitType ?? 'Quantity_Unit'))
    return isNumber(text, { decimals: 0, length: 11 }) ? undefined : '下单量为0以上11位以下的正整数';
  return isQuantity(text, unitType, { decimals: 2 }) ? undefined : '下单量>0且最大保留2位小数的值';
}
