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

/** The quantity of a part that the forecast needs. Parts that are counted in pieces are rounded up. */
export function scheduledOf({ unitProductUsage, dosageUnitType }: ForecastPart, quantity: string): number {
  const needed = unit.math.multiply(Number(unitProductUsage) || 0, Number(quantity) || 0);
  return Number((isCounted(dosageUnitType) ? Math.ceil(needed) : needed).toFixed(2));
}

/** Throws if this quantity of the product isn't possible. */
export function checkQuantity({ product, quantity }: ForecastHead): void {
  if (!isQuantity(textOf(quantity), product?.unitType)) throw isCounted(product?.unitType) ? '请输入正整数' : '请输入数字(四位小数)';
}

/** The parts with one more. Throws why it cannot be added. */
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

/** The forecast as the server takes it. */
export const forecastBody = ({ product, quantity }: ForecastHead, items: ForecastPart[]) => ({
  productId: product?.value,
  productName: product?.label,
  unitName: product?.unitName ?? '',
  unitType: product?.unitType ?? '',
  number: textOf(quantity),
  items,
});
