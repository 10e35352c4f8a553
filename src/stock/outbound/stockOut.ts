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
  /** Who keeps the warehouse. */
  custodianId?: string;
  custodianName?: string;
  sourceType?: string;
  /** Where others may leave in place of the planned product: the one that does. */
  sourceProductId?: Id;
  indefiniteId?: Id;
  productName?: string;
}

/** The same beside the goods for which it leaves. */
export interface TakenLine extends StockLine {
  gradeProductId?: Id;
}

/** A line of a stock-out plan, or of what was issued of one, with what the user has entered. */
export interface OutItem extends StockOutItem {
  /** What the chosen location holds of each batch. */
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

/** Not below 0. Counted goods go out whole, even where the plan asks for a part of one. */
const toQuantity = (quantity: number, item: OutItem): number => {
  const open = Math.max(0, quantity);
  return isCounted(item.unitType) ? Math.ceil(open) : Number(unit.currency(open, { prefix: '', fixed: 6 }));
};

const sumOf = (lines: StockLine[]): number => add(...lines.map(({ quantity }) => quantity));

type Place = Pick<StockLine, 'placeId' | 'batchNo' | 'sourceProductId' | 'indefiniteId'>;

const placeKey = ({ placeId, batchNo, sourceProductId, indefiniteId }: Place): string =>
  [placeId, batchNo, sourceProductId, indefiniteId].map((part) => part ?? '').join('|');
const isSamePlace = (one: Place, other: Place): boolean => placeKey(one) === placeKey(other);

/** The lines with one more. What was entered for the same location, batch and product already grows. */
export function withStockLine(lines: StockLine[], added: StockLine): StockLine[] {
  if (!lines.some((line) => isSamePlace(line, added))) return [...lines, added];
  return lines.map((line) => (isSamePlace(line, added) ? { ...line, quantity: add(line.quantity, added.quantity) } : line));
}

/** What leaves for one of the goods, each with the product and the grade of which it is. */
export const takenFor = ({ selected = [], sourceProductId, gradeProductId }: OutItem): TakenLine[] =>
  selected.map((line) => ({ sourceProductId, gradeProductId, ...line }));

/** How much of that is the same as the item would take at a location. */
export function takenOf({ sourceProductId, gradeProductId }: OutItem, { placeId, batchNo }: Place, taken: TakenLine[]): number {
  const keyOf = (line: Partial<TakenLine>): string =>
    [line.placeId, line.batchNo, line.sourceProductId, line.gradeProductId].map((part) => part || '').join('|');
  const own = keyOf({ placeId, batchNo, sourceProductId, gradeProductId });
  return sumOf(taken.filter((line) => keyOf(line) === own));
}

/** How much more can be issued: by the plan, and by the stock of that location and batch. */
export const openToIssue = (item: OutItem, stock: number, lines: StockLine[], place: Place): { planned: number; stocked: number } => ({
  planned: toQuantity(subtract(item.remainingStockOutCount, sumOf(lines)), item),
  stocked: toQuantity(subtract(stock, sumOf(lines.filter((line) => isSamePlace(line, place)))), item),
});

/** What was issued and has not come back, in the unit of the plan. */
const notReturned = (item: OutItem): number =>
  item.convertRatio ? subtract(item.convertOutPlanCount, item.convertUntreadCount) : subtract(item.outPlanCount, item.untreadCount);

/** How much more can be returned beside these lines. */
export const openToReturn = (item: OutItem, lines: StockLine[]): number => Math.max(0, subtract(notReturned(item), sumOf(lines)));

/** Why the text is no quantity of the item. */
export function formatFault(verb: string, text: string, item: OutItem): string | undefined {
  if (isQuantity(text, item.unitType, 6)) return undefined;
  return `${verb}量请输入${isCounted(item.unitType) ? '正整数' : '数字（可保留6位小数）'}`;
}
