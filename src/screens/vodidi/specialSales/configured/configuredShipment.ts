import type { OrderLine } from '@/api/records/ordering/orders';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import type { ShippingValues } from '@/orders/shipping/EditAddressLogistics';
import { isShipped, quantityFault, termsFault, wayFault } from '@/orders/shipping/shipmentBody';

/** Why configured orders cannot be shipped. The faults of all lines are named, ticked or not. */
export function configuredFault(values: ShippingValues, form: LogisticsValues, lines: OrderLine[]): string | undefined {
  const missing = wayFault(values, form);
  if (missing) return missing;
  const faults = new Set(lines.flatMap((line) => quantityFault(line) ?? []));
  if (faults.size) return [...faults].join('\n');
  return lines.some(isShipped) ? termsFault(form) : '请勾选需要发货的商品';
}
