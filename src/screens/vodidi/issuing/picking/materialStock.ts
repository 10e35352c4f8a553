import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import { openQuantity } from './quantities';
import { getBatchNoList, getNoneBatchItem, type PlanItem, type StockLocation } from '@/stock/outbound/stock';

/** How much of a material a location can give. If no batch is chosen, only stock without a batch counts. */
export function materialStock({ batchNo, batchNoList = [], sourceProductId }: PlanItem, location: StockLocation): number {
  if (!Object.keys(location).length) return 0;
  if (batchNo) return batchNoList.find(({ batch }) => batch === batchNo)?.stock ?? 0;
  const unbatched = getNoneBatchItem(batchNoList);
  if (unbatched || getBatchNoList(batchNoList).length) return unbatched?.stock ?? 0;
  return location.stockMap?.[String(sourceProductId)] ?? 0;
}

/** The planned quantities of manufacturing, by order and material. If the order makes several products, also by product. */
export type PlannedQuantities = Record<string, number | null>;

/** Adds to materials how much manufacturing has planned of them, and how much is still to leave if the server doesn't say it. */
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
