import type { OrderLine, PackingUnit } from '@/api/records/ordering/orders';
import type { TyingProduct } from '@/api/records/ordering/trade';
import { unit } from '@/core/unit';
import { tringMaxNumber } from './orderLines';
import { packingFactor } from './packing';

const plus = (...quantities: number[]): number => quantities.reduce((total, quantity) => unit.math.add(total, quantity), 0);

const sum = (lines: OrderLine[]): number => plus(...lines.map(({ businessQuantity }) => Number(businessQuantity) || 0));

const sameGroup = (rows: OrderLine[], { productGroups }: TyingProduct): OrderLine[] =>
  productGroups ? rows.filter((row) => row.productGroups === productGroups) : [];

const childrenOf = (row: OrderLine): OrderLine[] => row.orderMerchandiseDTOList ?? [];

const wholePacks = (quantity: number, packings: PackingUnit[]): number =>
  Math.max(0, Math.floor(unit.math.divide(quantity, packingFactor(packings))));

/** How much of a product may be tied to the main line, in the chosen packing. What the line has tied already counts as free. */
export function tyingLimit(rows: OrderLine[], main: OrderLine, product: TyingProduct, packings: PackingUnit[]): number {
  const group = sameGroup(rows, product);
  const tying = group.filter(({ selectedPolicyList }) => selectedPolicyList?.includes('Tying'));
  const most = tringMaxNumber(product.maxTyNum, product.ratio, sum(group.length ? tying : [main]));
  const own = group.length ? sum(childrenOf(main).slice(0, 1)) : 0;
  return wholePacks(plus(most, own, -sum(tying.flatMap(childrenOf))), packings);
}
