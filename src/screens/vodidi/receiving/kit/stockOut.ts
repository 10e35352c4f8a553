import type { BatchQuery, StockPlace } from '@/api/stock';
import type { Chosen } from '@/components/form/formField';
import type { PermissionRecord } from '@/components/page/permissions';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import { isCounted } from '@/vocabulary/quantities';
import type { DispatchRecord } from './dispatchApi';
import type { PlanItem } from './stock';

type Id = string | number;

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
}

/** A line of a stock-out plan, or of what was issued of one. */
export interface OutItem extends PlanItem {
  storageOutPlanItemId?: Id;
  storageOutItemId?: Id;
  productId?: Id;
  goodsId?: Id;
  /** Where the goods were issued from. */
  warehouseId?: Id;
  productSourceType?: string;
  productName?: string;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  unitType?: string;
  sourceType?: string;
  sourceCompanyId?: Id;
  sourceRelationOrderId?: Id;
  sourceRelationOrderType?: string;
  sourceRelationOrderSn?: string;
  relationOrderSn?: string;
  productCode?: string;
  /** What is still to be issued. */
  remainingStockOutCount?: number | string;
  outPlanCount?: number | string;
  untreadCount?: number | string;
  convertRatio?: number | string;
  convertOutPlanCount?: number | string;
  convertUntreadCount?: number | string;
  /** From the unit in which the goods were issued to the one in which they are shown. */
  swapScale?: number | string;
  /** What the user has entered. */
  selected?: StockLine[];
}

/** A plan, or what was issued of one. */
export interface OutPlan {
  storageOutPlanId?: Id;
  sourceType?: string;
  storageOutPlanItemList?: OutItem[];
  storageOutItemList?: OutItem[];
  sendStaffList?: DispatchRecord[];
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
}

/** A line as the server takes it: how much leaves a location, or comes back to it. */
export interface MovedLine extends Omit<StockLine, 'stockId' | 'quantity'> {
  warehouseId?: Id;
  outPlanCount?: number;
  outQuantity?: number;
  stockOutProductDetailId?: Id;
}

/** What the dialogs make of a plan: who moves which goods. */
export interface StockMove {
  storageOutPlanId?: Id;
  planType?: string;
  sendStaffList: DispatchRecord[];
  storageOutItemList: MovedLine[];
}

const { add, subtract, multiply } = unit.math;

/** Not below 0. Counted goods go out whole, even where the plan asks for a part of one. */
const toQuantity = (quantity: number, item: OutItem): number => {
  const open = Math.max(0, quantity);
  return isCounted(item.unitType) ? Math.ceil(open) : Number(unit.currency(open, { prefix: '', fixed: 6 }));
};

const sumOf = (lines: StockLine[]): number => add(...lines.map(({ quantity }) => quantity));

type Place = Pick<StockLine, 'placeId' | 'batchNo'>;

const isSamePlace = (one: Place, other: Place): boolean =>
  String(one.placeId) === String(other.placeId) && (one.batchNo || '') === (other.batchNo || '');

/** The lines with one more. What was entered for the same location and batch already grows. */
export function withStockLine(lines: StockLine[], added: StockLine): StockLine[] {
  if (!lines.some((line) => isSamePlace(line, added))) return [...lines, added];
  return lines.map((line) => (isSamePlace(line, added) ? { ...line, quantity: add(line.quantity, added.quantity) } : line));
}

/** How much more can be issued: by the plan, and by the stock of that location and batch. */
export const openToIssue = (item: OutItem, stock: number, lines: StockLine[], place: Place): { planned: number; stocked: number } => ({
  planned: toQuantity(subtract(item.remainingStockOutCount, sumOf(lines)), item),
  stocked: toQuantity(subtract(stock, sumOf(lines.filter((line) => isSamePlace(line, place)))), item),
});

/** What was issued and has not come back, in the unit of the plan. */
const notReturned = (item: OutItem): number =>
  item.convertRatio ? subtract(item.convertOutPlanCount, item.convertUntreadCount) : subtract(item.outPlanCount, item.untreadCount);

/** The same in the unit in which the goods are shown. */
export const getReturnAmount = (item: OutItem): number =>
  Number(item.swapScale) > 0 ? multiply(notReturned(item), item.swapScale) : notReturned(item);

const less = (amount: number, lines: StockLine[]): number => Math.max(0, subtract(amount, sumOf(lines)));

/** How much more can be returned. The form proposes the shown unit when it opens, and the plan's once a location is chosen. */
export const openToReturn = (item: OutItem, lines: StockLine[]): { atFirst: number; atPlace: number } => ({
  atFirst: less(getReturnAmount(item), lines),
  atPlace: less(notReturned(item), lines),
});

/** Why the text is no quantity of the item. */
export function formatFault(verb: string, text: string, item: OutItem): string | undefined {
  if (isCounted(item.unitType)) return regexp.posInt.test(text) ? undefined : `${verb}量请输入正整数`;
  return regexp.currencyMS.test(text) ? undefined : `${verb}量请输入数字（可保留6位小数）`;
}
