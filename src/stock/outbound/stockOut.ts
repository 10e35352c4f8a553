import type { Id } from '@/api/endpoint';
import type { BatchQuery, StockPlace } from '@/api/records/receiving/stock';
import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import type { StockCheck } from '@/api/records/receiving/usedMaterials';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { isCounted, isQuantity } from '@/vocabulary/quantities';
import type { BatchStock } from './stock';

/** Goods of a plan item at one location: how much leaves it, or comes back to it. */
export interface StockLine {
  storageOutPlanItemId?: Id;
  storageOutItemId?: Id;
  /** The warehouse, and the location in it. */
  stockId?: Id;
  placeId?: Id;
  warehouseName: string;
  batchNo?: string;
  quantity: number;
  /** The unit in which the quantity was entered. */
  unitName?: string;
  /** Who keeps the warehouse. */
  custodianId?: string;
  custodianName?: string;
  sourceType?: string;
  /** The product that leaves, where there are alternatives to the planned one. */
  sourceProductId?: Id;
  indefiniteId?: Id;
  productName?: string;
}

/** A line with its product and grade, to be compared with other goods. */
export interface TakenLine extends StockLine {
  gradeProductId?: Id;
}

/** A line of a stock-out plan, or of what was issued of one, with what the user has entered. */
export interface OutItem extends StockOutItem {
  /** The stock of each batch at the chosen location. */
  batchNoList?: BatchStock[];
  selected?: StockLine[];
}

/** A plan, or what was issued of one. */
export interface OutPlan extends StockOutDocument {
  storageOutPlanItemList?: OutItem[];
  storageOutItemList?: OutItem[];
  /** The warehouse that the user has chosen. */
  _warehouse?: Chosen<StockPlace>;
}

/** What a stock-out screen tells the dialogs about its plans. */
export interface StockOutSettings {
  rel: PermissionRecord;
  /** "SALES_ORDER" for goods that were sold. */
  planType?: string;
  /** Batches are chosen and shown. */
  showBatch?: boolean;
  /** On what occasion batches are looked up, such as "PRODUCT_OUTBOUND". */
  moduleEnum?: string;
  /** Which stock counts: `stockType` and `updateType`. */
  batchParams?: BatchQuery;
  /** The server is asked whether the stock allows a line before it is added. */
  stockOutType?: StockCheck['stockOutType'];
  /** The warehouses that there were to choose from. */
  topWarehouses?: Choice[];
}

/** The settings alone, as one dialog hands them to the next. */
export const settingsOf = (props: StockOutSettings): StockOutSettings => {
  const { rel, planType, showBatch, moduleEnum, batchParams, stockOutType, topWarehouses } = props;
  return { rel, planType, showBatch, moduleEnum, batchParams, stockOutType, topWarehouses };
};

const { add, subtract } = unit.math;

/** A quantity that can leave, not below 0. Counted goods go out whole, even where the plan asks for a part of one. */
const toQuantity = (quantity: number, item: OutItem): number => {
  const open = Math.max(0, quantity);
  return isCounted(item.unitType) ? Math.ceil(open) : unit.math.round(open, 6);
};

const sumOf = (lines: StockLine[]): number => add(...lines.map(({ quantity }) => quantity));

type Place = Pick<StockLine, 'placeId' | 'batchNo' | 'sourceProductId' | 'indefiniteId'>;

const placeKey = ({ placeId, batchNo, sourceProductId, indefiniteId }: Place): string =>
  [placeId, batchNo, sourceProductId, indefiniteId].map((part) => part ?? '').join('|');
const isSamePlace = (one: Place, other: Place): boolean => placeKey(one) === placeKey(other);

/** The lines with one more. A line of the same location, batch and product grows instead. */
export function withStockLine(lines: StockLine[], added: StockLine): StockLine[] {
  if (!lines.some((line) => isSamePlace(line, added))) return [...lines, added];
  return lines.map((line) => (isSamePlace(line, added) ? { ...line, quantity: add(line.quantity, added.quantity) } : line));
}

/** The lines that were entered for an item, each with its product and grade. */
export const takenFor = ({ selected = [], sourceProductId, gradeProductId }: OutItem): TakenLine[] =>
  selected.map((line) => ({ sourceProductId, gradeProductId, ...line }));

/** How much of the item's product and grade these lines take from a location. */
export function takenOf({ sourceProductId, gradeProductId }: OutItem, { placeId, batchNo }: Place, taken: TakenLine[]): number {
  const keyOf = (line: Partial<TakenLine>): string =>
    [line.placeId, line.batchNo, line.sourceProductId, line.gradeProductId].map((part) => part || '').join('|');
  const own = keyOf({ placeId, batchNo, sourceProductId, gradeProductId });
  return sumOf(taken.filter((line) => keyOf(line) === own));
}

/** How much more can be issued: by the plan, and by the stock of the location and batch. */
export const openToIssue = (item: OutItem, stock: number, lines: StockLine[], place: Place): { planned: number; stocked: number } => ({
  planned: toQuantity(subtract(item.remainingStockOutCount, sumOf(lines)), item),
  stocked: toQuantity(subtract(stock, sumOf(lines.filter((line) => isSamePlace(line, place)))), item),
});

/** What was issued and has not come back, in the unit of the plan. */
const notReturned = (item: OutItem): number =>
  item.convertRatio ? subtract(item.convertOutPlanCount, item.convertUntreadCount) : subtract(item.outPlanCount, item.untreadCount);

/** How much more can be returned after these lines. */
export const openToReturn = (item: OutItem, lines: StockLine[]): number => Math.max(0, subtract(notReturned(item), sumOf(lines)));

/** Why the text is no quantity of the item. */
export function formatFault(verb: string, text: string, item: OutItem): string | undefined {
  if (isQuantity(text, item.unitType, { decimals: 6 })) return undefined;
  return `${verb}量请输入${isCounted(item.unitType) ? '正整数' : '数字（可保留6位小数）'}`;
}
