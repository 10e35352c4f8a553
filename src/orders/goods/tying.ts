import type { OrderLine } from '@/api/records/ordering/orders';
import type { PolicyQuery, TyingProduct } from '@/api/records/ordering/trade';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { isQuantity } from '@/vocabulary/quantities';
import { type PackingChoice, packingOfLine } from './packing';

/** What the tying dialog hands over: the product, the chosen levels of its packing, and the quantity with what it may be at most. */
export type TyingValues = { tyProduct?: Chosen<TyingProduct>; packageName?: PackingChoice[]; quantity?: Choice & { max?: number } };

/** The products of an order, for which tying policies are asked. */
export const productsOf = (lines: OrderLine[]): PolicyQuery['merchandiseDTOList'] =>
  lines
    .filter(({ materialId }, index) => lines.findIndex((line) => line.materialId === materialId) === index)
    .map(({ materialId, materialCode, orderQuantity }) => ({ materialId, materialCode, orderQuantity }));

/** Whether a line gets gifts: a tied product would take their place. */
export const hasGifts = ({ orderMerchandiseDTOList }: OrderLine = {}): boolean =>
  Boolean(orderMerchandiseDTOList?.some(({ policyType }) => policyType === 'Buy_Gifts'));

/** The fault of a tied quantity, if it has one. */
export function tyingFault({ value, max }: { value?: Amount; max?: number } = {}): string | undefined {
  if (!isQuantity(String(value ?? ''), 'Quantity_Unit')) return '下单量为大于0的正整数!';
  return Number(value) > Number(max) ? `搭售商品的下单量不能超过最大下单量(${max})` : undefined;
}

/** The line of a tied product, from the values of the tying dialog. */
export function tyingLine({ tyProduct: product = {}, packageName = [], quantity }: TyingValues): OrderLine {
  const orderQuantity = Number(quantity?.value);
  return {
    materialId: product.materialId,
    materialCode: product.materialCode,
    ...packingOfLine(packageName),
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
