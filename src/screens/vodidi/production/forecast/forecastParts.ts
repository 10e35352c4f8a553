import type { ForecastPart, ForecastProduct } from '@/api/records/production/forecasts';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isCounted, isQuantity } from '@/vocabulary/quantities';

export interface ForecastHead {
  product?: Chosen<ForecastProduct>;
  quantity?: Choice;
}

export interface PartValues {
  semiProduct?: Chosen<ForecastPart>;
}

/** How much of a part the forecast takes. Parts that are counted come whole. */
export function scheduledOf({ unitProductUsage, dosageUnitType }: ForecastPart, quantity: string): number {
  const needed = unit.math.multiply(Number(unitProductUsage) || 0, Number(quantity) || 0);
  return Number((isCounted(dosageUnitType) ? Math.ceil(needed) : needed).toFixed(2));
}

/** Throws why there can't be so much of the product. */
export function checkQuantity({ product, quantity }: ForecastHead): void {
  if (!isQuantity(textOf(quantity), product?.unitType)) throw isCounted(product?.unitType) ? '请输入正整数' : '请输入数字(四位小数)';
}

/** With one more part. Throws why it cannot be. */
export function addPart(parts: ForecastPart[], { semiProduct = {} }: PartValues, { quantity }: ForecastHead): ForecastPart[] {
  const { value: semiProductId, label: semiProductName, unitProductUsage, dosageUnit, dosageUnitId, dosageUnitType } = semiProduct;
  if (parts.some((part) => String(part.semiProductId) === String(semiProductId))) throw '请勿重复添加';
  const part: ForecastPart = {
    semiProductId,
    semiProductName,
    unitProductUsage: unitProductUsage ?? '',
    dosageUnit: dosageUnit ?? '',
    dosageUnitId: dosageUnitId ?? '',
    dosageUnitType: dosageUnitType ?? '',
    scheduleQuantity: scheduledOf(semiProduct, textOf(quantity)),
  };
  return [...parts, part];
}

/** As the server takes it. */
export const forecastBody = ({ product, quantity }: ForecastHead, items: ForecastPart[]) => ({
  productId: product?.value,
  productName: product?.label,
  unitName: product?.unitName ?? '',
  unitType: product?.unitType ?? '',
  number: textOf(quantity),
  items,
});
