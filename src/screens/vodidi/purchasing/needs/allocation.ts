import type { Allocation, AllocationEntry } from '@/api/records/purchasing/purchaseNeeds';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { isCounted, numberOf, quantityRule } from '@/vocabulary/quantities';

export interface AllocationForm {
  self?: Choice;
  outsourcing?: Choice;
}

/**
 * How much is made and how much is bought. One of them can be 0, but both together must be the whole quantity, if that is known.
 * Throws what is wrong. Goods without a unit type are measured.
 */
export function allocationOf({ id, quantity, unitType, unitName }: Allocation, { self, outsourcing }: AllocationForm): AllocationEntry {
  const rule = { ...quantityRule(unitType), from0: true };
  const [made, bought] = [self, outsourcing].map((part) => numberOf(textOf(part), rule));
  if (made === undefined || bought === undefined)
    throw isCounted(unitType) ? '自产和外购请输入整数' : '自产和外购请输入数字，最多保留4位小数';
  if (isKnown(quantity) && unit.math.add(made, bought) !== Number(quantity)) throw `自产与外购之和应为${quantity}${unitName ?? ''}`;
  return { id, selfQuantity: String(made), outsourcingQuantity: String(bought) };
}
