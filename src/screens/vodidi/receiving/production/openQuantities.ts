import { call } from '@/api/endpoint';
import type { PlanQuantity, ReceivedItem, StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { isGood, isScrap, type ReceivableItem, sortedOut } from '@/stock/placing/placing';
import { isCounted } from '@/vocabulary/quantities';
import { byStockType } from './stockTypes';

const { add, subtract, multiply, divide, round } = unit.math;

type Figure = 'qualifiedPlanQuantity' | 'qualifiedQuantity' | 'wasterPlanQuantity' | 'wasterQuantity';

/** What was planned and received under a plan, by the numbers of plan and order and by product. */
export type PlanQuantities = Record<string, PlanQuantity | undefined>;

export const planQuantities = async (
  { storageInputPlanId, id = storageInputPlanId }: StockInDocument,
  page: Page,
): Promise<PlanQuantities> => (await page.read(call(vodidiStorage.getPlanQuantityOverLoad, { storageInputPlanId: id }))) ?? {};

/** What is still to come of a product: in all, of good quality, and as scrap. */
export interface OpenQuantities {
  totleNumber: number;
  planNumber: number;
  waste: number;
}

/** A quantity, or 0 if it is negative: more may have come in than was planned. */
const getPositiveNegative = (quantity: number): number => Math.max(0, quantity);

export const planOf = (item: StockInItem, plans: PlanQuantities): PlanQuantity | undefined =>
  plans[[item.warehousingPlanSn, item.sourceRelationOrderSn, item.productId].join('&&')];

export const openOf = (plan: PlanQuantity): OpenQuantities => ({
  totleNumber: subtract(plan.inboundPlanQuantity, plan.inboundQuantity),
  planNumber: getPositiveNegative(subtract(plan.qualifiedPlanQuantity, plan.qualifiedQuantity)),
  waste: getPositiveNegative(subtract(plan.wasterPlanQuantity, plan.wasterQuantity)),
});

/** The figures of a grade, which never exceed those of its product. */
function ofGrade(plan: PlanQuantity, grade: Pick<PlanQuantity, Figure> = {}): PlanQuantity {
  const lower = (name: Figure): number => Math.min(Number(plan[name]) || 0, Number(grade[name]) || 0);
  return {
    ...plan,
    qualifiedPlanQuantity: lower('qualifiedPlanQuantity'),
    qualifiedQuantity: lower('qualifiedQuantity'),
    wasterPlanQuantity: lower('wasterPlanQuantity'),
    wasterQuantity: lower('wasterQuantity'),
  };
}

const found = byStockType('qualifiedQuantity');
const foundConverted = byStockType('convertInboundQuantity', 'convertDefectiveQuantity', 'convertScrapQuantity');

/**
 * What a plan has open of a line, in the smaller of the line's units: the plan counts in the first one, of which 10 boxes can be 120 pieces
 * of the line. In a larger second unit the line's own figures are the lower ones.
 */
function inSmallerUnit(open: OpenQuantities, item: StockInItem): OpenQuantities {
  const { planQuantity, convertPlanNum } = item;
  if (!convertPlanNum) return open;
  // Inspections may not say what was planned.
  const ratio = planQuantity ? divide(convertPlanNum, planQuantity) : divide(foundConverted(item), found(item));
  const convert = (quantity: number): number => (ratio > 1 ? round(multiply(quantity, ratio), 4) : quantity);
  return { totleNumber: convert(open.totleNumber), planNumber: convert(open.planNumber), waste: convert(open.waste) };
}

/** What is still to come of a plan's line, and how much of it may be received. Undefined if the plan has no record of the line. */
export function openOfItem(item: StockInItem, plans: PlanQuantities): (OpenQuantities & { storageAmount: number }) | undefined {
  const plan = planOf(item, plans);
  if (!plan) return undefined;
  const { gradeProductId, convertPlanNum, convertNoInboundQuantity, noInboundQuantity } = item;
  const grade = plan.storageInSetGradList?.find((entry) => String(entry.gradeProductId) === String(gradeProductId));
  const open = inSmallerUnit(openOf(gradeProductId ? ofGrade(plan, grade) : plan), item);
  // A quantity that the line doesn't tell is no limit.
  const notReceived = Number((convertPlanNum ? convertNoInboundQuantity : noInboundQuantity) ?? Infinity);
  // The figures of a grade may have something left although the whole order has come in.
  const isDone = gradeProductId && grade && open.totleNumber === 0;
  const storageAmount = isDone ? 0 : getPositiveNegative(Math.min(notReceived, open.planNumber));
  return { ...open, planNumber: gradeProductId ? storageAmount : open.planNumber, storageAmount };
}

/** What a line's plan has left beside all that was inspected or waits for it. */
const remaining = ({ planQuantity, pendingQuantity, qualifiedQuantity, defectiveQuantity, scrapQuantity }: StockInItem): number =>
  getPositiveNegative(subtract(planQuantity, pendingQuantity, qualifiedQuantity, defectiveQuantity, scrapQuantity));

const remainingConverted = (item: StockInItem): number =>
  getPositiveNegative(
    subtract(
      item.convertPlanNum,
      item.convertPendingQuantity,
      item.convertInboundQuantity,
      item.convertDefectiveQuantity,
      item.convertScrapQuantity,
    ),
  );

/** How much of a line its order still takes. Defective goods and scrap don't count as good ones that were planned. */
function mostOf(item: StockInItem, plans: PlanQuantities): number {
  const open = openOfItem(item, plans);
  if (!open) return Infinity;
  if (isScrap(item)) return open.waste;
  return isGood(item) ? open.storageAmount : getPositiveNegative(open.totleNumber);
}

/** The line with what may be received of it, in the unit in which it is counted. Inspected goods come in as they were found. */
export function toReceive(item: StockInItem, plans: PlanQuantities, isInspected: boolean): ReceivableItem {
  const most = mostOf(item, plans);
  const open = isInspected ? Number(found(item)) || 0 : remaining(item);
  if (!item.convertPlanNum) return { ...item, noInboundQuantity: Math.min(open, most) };
  const converted = isInspected ? Number(foundConverted(item)) || 0 : remainingConverted(item);
  return {
    ...item,
    // If no piece is left, a rest of a pack that the second unit still has is none.
    noInboundQuantity: open ? Math.min(converted, most) : 0,
    unitName: item.convertUnitName,
    unitType: undefined,
    inFirstUnit: { line: item, open, converted },
  };
}

/** A quantity of a line in its first unit, as exactly as the second unit tells it. */
function exactly({ line, open, converted }: NonNullable<ReceivableItem['inFirstUnit']>, entered: number): number {
  const { planQuantity, convertPlanNum } = line;
  // Inspections may not say what was planned.
  return planQuantity ? divide(multiply(entered, planQuantity), convertPlanNum) : divide(multiply(entered, open), converted);
}

/** An entered quantity in the first unit, rounded for the server. Thirds of a pack don't add up, but all packs are always all pieces. */
export function toFirstUnit({ inFirstUnit: counted }: ReceivableItem, entered: number): number {
  if (!counted) return entered;
  const { line, open, converted } = counted;
  if (entered >= converted) return open;
  const decimals = isCounted(line.unitType) ? 0 : 4;
  return Math.min(open, round(exactly(counted, entered), decimals));
}

/** Why a part of a pack cannot come in: it would be a part of a piece. */
export function piecesFault({ inFirstUnit: counted }: ReceivableItem, entered: number): string | undefined {
  if (!counted || !isCounted(counted.line.unitType)) return undefined;
  const { unitName = '', convertUnitName = '' } = counted.line;
  const pieces = exactly(counted, entered);
  // Thirds of a pack can't be written exactly: a tenth of the smaller unit is near enough, and in a large pack the last of four decimals.
  const tolerance = Math.max(0.1 * Math.min(1, exactly(counted, 1)), exactly(counted, 0.0001));
  const isWhole = Math.abs(pieces - Math.round(pieces)) <= tolerance;
  if (isWhole && Math.round(pieces) > 0) return undefined;
  return `${entered}${convertUnitName}合${Number(pieces.toFixed(4))}${unitName}，请按整${unitName}填写`;
}

/** What was entered for a line as the server counts it: by quality, and always in the first unit. `before` is what other places got. */
export function receivedQuantities(item: ReceivableItem, entered: number, before = 0): ReceivedItem {
  const quantity = subtract(toFirstUnit(item, add(before, entered)), toFirstUnit(item, before));
  return {
    qualifiedQuantity: quantity,
    defectiveQuantity: 0,
    scrapQuantity: 0,
    ...sortedOut(item, quantity),
    ...(item.inFirstUnit && { convertInboundQuantity: entered }),
  };
}

/** One line for each grade in which a plan's line comes in. Without any grades the lines stay as they are. */
export function gradedItems(items: StockInItem[], grades: Record<string, StockInItem[]> | null | undefined): StockInItem[] {
  if (!grades || unit.isEmptyObject(grades)) return items;
  return Object.entries(grades).flatMap(([id, records]) => {
    const item = items.find(({ storageInputPlanItemId }) => String(storageInputPlanItemId) === id);
    return records.map((grade) => ({ ...item, ...grade }));
  });
}
