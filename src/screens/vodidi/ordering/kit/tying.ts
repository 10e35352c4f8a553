import type { OrderLine } from '@/api/orders';
import type { Choice, FormValues } from '@/components/form/formField';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { packingOfLine } from './packing';
import type { TyingProduct } from './tyingLimits';

/** The fault of a tied quantity, if it has one. */
export function tyingFault({ value, max }: { value?: Amount; max?: number } = {}): string | undefined {
  if (!regexp.posInt.test(String(value ?? ''))) return '下单量为大于0的正整数!';
  return Number(value) > Number(max) ? `搭售商品的下单量不能超过最大下单量(${max})` : undefined;
}

/** The line of a tied product, from the values of the tying dialog. */
export function tyingLine(values: FormValues): OrderLine {
  const product = values['tyProduct'] as TyingProduct;
  const orderQuantity = Number(values['quantity'].value);
  return {
    materialId: product.materialId,
    materialCode: product.materialCode,
    ...packingOfLine(values['packageName'] as Choice[]),
    kind: '1',
    policyType: 'Tying',
    policyId: product.tyingId,
    policyInfoId: product.tyingInfoId,
    orderQuantity,
    unitPrice: product.reBate,
    finalTotalTax: product.taxRate,
    finalDealTotalPrice: unit.math.multiply(Number(product.reBate) || 0, orderQuantity),
  };
}
