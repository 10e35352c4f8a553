import type { Choice, FormValues } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';
import { placeName } from '../kit/stock';

type Id = string | number;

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
  unitName?: string | null;
  batchNo?: string;
  gradeProductId?: Id;
  clerkId?: string;
  clerkName?: string;
  sourceCompanyId?: Id;
  /** How goods are packed that come in packs of no fixed quantity, and what tells these packs from others. */
  packageName?: string;
  customAttribute?: string | null;
  customValve?: string;
}

/** What is read of a plan's line to place its goods. */
export interface PlaceableItem {
  storageInputPlanItemId?: Id;
  productId?: Id;
  goodsId?: Id;
  gradeProductId?: Id;
  sourceCompanyId?: Id;
  subjectId?: Id;
  productName?: string;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  unitName?: string | null;
  unitType?: string;
  storageIndefiniteInfoDTO?: { customAttribute?: string | null; customValve?: Id | null; packageInfo?: string | null } | null;
  /** What has not been received yet. */
  noInboundQuantity?: number | string | null;
}

/** An entry of the goods list. `flag` is set once goods were placed. */
export type PlacedGoods<Item extends PlaceableItem = PlaceableItem> = Item & { flag: boolean; dataList: PlacedLine[] };

/** A warehouse that can receive. `warehouseSets` names what it is kept for; without it the warehouse takes everything. */
export interface TopWarehouse {
  label?: string;
  value?: Id;
  type?: string;
  clerkId?: string;
  clerkName?: string;
  warehouseSets?: { storageCategoryId?: Id }[] | null;
}

export const toPlacedGoods = <Item extends PlaceableItem>(item: Item): PlacedGoods<Item> => ({
  ...item,
  productName: `${item.productName ?? ''}  ${item.unitName ?? ''}`,
  flag: false,
  dataList: [],
});

/**
 * The goods that the warehouse is kept for, nothing placed yet. Nothing when the warehouse takes everything: then what has
 * been placed stays. Warehouses of the types `byProduct` name products, all others classes of goods.
 */
export function goodsFor<Item extends PlaceableItem>(
  items: Item[],
  { warehouseSets, type = '' }: TopWarehouse,
  byProduct: readonly string[] = ['AUTOMATIC_WAREHOUSE'],
): PlacedGoods<Item>[] | undefined {
  if (!warehouseSets?.length) return undefined;
  const kept = new Set(warehouseSets.map(({ storageCategoryId }) => String(storageCategoryId)));
  return items.filter(({ productId, goodsId }) => kept.has(String(byProduct.includes(type) ? productId : goodsId))).map(toPlacedGoods);
}

/** What was entered for a product, as a line. The location is the end of the chosen path, which may begin with the warehouse. */
export function placedLine(item: PlaceableItem, warehouse: TopWarehouse, values: FormValues): PlacedLine {
  const { location, batchNo, number, packageName, customValve } = values;
  const path: Choice[] = location?.value ?? [];
  return {
    warehousingPlanItemId: item.storageInputPlanItemId,
    warehouseTopId: warehouse.value ?? path[0]?.value,
    warehouseId: path.at(-1)?.value,
    warehouseName: placeName(warehouse, path),
    batchNo: batchNo?.value ?? '',
    gradeProductId: item.gradeProductId,
    sourceCompanyId: item.sourceCompanyId,
    clerkId: warehouse.clerkId,
    clerkName: warehouse.clerkName,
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

/** The lines with one more. What comes to the same place joins the line that is there. */
export function withLine(lines: PlacedLine[], added: PlacedLine): PlacedLine[] {
  const place = lines.findIndex((line) => isSamePlace(line, added));
  if (place < 0) return [...lines, added];
  return lines.map((line, index) =>
    index === place ? { ...line, inboundQuantity: unit.math.add(line.inboundQuantity, added.inboundQuantity) } : line,
  );
}

/** Why the quantity cannot be placed beside these lines. */
export function quantityFault(item: PlaceableItem, text: string, lines: PlacedLine[]): string | undefined {
  if (!isQuantity(text, item.unitType)) return '入库量输入格式不正确';
  const placed = unit.math.add(text, ...lines.map(({ inboundQuantity }) => inboundQuantity));
  return unit.math.subtract(placed, item.noInboundQuantity) > 0 ? '入库量不能大于未入库量' : undefined;
}
