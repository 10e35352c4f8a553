import type { FormValues } from '@/components/form/formField';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';

/** A vehicle's load on the weighbridge. */
export interface Weighing {
  id?: string | number;
  carNo?: string;
  customerId?: string | number;
  customerName?: string;
  consignmentNo?: string;
  productId?: string | number;
  productInfoDTO?: { productName?: string; unitName?: string; sourceId?: string | number; planId?: string | number };
  /** The loaded vehicle, the empty one, and the goods between them. */
  grossWeight?: number | string;
  tare?: number | string;
  netWeight?: number | string;
  warehouseId?: string | number;
  warehouseName?: string;
}

/** The weighbridge's reading in a message; nothing in messages of another kind. */
export function readWeight(body: string): number | undefined {
  const { code, data } = JSON.parse(body) as { code?: string; data?: { weight?: number } };
  return code === '0' ? data?.weight : undefined;
}

/** What a reading means for a vehicle that was weighed loaded. */
export const emptied = (grossWeight: Weighing['grossWeight'], reading: number): FormValues => ({
  tare: reading,
  netWeight: unit.math.subtract(grossWeight, reading),
});

const isWeight = (text: unknown): boolean => regexp.currencyMF.test(String(text ?? ''));

export const grossFault = (grossWeight: unknown): string | undefined => (isWeight(grossWeight) ? undefined : '大于0可保留4位小数');

/** The first thing that is wrong with the weights of a whole weighing. */
export function weighingFault({ grossWeight, tare, netWeight }: Weighing): string | undefined {
  if (!(Number(tare) < Number(grossWeight))) return '皮重必须小于毛重';
  if (!isWeight(grossWeight)) return '毛重大于0可保留4位小数';
  if (!isWeight(tare)) return '皮重0可保留4位小数';
  return isWeight(netWeight) ? undefined : '净重0可保留4位小数';
}
