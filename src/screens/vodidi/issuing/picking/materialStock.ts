import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import { openQuantity } from './quantities';
import { getBatchNoList, getNoneBatchItem, type PlanItem, type StockLocation } from '@/stock/outbound/stock';

/** How much of a material a location can give. Without a batch only what lies there without one. */
export function materialStock({ batchNo, batchNoList = [], sourceProductId }: PlanItem, location: StockLocation): number {
  if (!Object.keys(location).length) return 0;
  if (batchNo) return batchNoList.find(({ batch }) => batch === batchNo)?.stock ?? 0;
  const unbatched = getNoneBatchItem(batchNoList);
  if (unbatched || getBatchNoList(batchNoList).length) return unbatched?.stock ?? 0;
  return location.stockMap?.[String(sourceProductId)] ?? 0;
}

/** What manufacturing has planned, by order and material, and where the order makes several products, by these. */
export type PlannedQuantities = Record<string, number | null>;

/** Gives materials what manufacturing has planned of them, and what is still to leave, where the server does not say it. */
export const withPlanned = (
  items: StockOutItem[],
  { makeName, finishProductId }: StockOutDocument,
  planned: PlannedQuantities = {},
): StockOutItem[] =>
  items.map((item) => {
    const key = `${makeName}&&${item.sourceProductId}`;
    const { remainingStockOutCount = Math.max(0, openQuantity(item)) } = item;
    return { ...item, remainingStockOutCount, planQuantity: planned[`${key}&&${finishProductId}`] ?? planned[key] ?? undefined };
  });
