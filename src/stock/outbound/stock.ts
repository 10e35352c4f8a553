import type { Choice } from '@/components/picker/choice';

/** What a warehouse has of a batch. One entry of a list may stand for the stock without a batch. */
export interface BatchStock {
  batch?: string;
  stock?: number;
  sourceProductId?: string;
  gradeProductId?: string;
  warehouseId?: string;
  label?: string;
  value?: string;
}

export interface PlanItem {
  /** The chosen batch. */
  batchNo?: string;
  batchNoList?: BatchStock[];
  gradeProductId?: string;
  sourceProductId?: string;
}

/** A warehouse or a location in it, with what it holds by product and by grade. */
export interface StockLocation extends Choice {
  stock?: number;
  stockMap?: Record<string, number>;
  gradeViewBOMap?: Record<string, { stock?: number }>;
}

export const getBatchNoList = (list: BatchStock[] = []): BatchStock[] => list.filter(({ batch }) => Boolean(batch));
export const getNoneBatchItem = (list: BatchStock[] = []): BatchStock | undefined => list.find(({ batch }) => !batch);

/** How much of a plan's line the location can give. */
export function getStockQuantity(planItem: PlanItem, location: StockLocation): number {
  if (!Object.keys(location).length) return 0;
  const { batchNo, batchNoList, gradeProductId, sourceProductId } = planItem;
  const batches = getBatchNoList(batchNoList);
  if (batchNo) return batches.find(({ batch }) => batch === batchNo)?.stock ?? 0;
  // Where there are batches, only the stock without one can be had without choosing.
  if (batches.length) return getNoneBatchItem(batchNoList)?.stock ?? 0;
  if (gradeProductId) return location.gradeViewBOMap?.[gradeProductId]?.stock ?? 0;
  return location.stockMap?.[String(sourceProductId)] ?? 0;
}

/** The way to the only location, from the top. Where there are several, none: the user chooses. */
export function extractFirstValues(tree: Choice[] = []): Choice[] {
  const [only, ...others] = tree;
  if (!only || others.length) return [];
  const below = only.children ?? [];
  const path = extractFirstValues(below);
  return below.length && !path.length ? [] : [only, ...path];
}

/** The way to the first location of all. */
export const firstPlace = ([first]: Choice[] = []): Choice[] => (first ? [first, ...firstPlace(first.children)] : []);

/** Where a location is, as text. A warehouse without locations stands for itself. */
export function placeName(warehouse: Choice, path: Choice[]): string {
  const place = path.map(({ label }) => label).join(' ');
  return !warehouse.value || place === warehouse.label ? place : `${warehouse.label} ${place}`;
}
