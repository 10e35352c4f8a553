import type { MadeLine } from '@/api/records/specialSales/madeGoods';
import type { ProductLine } from '@/components/card/KtProductItem';
import { hidePolicy, policyMap } from '@/vocabulary/orders';
import { formatItem } from '@/orders/goods/orderLines';
import { madeToSize } from '../kit/specialLines';

/** The policies of a main line as they were applied, repeated ones included. What belongs to one has a single policy. */
export function policyLabels({ isMain, policyType, selectedPolicyList }: MadeLine): string[] {
  const types = [policyType ?? []].flat();
  const selected = selectedPolicyList ?? [];
  if (isMain) return [...types, ...selected].filter((code) => !hidePolicy.includes(code)).map((code) => policyMap[code] ?? '');
  const label = policyMap[types[0] || selected[0] || ''];
  return label ? [label] : [];
}

/** A line with its size, its policies, and its price without what another warehouse adds. */
export function openCustomLine(line: MadeLine): ProductLine {
  const { price, disPrice = price } = formatItem(line);
  return { ...madeToSize(line), disPrice, policy: policyLabels(line).filter(Boolean) };
}
