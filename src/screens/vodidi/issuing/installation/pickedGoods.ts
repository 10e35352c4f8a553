import { isYes } from '@/core/flags';
import type { ProjectItem } from '@/api/records/issuing/installationProjects';
import type { StockPlace } from '@/api/records/receiving/stock';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { isCounted, isNumber, isQuantity } from '@/vocabulary/quantities';
import { movedUnit } from '@/stock/movedUnit';
import { asAlternative, ownIndex } from '@/stock/outbound/alternatives';
import { placeName } from '@/stock/outbound/stock';
import type { OutItem, StockLine } from '@/stock/outbound/stockOut';
import { goodsName } from '@/stock/productLabel';

const { add, subtract, multiply } = unit.math;

/** A line of a project that is being issued. */
export type Goods = OutItem & Pick<ProjectItem, 'subjectName' | 'convertUnitType'>;

/** How a line leaves: from one location, or from the several locations of `lines`. */
export interface PickedGoods {
  planned: Goods;
  /** Which of the products that may leave is chosen. */
  alternative: number;
  /** The way to the location. */
  path: Choice[];
  quantity: string;
  lines: StockLine[];
}

export const toPicked = (planned: Goods): PickedGoods => ({ planned, alternative: ownIndex(planned), path: [], quantity: '', lines: [] });

/** The product that leaves, with all that is known of the plan's line. */
export const leavingGoods = ({ planned, alternative }: PickedGoods): Goods => asAlternative(planned, alternative);

/** What the leaving product is called. Those that may replace the planned one have whole names already. */
export const leavingName = ({ planned, alternative }: PickedGoods): string =>
  planned.classGoods?.[alternative]?.productName ?? goodsName(planned);

/** "45片": how much the plan has left. Goods with a second unit are issued in that. */
export const remaining = (goods: Goods): string => `${bounds(goods, {}, []).planned}${movedUnit(goods).unitName}`;

/** How much can still leave, by the plan and by the location. */
function bounds(goods: Goods, place: StockPlace, lines: StockLine[]): { planned: number; stocked?: Amount } {
  const { convertRatio, convertUnitType, convertPlanNum, convertOutPlanCount, remainingStockOutCount } = goods;
  const total = add(...lines.map(({ quantity }) => quantity));
  // A product that replaces the planned one takes nothing from the stock of that.
  const isSame = ({ sourceProductId = goods.sourceProductId }: StockLine): boolean => sourceProductId === goods.sourceProductId;
  const there = add(...lines.filter((line) => line.placeId === place.warehouseId && isSame(line)).map(({ quantity }) => quantity));
  if (!convertRatio) {
    const stocked = place.stock === undefined ? undefined : subtract(place.stock, there);
    return { planned: subtract(remainingStockOutCount, total), stocked };
  }
  const stocked = subtract(multiply(place.stock, convertRatio), there);
  return {
    planned: subtract(convertPlanNum, convertOutPlanCount, total),
    stocked: isCounted(convertUnitType) ? Math.trunc(stocked) : unit.currency(stocked, { prefix: '', fixed: 6 }),
  };
}

/** Why this quantity cannot leave a location, beside the quantities that leave others. */
export function pickingFault(goods: Goods, quantity: string, place: Chosen<StockPlace> = {}, lines: StockLine[] = []): string | undefined {
  const { planned, stocked } = bounds(goods, place, lines);
  const isWhole = isNumber(quantity, { decimals: 0 });
  const isRight = goods.subjectName === '固定资产' ? isWhole : isQuantity(quantity, undefined, { wholes: [planned, stocked] });
  if (!isRight) return '请输入正确格式的数量（固定资产为正整数，其余至多四位小数）';
  if (isYes(place.isLock)) return '该仓库已锁定，不能出库';
  if (isCounted(movedUnit(goods).unitType) && !isWhole) return '出库量请输入正整数';
  if (Number(quantity) > planned) return `出库量不能大于剩余计划量：${planned}`;
  return stocked !== undefined && Number(quantity) > Number(stocked) ? `出库量不能大于剩余库存量：${stocked}` : undefined;
}

/** Why the entered quantity cannot leave its single location. */
export const quantityFault = (picked: PickedGoods): string | undefined =>
  picked.quantity ? pickingFault(leavingGoods(picked), picked.quantity, picked.path.at(-1)) : undefined;

/** The lines that leave for a plan's line. Empty until both location and quantity are entered. */
export function pickedLines(picked: PickedGoods, warehouse: Chosen<StockPlace>): StockLine[] {
  const { path, quantity, lines } = picked;
  const place = path.at(-1);
  if (lines.length || !place || !quantity) return lines;
  const { storageOutPlanItemId, storageOutItemId, sourceType, classGoods, ...goods } = leavingGoods(picked);
  const { sourceProductId, productName, storageIndefiniteInfoDTO } = goods;
  const indefiniteId = storageIndefiniteInfoDTO?.indefiniteId;
  return [
    {
      storageOutPlanItemId,
      storageOutItemId,
      sourceType,
      quantity: Number(quantity),
      unitName: movedUnit(goods).unitName,
      ...(classGoods && { sourceProductId, indefiniteId, productName }),
      stockId: warehouse.value,
      placeId: place.value,
      warehouseName: placeName(warehouse, path),
      custodianId: warehouse.clerkId,
      custodianName: warehouse.clerkName,
    },
  ];
}
