import type { Allocation, AllocationEntry } from '@/api/records/purchasing/purchaseNeeds';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isCounted, isQuantity } from '@/vocabulary/quantities';

export interface AllocationForm {
  self?: Choice;
  outsourcing?: Choice;
}

/** How much is made and how much is bought: together all of it, and either may be nothing. Throws what is wrong. */
export function allocationOf({ id, quantity, unitType, unitName }: Allocation, { self, outsourcing }: AllocationForm): AllocationEntry {
  const kind = unitType ?? 'Quantity_Unit';
  const parts = [textOf(self), textOf(outsourcing)] as const;
  if (!parts.every((part) => Number(part) === 0 || isQuantity(part, kind)))
    throw isCounted(kind) ? '自产和外购请输入整数' : '自产和外购请输入数字，最多保留4位小数';
  if (unit.math.add(...parts) !== Number(quantity)) throw `自产与外购之和应为${quantity ?? 0}${unitName ?? ''}`;
  return { id, selfQuantity: parts[0], outsourcingQuantity: parts[1] };
}
