import type { Alternative, AlternativeQuery, StockOutItem } from '@/api/records/issuing/stockOut';
import { unit } from '@/core/unit';
import { goodsName } from '../productLabel';
import type { OutItem } from './stockOut';

/** The products that may leave in place of planned ones, by the planned one's id. */
export type Alternatives = Record<string, Alternative[] | undefined>;

export const alternativeQuery = ({ sourceProductId, storageOutPlanItemId, serviceName }: StockOutItem): AlternativeQuery => ({
  sourceProductIds: sourceProductId,
  storageOutPlanItemId,
  serviceName,
});

const timeOf = ({ inboundTime }: Alternative): number => (inboundTime ? unit.timestamp(inboundTime) : 0);

const isOwn = (item: StockOutItem, { sourceProductId }: Alternative): boolean => String(sourceProductId) === String(item.sourceProductId);

/**
 * Gives plan items the products that may leave for them, the newest in stock first. The planned one is among these. Their names are whole:
 * two of them may differ in their material alone.
 */
export const withAlternatives = (items: StockOutItem[], found: Alternatives = {}): StockOutItem[] =>
  items.map((item) => {
    const others = found[String(item.sourceProductId)];
    if (!others?.length) return item;
    const all = others.some((other) => isOwn(item, other)) ? others : [item, ...others];
    const named = all.map((other) => ({ ...other, productName: goodsName(other) }));
    return { ...item, classGoods: named.sort((one, other) => timeOf(other) - timeOf(one)) };
  });

/** The planned product's place among the alternatives: it leaves unless the user chooses another one. */
export const ownIndex = ({ classGoods = [], ...item }: StockOutItem): number =>
  Math.max(
    0,
    classGoods.findIndex((other) => isOwn(item, other)),
  );

/** The item, named and looked for in stock as the chosen product. */
export const asAlternative = (item: OutItem, index: number): OutItem => {
  const chosen = item.classGoods?.[index];
  if (!chosen) return item;
  const { sourceProductId, productName, storageIndefiniteInfoDTO, unitName = item.unitName } = chosen;
  // The plan's grade is one of the planned product.
  const gradeProductId = isOwn(item, chosen) ? item.gradeProductId : undefined;
  return { ...item, sourceProductId, productName, storageIndefiniteInfoDTO, unitName, gradeProductId };
};

/** The item as each of the products that may leave. */
export const allThatMayLeave = (item: OutItem): OutItem[] =>
  item.classGoods?.length ? item.classGoods.map((_other, index) => asAlternative(item, index)) : [item];
