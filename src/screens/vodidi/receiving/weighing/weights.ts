import type { Weights } from '@/api/records/receiving/weighing';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { isQuantity } from '@/vocabulary/quantities';

/** The weighbridge's reading in a message. Undefined in messages of another kind. */
export function readWeight(body: string): number | undefined {
  const { code, data } = JSON.parse(body) as { code?: string; data?: { weight?: number | null } };
  return code === '0' ? (data?.weight ?? undefined) : undefined;
}

/** The weights of a vehicle that was weighed loaded, and now empty. */
export const emptied = (grossWeight: Weights['grossWeight'], reading: Weights['tare']): Weights => ({
  tare: reading,
  netWeight: unit.math.subtract(grossWeight, reading),
});

/** The weights of a vehicle that was weighed empty, and now loaded. */
export const loaded = (tare: Weights['tare'], reading: Weights['grossWeight']): Weights => ({
  grossWeight: reading,
  netWeight: unit.math.subtract(reading, tare),
});

/** Whether less was entered as the net weight than was weighed. */
export const isPackingDeducted = ({ grossWeight, tare, netWeight }: Weights): boolean =>
  isKnown(netWeight) && Number(netWeight) < unit.math.subtract(grossWeight, tare);

const isWeight = (weight: Weights['tare']): boolean => isQuantity(String(weight ?? ''));

export const firstFault = (weight: Weights['tare']): string | undefined => (isWeight(weight) ? undefined : '大于0可保留4位小数');

/** The first thing that is wrong with the weights of a whole weighing. */
export function weighingFault({ grossWeight, tare, netWeight }: Weights): string | undefined {
  if (!(Number(tare) < Number(grossWeight))) return '皮重必须小于毛重';
  if (!isWeight(grossWeight)) return '毛重大于0可保留4位小数';
  if (!isWeight(tare)) return '皮重0可保留4位小数';
  if (!isWeight(netWeight)) return '净重0可保留4位小数';
  // The net weight may be lower, since the packing doesn't count.
  return Number(netWeight) > unit.math.subtract(grossWeight, tare) ? '净重不能大于毛重减去皮重' : undefined;
}
