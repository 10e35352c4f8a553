import { call } from '@/api/endpoint';
import type { PlanQuantity, ReceivedItem, StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { byStockType } from './stockTypes';

const { subtract } = unit.math;

type Figure = 'qualifiedPlanQuantity' | 'qualifiedQuantity' | 'wasterPlanQuantity' | 'wasterQuantity';

/** What was planned and received under a plan, by the numbers of plan and order and by product. */
export type PlanQuantities = Record<string, PlanQuantity | undefined>;

export const planQuantities = async ({ id }: StockInDocument, page: Page): Promise<PlanQuantities> =>
  (await page.read(call(vodidiStorage.getPlanQuantityOverLoad, { storageInputPlanId: id }))) ?? {};

/** What is still to come of a product: in all, of good quality, and as scrap. */
export interface OpenQuantities {
  totleNumber: number;
  planNumber: number;
  waste: number;
}

/** More may have come in than was planned; then nothing is left. */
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

/** The same for a plan's line, and how much of it may be received. Nothing when the plan has no record of the line. */
export function openOfItem(item: StockInItem, plans: PlanQuantities): (OpenQuantities & { storageAmount: number }) | undefined {
  const plan = planOf(item, plans);
  if (!plan) return undefined;
  const { gradeProductId, convertPlanNum, convertNoInboundQuantity, noInboundQuantity } = item;
  const grade = plan.storageInSetGradList?.find((entry) => String(entry.gradeProductId) === String(gradeProductId));
  const open = openOf(gradeProductId ? ofGrade(plan, grade) : plan);
  const notReceived = Number(convertPlanNum ? convertNoInboundQuantity : noInboundQuantity) || 0;
  // A grade may have something left of an order that has come in whole.
  const isDone = gradeProductId && grade && open.totleNumber === 0;
  const storageAmount = isDone ? 0 : getPositiveNegative(Math.min(notReceived, open.planNumber));
  return { ...open, planNumber: gradeProductId ? storageAmount : open.planNumber, storageAmount };
}

/** What a line's plan has left beside all that was inspected or waits for it. */
export function remainingQuantity(item: StockInItem): number {
  const { planQuantity, pendingQuantity, qualifiedQuantity, defectiveQuantity, scrapQuantity } = item;
  const { convertPlanNum, convertPendingQuantity, convertInboundQuantity, convertDefectiveQuantity, convertScrapQuantity } = item;
  return getPositiveNegative(
    convertPlanNum
      ? subtract(convertPlanNum, convertPendingQuantity, convertInboundQuantity, convertDefectiveQuantity, convertScrapQuantity)
      : subtract(planQuantity, pendingQuantity, qualifiedQuantity, defectiveQuantity, scrapQuantity),
  );
}

const found = byStockType('qualifiedQuantity');
const foundConverted = byStockType('convertInboundQuantity', 'convertDefectiveQuantity', 'convertScrapQuantity');

/** The line with what may be received of it, in the unit in which it is counted. Inspected goods come in as they were found. */
export function toReceive(item: StockInItem, plans: PlanQuantities, isInspected: boolean): StockInItem {
  const { convertPlanNum, convertUnitName, stockTypeMean } = item;
  const entered = isInspected ? Number((convertPlanNum ? foundConverted : found)(item)) || 0 : remainingQuantity(item);
  const open = openOfItem(item, plans);
  const limit = (stockTypeMean === '废品' ? open?.waste : open?.storageAmount) ?? entered;
  return {
    ...item,
    noInboundQuantity: Math.min(entered, limit),
    ...(convertPlanNum && { unitName: convertUnitName, unitType: undefined }),
  };
}

/** What was entered for a line as the server counts it: by quality, and always in the first unit. */
export function receivedQuantities({ stockTypeMean, planQuantity, convertPlanNum }: StockInItem, entered: number): ReceivedItem {
  const { multiply, divide } = unit.math;
  const quantity = convertPlanNum
    ? Number(unit.currency(divide(multiply(entered, planQuantity), convertPlanNum), { prefix: '', fixed: 4 }))
    : entered;
  const isScrap = stockTypeMean === '废品';
  const isGood = !stockTypeMean || stockTypeMean === '合格品';
  return {
    qualifiedQuantity: isGood ? quantity : 0,
    defectiveQuantity: isGood || isScrap ? 0 : quantity,
    scrapQuantity: isScrap ? quantity : 0,
    ...(convertPlanNum && { convertInboundQuantity: entered }),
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
