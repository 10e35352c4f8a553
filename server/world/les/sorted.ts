/*
 * Simulates the supply of sorted goods: plans count what is waiting, travelling and delivered, and
 * works move quantities between these counts. callSorted claims part of what is left of a plan,
 * then take, setOff and arrive bring the work to its end. No timer runs; sortedWorks catches up
 * when it is called, and sortedPlans calls it first because works on their way change the plans.
 * Loading the module fills one plan with sample calls through the same functions.
 */
import type { WorkState } from '@/api/records/les/deliveries';
import type { PlanState } from '@/api/records/les/plans';
import type { SortedCall, SortedPlan, SortedWork } from '@/api/records/les/sorted';
import { math } from '@/core/unit/money';
import { billNumber, dateTime } from '../dates';
import { arrivesAfter, setsOffAfter } from './plans';
import { orders } from '../production/tasks';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Sorted goods for manufacture orders, which production lines call for. */

interface StoredPlan extends SortedPlan {
  distributionPlanId: string;
  status: PlanState;
}

interface StoredWork extends SortedWork {
  status: WorkState;
  plan?: StoredPlan;
  /** The time of the call, if it moves on by itself. */
  calledAt?: number;
}

const nextId = idsAfter(7400);

/** Plans with their sorted, delivered, travelling and waiting quantities. Of some, little or nothing is left. */
const cases: [status: PlanState, sorted: number, delivered: number, underway: number, waiting: number, more?: Partial<SortedPlan>][] = [
  ['TO_BE_START', 240, 0, 0, 0],
  ['TO_BE_START', 80, 0, 0, 0, { demandPlanItem: undefined }],
  ['CONDUCT', 360, 120, 40, 20],
  ['CONDUCT', 102.5, 60, 40, 0],
  ['CONDUCT', 60, 40, 10, 10],
  ['CONDUCT', 60, 50, 20, 0],
  ['CONDUCT', 180, 0, 0, 0, { deliveredAchieveQuantity: undefined, quantityInDelivery: undefined, undeliveredQuantity: undefined }],
  ['CLOSED', 300, 300, 0, 0, { replenishmentQuantity: 12 }],
  ['CLOSED', 48, 48, 0, 0, { replenishmentQuantity: undefined }],
];

/**
 * Fields in more are spread last, so an explicit undefined there removes a default, such as the
 * replenishment quantity of 0.
 */
const plans: StoredPlan[] = cases.map(([status, sorted, delivered, underway, waiting, more], index) => {
  // Steps of three spread the plans over the orders, and the remainder wraps round a short list:
  // with ten orders, index 4 takes the one at position 2.
  const order = orders[(index * 3) % orders.length]!;
  const products = order.items.slice(0, 2);
  return {
    status,
    distributionPlanId: nextId(),
    manufactureInformationId: order.manufactureId,
    manufactureSn: order.manufactureSn,
    productionLineId: String(order.productionLineId),
    productionLineName: order.productionLineName,
    sortQuantity: sorted,
    planQuantity: sorted,
    deliveredAchieveQuantity: delivered,
    quantityInDelivery: underway,
    undeliveredQuantity: waiting,
    replenishmentQuantity: 0,
    demandPlanItem: products.map(({ productId, productName, unitName }, place) => ({
      productId: String(productId),
      productName,
      unitName,
      productSortQuantity: place ? 0 : sorted,
      undeliveredQuantity: place ? 0 : waiting,
      deliveredAchieveQuantity: place ? 0 : delivered,
    })),
    ...more,
  };
});

export function sortedPlans(): StoredPlan[] {
  sortedWorks();
  return plans;
}

export const findSorted = (id: unknown): StoredPlan =>
  sortedPlans().find(({ distributionPlanId }) => distributionPlanId === String(id)) ?? refuse('配送计划不存在');

const works: StoredWork[] = [];

type Counted = 'undeliveredQuantity' | 'quantityInDelivery' | 'deliveredAchieveQuantity';

/** Moves a quantity of a plan from one count to another, and updates the plan's line. */
function move(plan: StoredPlan | undefined, quantity: number, from: Counted | undefined, to: Counted): void {
  if (!plan) return;
  // The first line carries all quantities of a plan and a second one starts with zeros, so the
  // first alone is kept in step. A plan without lines changes just its own counts.
  const [line] = plan.demandPlanItem ?? [];
  for (const [field, by] of [
    [from, -quantity],
    [to, quantity],
  ] as const) {
    // A new call has no origin, since what is left of a plan isn't stored but computed from the
    // other counts.
    if (!field) continue;
    plan[field] = math.add(plan[field], by);
    // Lines keep no count of travelling goods: setOff takes the quantity off the line's waiting
    // count, and it shows up there again on arrival.
    if (line && field !== 'quantityInDelivery') line[field] = math.add(line[field], by);
  }
}

export function callSorted({ distributionPlanId, urgent, requiredArrivalTimeQuantity, demandQuantity }: SortedCall): StoredWork {
  const plan = findSorted(distributionPlanId);
  if (plan.status !== 'CONDUCT') refuse('配送计划状态已变更，请刷新后重试');
  // With 360 sorted, 40 travelling, 120 delivered and 20 waiting, 180 are left to call.
  const left = math.subtract(plan.sortQuantity, plan.quantityInDelivery, plan.deliveredAchieveQuantity, plan.undeliveredQuantity);
  // Negating the comparison also turns away NaN and undefined, which a plain test for zero or less
  // would miss.
  if (!(demandQuantity > 0) || demandQuantity > Math.round(left)) refuse('可呼叫数量不足，请刷新后重试');
  // Counting the quantity as waiting at once keeps the next call from claiming it again.
  move(plan, demandQuantity, undefined, 'undeliveredQuantity');
  const { manufactureSn, productionLineId, productionLineName, demandPlanItem } = plan;
  const work: StoredWork = {
    sortWorkId: nextId(),
    status: 'IN_CALL',
    plan,
    calledAt: Date.now(),
    createDate: dateTime(),
    manufactureSn,
    productionLineId,
    productionLineName,
    urgent,
    demandQuantity,
    productName: demandPlanItem?.[0]?.productName,
    unitName: demandPlanItem?.[0]?.unitName,
    requiredArrivalTime: Date.now() + Number(requiredArrivalTimeQuantity) * 6e4,
  };
  works.unshift(work);
  return work;
}

function take(work: StoredWork, userName: string): void {
  work.status = 'RECEIVED_ORDER';
  work.deliveryPeopleName = findStaff(userName)!.staffName;
  work.deliveryNo = billNumber('PS', work.sortWorkId!);
}

function setOff(work: StoredWork): void {
  move(work.plan, Number(work.demandQuantity), 'undeliveredQuantity', 'quantityInDelivery');
  work.status = 'DELIVERY_IN_PROGRESS';
}

function arrive(work: StoredWork, reachDate = Date.now()): void {
  move(work.plan, Number(work.demandQuantity), 'quantityInDelivery', 'deliveredAchieveQuantity');
  Object.assign(work, { status: 'ALREADY_DELIVERED', reachDate });
}

/** The calls in their present state. No screen handles them, so they are taken and delivered after some time. */
export function sortedWorks(): StoredWork[] {
  for (const work of works) {
    // A work without calledAt gets a passed time of about zero, so it stays in its state.
    const passed = Date.now() - (work.calledAt ?? Date.now());
    // Each step needs the status set by the one before it, and the tests stand in that order, so a
    // single read after a long pause can take a work from call to arrival.
    if (work.status === 'IN_CALL' && passed > setsOffAfter) take(work, 'xudayong');
    if (work.status === 'RECEIVED_ORDER' && passed > 2 * setsOffAfter) setOff(work);
    if (work.status === 'DELIVERY_IN_PROGRESS' && passed > setsOffAfter + arrivesAfter) arrive(work);
  }
  return works;
}

/**
 * The first plan in progress. The four calls of 10 below turn its 20 waiting, 40 travelling and
 * 120 delivered into 40, 50 and 130, which leaves 140 to call.
 */
const running = plans[2]!;
for (const last of ['ALREADY_DELIVERED', 'DELIVERY_IN_PROGRESS', 'RECEIVED_ORDER', 'IN_CALL'] as const) {
  const { distributionPlanId } = running;
  const work = callSorted({ distributionPlanId, urgent: 'URGENT', requiredArrivalTimeQuantity: '30', demandQuantity: 10 });
  // Without its time, the sample stays in the state chosen here, even though the next rounds run
  // sortedWorks again through callSorted.
  delete work.calledAt;
  if (last !== 'IN_CALL') take(work, 'xudayong');
  if (last === 'DELIVERY_IN_PROGRESS' || last === 'ALREADY_DELIVERED') setOff(work);
  if (last === 'ALREADY_DELIVERED') arrive(work, work.requiredArrivalTime! + 180_000);
}
