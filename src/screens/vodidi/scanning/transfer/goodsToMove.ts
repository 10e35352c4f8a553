import { isYes } from '@/core/flags';
import type { GoodsToMove } from '@/api/records/scanning/scannedTransfers';
import type { ScanAnswer, ScannedPlace } from '@/api/records/scanning/scanning';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { showGoods } from '../work/shownGoods';
import { sameBy, type ScannedLine } from '../work/lines';
import { joinNames } from '../work/place';
import type { Found } from '../work/scanJob';
import { illegal } from '../work/ScanSession';

/** Goods for an order. `planIndex` is the place of the order's line that takes them. */
export interface OrderedGoods extends GoodsToMove {
  planIndex?: number;
}

const placeFields = ['warehouseTopId', 'midWarehouseId', 'warehouseId'] as const;

/** Whether two scans fall into one line: the goods have the same place, the same line of the order, and the same values in these fields. */
export const sameGoods = (...fields: (keyof OrderedGoods)[]) => {
  const isSame = sameBy<OrderedGoods>('productId', ...placeFields, ...fields);
  // For goods that are taken back, the line is unknown.
  return (one: OrderedGoods, { planIndex = one.planIndex, ...other }: OrderedGoods): boolean =>
    planIndex === one.planIndex && isSame(one, other);
};

function refusalOf(goods: GoodsToMove[], untested: string): string | undefined {
  if (goods.some(({ productId }) => !productId)) return illegal;
  if (goods.some(({ needTest, productInspectionItemId }) => isYes(needTest) && !productInspectionItemId)) return untested;
  return goods.some(({ warehouseTopId }) => !warehouseTopId) ? '商品还未入库,请先入库后再操作' : undefined;
}

/** The goods of an answer. They can only be moved if they were received and, if necessary, inspected. */
export function foundToMove(
  { bo, codeType }: ScanAnswer<GoodsToMove>,
  isBack: boolean,
  untested: string,
): Omit<Found<OrderedGoods, never>, 'document' | 'take'> {
  const goods = [bo ?? []].flat();
  return { codeType, goods, refusal: isBack ? undefined : refusalOf(goods, untested) };
}

/** A line of an order that asks for the scanned goods, and how much more of them. */
export interface AskingLine {
  planIndex: number;
  open: Amount;
}

const { add } = unit.math;

/**
 * Gives goods to the first line with room for them beside earlier scans. If there is none, it throws what `refuse` makes of how much
 * the lines ask for and how much they have.
 */
export function allotted(
  goods: OrderedGoods,
  scanned: readonly ScannedLine<OrderedGoods>[],
  asking: AskingLine[],
  refuse: (open: number, had: number) => string,
): OrderedGoods {
  const hadBy = (planIndex: number): number =>
    add(...scanned.filter((line) => line.planIndex === planIndex).map(({ quantity }) => quantity));
  const taking = asking.find(({ planIndex, open }) => add(hadBy(planIndex), goods.num) <= add(open));
  if (taking) return { ...goods, planIndex: taking.planIndex };
  throw refuse(add(...asking.map(({ open }) => open)), add(...asking.map(({ planIndex }) => hadBy(planIndex))));
}

/** Goods as products are shown, with what their pack holds. */
export const showMoved = (
  line: GoodsToMove & { quantity?: Amount },
  ...more: [billNo: string, facts: ProductLine['expandList']]
): ProductLine => ({
  ...showGoods(line, ...more),
  packageValueList: line.specification ? [`${line.specification}${line.oldUnitName ?? ''}`] : undefined,
});

/** A place as orders name it: by its last level, and without the warehouse. */
export function orderPlace(place: ScannedPlace): { id?: string; name: string } {
  const { warehouseTopId, warehouseTopName, midWarehouseId, midWarehouseName, warehouseId, warehouseName } = place;
  if (String(warehouseTopId) === String(midWarehouseId)) return { id: warehouseTopId, name: warehouseTopName ?? '' };
  return {
    id: warehouseId || midWarehouseId || undefined,
    name: joinNames([midWarehouseId, midWarehouseName], [warehouseId, warehouseName]),
  };
}
