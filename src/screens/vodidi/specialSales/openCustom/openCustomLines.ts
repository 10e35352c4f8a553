import type { MadeLine } from '@/api/records/specialSales/madeGoods';
import type { ProductLine } from '@/components/card/KtProductItem';
import { hidePolicy, policyMap } from '@/vocabulary/orders';
import { formatItem } from '@/orders/goods/orderLines';
import { madeToSize } from '../kit/specialLines';

/** The policies that were applied to a main line, including repeated ones. Goods that belong to a line have a single policy. */
export function policyLabels({ isMain, policyType, selectedPolicyList }: MadeLine): string[] {
  const types = [policyType ?? []].flat();
  const selected = selectedPolicyList ?? [];
  if (isMain) return [...types, ...selected].filter((code) => !hidePolicy.includes(code)).map((code) => policyMap[code] ?? '');
  const label = policyMap[types[0] || selected[0] || ''];
  return label ? [label] : [];
}

/** A line with its size and policies. Its price is without the surcharge of another warehouse. */
export function openCustomLine(line: MadeLine): ProductLine {
  const { price, disPrice = price } = formatItem(line);
  return { ...madeToSize(line), disPrice, policy: policyLabels(line).filter(Boolean) };
}
