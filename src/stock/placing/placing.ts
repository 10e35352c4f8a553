import type { Id } from '@/api/endpoint';
import type { ReceivedItem, StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import type { PickedForGoods } from '@/api/records/receiving/usedMaterials';
import type { Warehouse, WarehouseSet } from '@/api/records/receiving/warehouses';
import type { FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';
import { withLeft } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { unit } from '@/core/unit';
import { type Amount, isKnown } from '@/core/unit/money';
import { isQuantity, shownQuantity } from '@/vocabulary/quantities';
import type { LineFact } from '@/components/form/EnteredLine';
import { placeName } from '../outbound/stock';
import { goodsName } from '../productLabel';
import type { Material } from '../picking/materials';

/** Goods at a location: what a stock-in puts where. */
export interface PlacedLine {
  /** The plan's line that the goods belong to. */
  warehousingPlanItemId?: Id;
  /** The receiving warehouse, and the location in it. */
  warehouseTopId?: Id;
  warehouseId?: Id;
  /** The location's place as text. */
  warehouseName?: string;
  inboundQuantity: number;
  unitName?: string;
  batchNo?: string;
  gradeProductId?: Id;
  clerkId?: Id;
  clerkName?: string;
  sourceCompanyId?: Id;
  /** How goods are packed that come in packs of no fixed quantity, and what tells these packs from others. */
  packageName?: string;
  customAttribute?: string;
  customValve?: string;
}

/** A line whose goods are to be received. */
export interface ReceivableItem extends StockInItem {
  /** How much its order still plans to yield. */
  planNumber?: number;
  /** Of goods that are entered in their second unit: the line as the server counts it, and what is open of it in both units. */
  inFirstUnit?: { line: StockInItem; open: number; converted: number };
}

/** The materials that the production of so much of some goods has used up. */
export interface UsedUp {
  quantity: number;
  materials: Material[];
}

/** An entry of the goods list. `flag` is set once goods were placed. */
export type PlacedGoods = Omit<ReceivableItem, 'productName'> & {
  productName: string;
  flag: boolean;
  dataList: PlacedLine[];
  used?: UsedUp;
};

/** A warehouse that can receive. `warehouseSets` names the goods that it is kept for; without these it takes all. */
export interface TopWarehouse extends Choice, Pick<Warehouse, 'type' | 'parentId' | 'clerkId' | 'clerkName'> {
  value?: Id;
  warehouseSets?: WarehouseSet[];
}

/** What the form of one product holds. */
export interface PlacingValues {
  reservoirArea?: Choice;
  /** The way to the location, from the top. */
  location?: Choice;
  batchNo?: Choice;
  number?: Choice;
  packageName?: Choice;
  customValve?: Choice;
  planNumber?: Choice;
}

/** How one product is entered. */
export interface PlacingForm {
  /** The form's rows, or what makes them of its values. */
  fields: FormField<PlacingValues>[] | ((held: PlacingValues) => FormField<PlacingValues>[]);
  /** The values that the form proposes after the lines so far. */
  valuesFor: (lines: PlacedLine[]) => GivenValues<PlacingValues>;
  /** What the form fills in by itself after a change of the named row. */
  fillIn?: (changed: string, values: PlacingValues, lines: PlacedLine[]) => GivenValues<PlacingValues>;
  /** The whole of what the values name, such as a batch, if that can be less than what is left of the goods. */
  wholeOf?: (values: PlacingValues, lines: PlacedLine[]) => Amount;
  /** What is wrong with the form's values beside the quantity. */
  faultOf?: (values: PlacingValues, lines: PlacedLine[]) => string | undefined;
  used?: UsedUp;
}

/** How the goods of one source are put away. */
export interface Placing {
  /** Reads how much of the lines may be received, where the document doesn't say it. */
  toReceive?: (items: StockInItem[], doc: StockInDocument, page: Page) => Promise<ReceivableItem[]>;
  /** Types of warehouses that are kept for products; all others are kept for classes of goods. */
  byProduct?: readonly string[];
  /** Loads the warehouses of which one receives all goods. Without this step the locations begin with their warehouses. */
  loadWarehouses?: (items: StockInItem[], rel: PermissionRecord) => Promise<TopWarehouse[]>;
  /** Whose clerks are offered to take the goods over: the chosen warehouse's, or until one is chosen those of the planned one. */
  clerksOf?: 'chosen' | 'planned';
  /** The tree of a warehouse's locations. */
  loadLocations: (warehouse: TopWarehouse, items: StockInItem[], rel: PermissionRecord) => Promise<Choice[]>;
  /** `others` are the other goods of the stock-in, with what was placed of them. */
  formOf: (
    goods: PlacedGoods,
    locations: Choice[],
    doc: StockInDocument,
    rel: PermissionRecord,
    others: PlacedGoods[],
  ) => PlacingForm | Promise<PlacingForm>;
  /** Asks the server which materials so much of the goods has used up. */
  usedUp?: (goods: PlacedGoods, quantity: number, rel: PermissionRecord) => Promise<UsedUp>;
  /** Asks the server whether a location takes the goods. */
  accepts?: (goods: PlacedGoods, line: PlacedLine, rel: PermissionRecord) => Promise<boolean>;
  /** Whoever keeps the area answers for the goods, not the keeper of the whole warehouse. */
  isKeptByArea?: boolean;
  /** The refusal of too much in several lines, where it differs from that of a single one. */
  excess?: string;
  /** The title of the dialogs for helpers, if they aren't called after their positions. */
  crewTitle?: string;
  /** What the user reads who has placed nothing. */
  nothing?: string;
  /** The facts that are shown of a line. */
  describe: (line: PlacedLine) => LineFact[];
  /** The materials that leave their warehouses for the placed goods. */
  pickedFor?: (goods: PlacedGoods[]) => PickedForGoods[];
  /** A line as the stock-in sends it. `index` is its place among the lines of its goods. */
  toSent: (line: PlacedLine, goods: PlacedGoods, index: number) => ReceivedItem;
}

export const toPlacedGoods = (item: ReceivableItem): PlacedGoods => ({
  ...item,
  productName: `${goodsName(item)}  ${item.unitName ?? ''}`,
  flag: false,
  dataList: [],
});

/**
 * The goods with what colleagues have left of them to receive: nothing of goods that `items` don't name any more. What was placed stays,
 * and so do the names, which say the unit.
 */
export function placedWithLeft(goods: PlacedGoods[], items: ReceivableItem[]): PlacedGoods[] {
  const left = items.map(({ productName: _name, ...item }) => item);
  // Inspectors tell a plan line's goods apart: by grade and batch, and good ones from others.
  return withLeft(goods, left, () => ({ noInboundQuantity: 0 }), 'storageInputPlanItemId', 'gradeProductId', 'batch', 'stockTypeMean');
}

/**
 * The goods that the warehouse takes, nothing placed yet: all of them, unless it is kept for some. Warehouses of the types
 * `byProduct` name products, all others classes of goods.
 */
export function goodsFor(
  items: ReceivableItem[],
  { warehouseSets, type = '' }: TopWarehouse,
  byProduct: readonly string[] = ['AUTOMATIC_WAREHOUSE'],
): PlacedGoods[] {
  if (!warehouseSets?.length) return items.map(toPlacedGoods);
  const kept = new Set(warehouseSets.map(({ storageCategoryId }) => String(storageCategoryId)));
  return items.filter(({ productId, goodsId }) => kept.has(String(byProduct.includes(type) ? productId : goodsId))).map(toPlacedGoods);
}

/** What was entered for a product, as a line. The location is the end of the chosen path, which may begin with the warehouse. */
export function placedLine(item: StockInItem, warehouse: TopWarehouse, values: PlacingValues, isKeptByArea = false): PlacedLine {
  const { location, batchNo, number, packageName, customValve } = values;
  const path: TopWarehouse[] = location?.value ?? [];
  const keeper = isKeptByArea ? path[0] : warehouse;
  return {
    warehousingPlanItemId: item.storageInputPlanItemId,
    warehouseTopId: warehouse.value ?? path[0]?.value,
    warehouseId: path.at(-1)?.value,
    warehouseName: placeName(warehouse, path),
    batchNo: batchNo?.value ?? '',
    gradeProductId: item.gradeProductId,
    sourceCompanyId: item.sourceCompanyId,
    clerkId: keeper?.clerkId,
    clerkName: keeper?.clerkName,
    inboundQuantity: Number(number?.value),
    unitName: item.unitName,
    ...(packageName?.value && { packageName: packageName.value }),
    ...(customValve?.value && { customAttribute: item.storageIndefiniteInfoDTO?.customAttribute, customValve: customValve.value }),
  };
}

const isSamePlace = (one: PlacedLine, other: PlacedLine): boolean =>
  one.warehouseId === other.warehouseId &&
  (one.batchNo || '') === (other.batchNo || '') &&
  String(one.gradeProductId || 0) === String(other.gradeProductId || 0) &&
  one.packageName === other.packageName &&
  one.customValve === other.customValve;

/** The lines with one more. A line of the same place grows instead. */
export function withLine(lines: PlacedLine[], added: PlacedLine): PlacedLine[] {
  const place = lines.findIndex((line) => isSamePlace(line, added));
  if (place < 0) return [...lines, added];
  return lines.map((line, index) =>
    index === place ? { ...line, inboundQuantity: unit.math.add(line.inboundQuantity, added.inboundQuantity) } : line,
  );
}

export const isScrap = ({ stockTypeMean }: StockInItem): boolean => stockTypeMean === '废品';
export const isGood = ({ stockTypeMean }: StockInItem): boolean => !stockTypeMean || stockTypeMean === '合格品';

/** The quantity under the state that an inspector has found the line to be in. Good lines need no such entry. */
export function sortedOut(item: StockInItem, quantity: number): ReceivedItem {
  if (isGood(item)) return {};
  return { qualifiedQuantity: 0, defectiveQuantity: isScrap(item) ? 0 : quantity, scrapQuantity: isScrap(item) ? quantity : 0 };
}

/** How much of the goods a line places, as it is shown. */
export const quantityFact = ({ inboundQuantity, unitName }: PlacedLine): LineFact => ({
  label: '入库量',
  value: shownQuantity(inboundQuantity, unitName),
});

/** How much was placed. */
export const placedOf = (lines: PlacedLine[]): number => unit.math.add(...lines.map(({ inboundQuantity }) => inboundQuantity));

/** The quantity that is left to place after these lines. */
export const quantityLeft = ({ noInboundQuantity }: StockInItem, lines: PlacedLine[]): string =>
  String(Math.max(0, unit.math.subtract(noInboundQuantity, placedOf(lines))));

/**
 * Why the quantity cannot be placed after these lines. Where nobody knows how much is still to come in, the server decides. `whole` is all
 * that there is of a part of the goods.
 */
export function quantityFault(item: StockInItem, text: string, lines: PlacedLine[], excess?: string, whole?: Amount): string | undefined {
  if (!isQuantity(text, item.unitType, { wholes: [quantityLeft(item, lines), whole] })) return '入库量输入格式不正确';
  if (!isKnown(item.noInboundQuantity)) return undefined;
  if (unit.math.subtract(unit.math.add(text, placedOf(lines)), item.noInboundQuantity) <= 0) return undefined;
  return (lines.length && excess) || '入库量不能大于未入库量';
}
