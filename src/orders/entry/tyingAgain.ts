import type { Order, OrderLine } from '@/api/records/ordering/orders';
import type { TyingOffer, TyingProduct } from '@/api/records/ordering/trade';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { packingFactor } from '../goods/packing';
import { tyingLimit } from '../goods/tyingLimits';

export const tiedTo = ({ orderMerchandiseDTOList }: OrderLine = {}): OrderLine[] =>
  (orderMerchandiseDTOList ?? []).filter(({ policyType }) => policyType === 'Tying');

type Material = { materialId?: string };
const isSameMaterial = (one: Material, other: Material): boolean => isSame(one.materialId, other.materialId);

/** What is tied to the lines and missing in the answer to them. */
export const missingTied = (lines: OrderLine[], { orderMerchandiseDTO: answered }: Order): OrderLine[][] =>
  lines.map((line, at) => tiedTo(line).filter((tied) => !tiedTo(answered?.[at]).some((other) => isSameMaterial(other, tied))));

const productOf = (offers: TyingOffer[], main: OrderLine, tied: OrderLine): TyingProduct | undefined =>
  offers.find((offer) => isSameMaterial(offer, main))?.optionPolicyList?.Tying?.find((product) => isSameMaterial(product, tied));

/** Ties the missing goods again, as far as the answered quantities allow it, and says which goods are gone. */
export function tieAgain(missing: OrderLine[][], { orderMerchandiseDTO: answered }: Order, offers: TyingOffer[]) {
  const changes: string[] = [];
  // Lines of one product group share what may be tied to them: each counts what the ones before it got.
  const rows = (answered ?? []).map((row) => ({ ...row, orderMerchandiseDTOList: tiedTo(row) }));
  rows.forEach((row, at) => {
    for (const tied of missing[at] ?? []) {
      const { productName, packingUnitDTOList, orderQuantity } = tied;
      const packings = packingUnitDTOList ?? [];
      const product = productOf(offers, row, tied);
      const quantity = product ? Math.min(Number(orderQuantity), tyingLimit(rows, row, product, packings)) : 0;
      if (quantity < Number(orderQuantity)) changes.push(`${productName}${quantity ? `由${orderQuantity}减为${quantity}` : '已取消'}`);
      const businessQuantity = unit.math.multiply(quantity, packingFactor(packings));
      if (quantity) row.orderMerchandiseDTOList.push({ ...tied, orderQuantity: quantity, businessQuantity });
    }
  });
  return {
    tied: rows.map(({ orderMerchandiseDTOList }) => orderMerchandiseDTOList),
    notice: changes.length ? `搭售已相应调整：${changes.join('，')}` : undefined,
  };
}
