import type { OfferedProduct } from '@/api/records/purchasing/demands';
import type { QuantityDiscount, QuantityDiscountEntry } from '@/api/records/purchasing/quantityDiscounts';
import type { Chosen, DateRange, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getDistinctProductName, getDocumentProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isCounted, isNumber, isQuantity } from '@/vocabulary/quantities';
import { daysOf } from '../../marketing/policies/period';

export interface DiscountForm {
  /** The supplier. */
  customer?: Choice;
  productName?: { value?: Chosen<OfferedProduct>[] };
  tiers?: Ladder;
  date?: DateRange;
}

/** From this quantity on, this percentage of the price is paid. Both are texts as they were typed. */
export interface Tier {
  number: string;
  discount: string;
}

export interface Ladder {
  value: Tier[];
}

const digits = '零一二三四五六七八九';
export const numberToChinese = (number: number): string => String(number).replace(/\d/g, (digit) => digits.charAt(Number(digit)));
export const getNumberLabel = (place: number): string => (place ? `${numberToChinese(place + 1)}档` : '首档');

/** The tiers of a policy, filled up with empty ones to at least three. */
export function tiersOf({ rebate }: QuantityDiscount = {}): Tier[] {
  const stored = String(rebate ?? '')
    .split(';')
    .filter(Boolean)
    .map((tier): Tier => {
      const [number = '', part] = tier.split(',');
      return { number, discount: String(unit.math.multiply(part, 100)) };
    });
  const missing = Math.max(0, 3 - stored.length);
  return [...stored, ...Array.from({ length: missing }, () => ({ number: '', discount: '' }))];
}

/** The value that all have in common. Undefined if they differ. */
function common(values: (string | undefined)[]): string | undefined {
  return new Set(values).size > 1 ? undefined : values.at(-1);
}

/** The unit for the quantities of these products. */
export const unitOf = (products: OfferedProduct[] = []): string => common(products.map(({ baseUnitName }) => baseUnitName)) || '单位';

/** Whether each value is greater than the one before it. */
const isIncrement = (values: number[]): boolean => values.every((value, place) => place === 0 || value > values[place - 1]!);

/** The tiers that were filled in, as the server writes them. Throws what is wrong with them. */
export function rebateOf(tiers: Tier[], products: OfferedProduct[] = []): string {
  const typed = tiers.map(({ number, discount }) => ({ number: number.trim(), discount: discount.trim() }));
  const kept = typed.filter(({ number, discount }) => number || discount);
  // A tier with only one of its two values is a fault.
  const half = kept.length ? typed.findIndex(({ number, discount }) => Boolean(number) !== Boolean(discount)) : 0;
  if (half >= 0) throw `${getNumberLabel(half)}数量、折扣不能为空`;
  // If some products are counted and others measured, only whole numbers fit both.
  const isMixed = new Set(products.map(({ unitType }) => unitType)).size > 1;
  const unitType = isMixed ? 'Quantity_Unit' : products.at(-1)?.unitType;
  const faults = kept.flatMap(({ number, discount }, place) => {
    if (!isQuantity(number, unitType) || number.length > 11)
      return `${getNumberLabel(place)}数量为0以上11位以下的${isCounted(unitType) ? '正整数' : '保留4位小数'}`;
    return isNumber(discount, { decimals: 2, most: 100 }) ? [] : `${getNumberLabel(place)}折扣率为大于0小于等于100的数字(最多两位小数)`;
  });
  if (faults.length) throw faults.at(-1);
  if (!isIncrement(kept.map(({ number }) => Number(number)))) throw '档次数量需要递增填写';
  if (!isIncrement(kept.map(({ discount }) => -Number(discount)))) throw '折扣率需要递减填写';
  return kept.map(({ number, discount }) => `${number},${unit.math.divide(discount, 100).toFixed(4)}`).join(';');
}

/** The policy as the server takes it. Throws what is wrong. */
export function discountBody({ customer, productName, tiers, date }: DiscountForm): QuantityDiscountEntry {
  const [startDate, endDate] = (date?.value ?? []) as string[];
  if (!endDate) throw '政策有效期不能为空';
  // The server keeps the products with their names in documents.
  const productList = (productName?.value ?? []).map((product) => ({ ...product, label: getDocumentProductName(product) }));
  return {
    customer: { customerId: customer?.value, customerName: customer?.label },
    productList,
    startDate,
    endDate,
    rebate: rebateOf(tiers?.value ?? [], productList),
  };
}

/** An existing policy, as the dialog holds it. */
export function toForm(discount: QuantityDiscount): GivenValues<DiscountForm> {
  const { supplierId, supplierName, productSelectDTOList } = discount;
  return {
    customer: { label: supplierName, value: supplierId },
    productName: (productSelectDTOList ?? []).map((product) => ({
      ...product,
      label: getDistinctProductName(product),
      value: product.productId,
    })),
    tiers: { value: tiersOf(discount) } satisfies Ladder,
    date: daysOf(discount),
  };
}
