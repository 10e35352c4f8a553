import type { HoldingPlace, MovedGoods, TransferLine } from '@/api/records/issuing/offSiteOrders';
import type { Choice } from '@/components/picker/choice';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';
import type { StockLocation } from '@/stock/outbound/stock';

/** Goods are loaded from own locations ("out"), or put into those of a warehouse elsewhere ("in"). */
export type Direction = 'out' | 'in';

const { add, subtract } = unit.math;

/** The locations as a picker takes them, with what they hold of the line. */
export const toPlaces = (nodes: HoldingPlace[]): StockLocation[] =>
  nodes.map(({ firstWarehouseId, firstWarehouseName, stock, warehouseItemList }) => ({
    label: firstWarehouseName,
    value: firstWarehouseId,
    stock,
    children: toPlaces(warehouseItemList ?? []),
  }));

/** How much of a line there is to move: the quantity that is still to be loaded, or the one that was. */
export const toMove = ({ planQuantity, outQuantity }: TransferLine, direction: Direction): number =>
  Math.max(0, direction === 'out' ? subtract(planQuantity, outQuantity) : Number(outQuantity) || 0);

/** The unit in which a line counts. */
export const unitOf = (line: TransferLine): string => getUnitName({ ...line, ...line.productInfo });

const sumOf = (entries: MovedGoods[]): number => add(...entries.map(({ quantity }) => quantity));

/** A location from or to which goods are moved, with its stock. When goods are put away, the stock doesn't matter. */
export interface Place {
  placeId: unknown;
  stock?: number;
}

/** How much more can be moved beside these entries. The line limits all of them, the location's stock those at that location. */
export function openAt(line: TransferLine, direction: Direction, { placeId, stock }: Place, entries: MovedGoods[]): number {
  const planned = subtract(toMove(line, direction), sumOf(entries));
  const atPlace = entries.filter(({ warehouseId }) => String(warehouseId) === String(placeId));
  const stocked = stock === undefined ? planned : subtract(stock, sumOf(atPlace));
  return Math.max(0, Math.min(planned, stocked));
}

/** Why the quantity cannot be moved. */
export function movedFault(text: string, { unitType }: TransferLine, open: number): string | undefined {
  if (text.trim() && Number(text) === 0) return '移库量为0';
  if (text.length > 11 && Number(text) !== open) return '移库量最大11位';
  if (!isQuantity(text, unitType, { wholes: [open] })) return '移库量为非法字符';
  return Number(text) > open ? `超出最大移库量:${open}` : undefined;
}

/** One entry of a line: how much of it leaves a location, or goes there. */
export const movedEntry = (line: TransferLine, warehouse: Choice, path: Choice[], quantity: number): MovedGoods => ({
  keyId: line.keyId,
  itemId: line.itemId,
  orderSn: line.orderSn,
  sourceProductId: line.sourceProductId || line.productId,
  gradeProductId: line.gradeProductId,
  batch: line.batch,
  warehouseTopId: warehouse.value,
  warehouseId: path.at(-1)?.value,
  warehouseName: warehouse.label,
  locationName: path.map(({ label }) => label).join('/'),
  quantity,
});

/** The entries with one more. It is added to an entry at the same location. */
export function withEntry(entries: MovedGoods[], added: MovedGoods): MovedGoods[] {
  const place = entries.findIndex(({ warehouseId }) => String(warehouseId) === String(added.warehouseId));
  if (place < 0) return [...entries, added];
  return entries.map((entry, index) => (index === place ? { ...entry, quantity: add(entry.quantity, added.quantity) } : entry));
}
