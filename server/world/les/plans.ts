/*
 * Plans which materials the manufacture orders need, and follows the calls for them up to
 * delivery. `demandPlans` creates the plans, `callMaterial` reserves quantities and adds a work
 * `IN_CALL`, and `takeOrder` splits a taken work off from it. `setOff` and `arrive` then complete
 * that work. `plans` and `works` are shared by all of these, and each work points to its plan,
 * whose lines carry the quantities. Time passes only when something is read: `demandPlans`,
 * `findPlan` and `deliveryWorks` call `moveOn` first.
 */
import type { DeliveryWork, TakenOrder, WorkLine, WorkState } from '@/api/records/les/deliveries';
import type { DeliveryTarget, DemandLine, DemandPlan, MaterialCall, PlanState, Urgency } from '@/api/records/les/plans';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { processes } from '../production/processes';
import { workingLines } from '../production/lines';
import { type Order, orders } from '../production/tasks';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Materials for production lines and processes: the needs of orders, and the calls and deliveries. */

export interface Material {
  materialId: string;
  materialName: string;
  unitName: string;
  unitType: string;
}

/** "name unit" of the materials, by the class of the line. */
const used: Record<string, string> = {
  3101: '高岭土 千克, 长石粉 千克, 釉料 千克, 匣钵 个, 包装箱 个',
  3102: '钛白粉 千克, 乳液 千克, 色浆 升, 塑料桶（20升，带提手与密封圈，白色印刷） 个',
  3103: '刀轮 个, 手柄 个, 润滑脂 千克, 彩盒 个',
};

/**
 * The id is the class and the position counted from 1, so the second material of class 3101 is
 * 31012. Changing the order of the entries in `used` changes the ids.
 */
const materials: Record<string, Material[]> = Object.fromEntries(
  Object.entries(used).map(([classId, entries]) => [
    classId,
    entries.split(', ').map((entry, index) => {
      // Name and unit are split at the space, and entries at a comma with a space. A name may
      // contain full-width commas, but no space.
      const [materialName = '', unitName = ''] = entry.split(' ');
      const unitType = unitName === '个' ? 'Quantity_Unit' : unitName === '升' ? 'Volume_Unit' : 'Weight_Unit';
      return { materialId: `${classId}${index + 1}`, materialName, unitName, unitType };
    }),
  ]),
);

/**
 * `order` is the manufacture order itself and not a copy, so the state of the plan follows it.
 */
export interface StoredPlan extends DemandPlan {
  distributionPlanId: string;
  type: DeliveryTarget;
  order: Order;
  demandPlanItem: DemandLine[];
}

const nextId = idsAfter(6400);
/**
 * A line that isn't among the working lines, or has no class, counts as class 3103, so its orders
 * still get materials.
 */
const lineClass = (order: Order): string =>
  String(
    workingLines().find(({ productionLineId }) => productionLineId === String(order.productionLineId))?.productionClassifyId ?? '3103',
  );

/**
 * At first the whole need is open for calls. Later steps move amounts on from
 * `residuePlanQuantity` to undelivered, in delivery and delivered, and leave
 * `planRequirementQuantity` alone.
 */
function lineOf({ materialId, materialName, unitName, unitType }: Material, needed: number): DemandLine {
  return {
    distributionPlanItemId: nextId(),
    productId: materialId,
    materialDetailsId: `${materialId}0`,
    productName: materialName,
    unitName,
    unitType,
    planRequirementQuantity: needed,
    residuePlanQuantity: needed,
    deliveredAchieveQuantity: 0,
    undeliveredQuantity: 0,
    quantityInDelivery: 0,
    replenishmentQuantity: 0,
  };
}

const planOf = (type: DeliveryTarget, order: Order, index: number): StoredPlan => {
  const ofLine = processes().filter(({ productionLineId }) => productionLineId === String(order.productionLineId));
  // The index spreads the orders over the processes of their line. If the line has none, the plan
  // stays without a process.
  const process = type === 'PROCESSES' ? ofLine[index % ofLine.length] : undefined;
  // An order without a planned number counts as 100. Counted materials are divided by their
  // position and rounded up, the others get three quarters: for 100, the fourth material of class
  // 3101 needs 25 and the first one 75.
  const quantity = Math.ceil(Number(order.planNum ?? 100));
  return {
    type,
    order,
    distributionPlanId: nextId(),
    manufactureInformationId: order.manufactureId,
    manufactureSn: order.manufactureSn,
    productName: order.items[0]?.productName,
    productionLineId: String(order.productionLineId),
    productionLineName: order.productionLineName,
    processId: process?.processId,
    processName: process?.processName,
    createDate: dateTime(daysAgo(1)),
    demandPlanItem: (materials[lineClass(order)] ?? []).map((material, place) =>
      lineOf(material, material.unitType === 'Quantity_Unit' ? Math.ceil(quantity / (place + 1)) : math.multiply(quantity, 0.75)),
    ),
  };
};

const plans: StoredPlan[] = [];

const states: Record<string, PlanState> = { SCHEDULED: 'TO_BE_START', PRODUCTION: 'CONDUCT', CLOSED: 'CLOSED' };
/**
 * Worked out at each reading, so it can't fall behind the order. A status without an entry in
 * `states` counts as not started.
 */
export const stateOf = ({ order }: StoredPlan): PlanState => states[order.status] ?? 'TO_BE_START';

/** The plans for all manufacture orders, including new ones. */
export function demandPlans(type: DeliveryTarget): StoredPlan[] {
  moveOn();
  // Orders are recognised by identity. Both kinds of plan are made together, so one plan is enough
  // to show that an order is done.
  const planned = new Set(plans.map(({ order }) => order));
  const added = orders.filter((order) => !planned.has(order));
  // New plans go to the front, and existing ones keep their objects, to which works refer.
  plans.unshift(...added.flatMap((order, index) => [planOf('PRODUCTION_LINE', order, index), planOf('PROCESSES', order, index)]));
  return plans.filter((plan) => plan.type === type);
}

export function findPlan(id: unknown): StoredPlan {
  moveOn();
  return plans.find(({ distributionPlanId }) => distributionPlanId === String(id)) ?? refuse('需求计划不存在');
}

// Calls and deliveries

export interface StoredWork extends DeliveryWork {
  type: DeliveryTarget;
  status: WorkState;
  plan: StoredPlan;
  /** The time at which the call was taken, if it moves on by itself. */
  takenAt?: number;
}

export const works: StoredWork[] = [];

/**
 * A negative `by` takes away. Calling it twice, with minus and plus, moves an amount from one
 * field to another.
 */
const change = (line: DemandLine, field: 'undeliveredQuantity' | 'quantityInDelivery' | 'deliveredAchieveQuantity', by: number): void =>
  void (line[field] = math.add(line[field], by));

export function callMaterial(body: MaterialCall, callType = 'ARTIFICIAL'): StoredWork {
  const { type, distributionPlanId, urgent, requiredArrivalTimeQuantity, adjustmentDTOList } = body;
  const plan = findPlan(distributionPlanId);
  if (stateOf(plan) !== 'CONDUCT') refuse('需求计划状态已变更，请刷新后重试');
  // Checks all lines before the first quantity changes, so a refused call reserves nothing.
  const called = adjustmentDTOList.map(({ distributionPlanItemId, demandQuantity }) => {
    const line = plan.demandPlanItem.find((each) => each.distributionPlanItemId === distributionPlanItemId) ?? refuse('物料不存在');
    // Written as a negation so that `NaN` or a missing quantity is refused too.
    if (!(demandQuantity > 0)) refuse('呼叫数量必须大于0');
    if (demandQuantity > Number(line.residuePlanQuantity)) refuse(`${line.productName ?? ''}剩余计划量不足，请刷新后重试`);
    return { line, demandQuantity };
  });
  if (!called.length) refuse('请选择物料');
  for (const { line, demandQuantity } of called) {
    // What is called leaves the open quantity at once, so the next call can't use it again. From
    // 75 open, a call for 30 leaves 45 and adds 30 to the undelivered ones.
    line.residuePlanQuantity = math.subtract(line.residuePlanQuantity, demandQuantity);
    change(line, 'undeliveredQuantity', demandQuantity);
  }
  const { manufactureInformationId, manufactureSn, productName, productionLineName, processName } = plan;
  // The items carry the ids of their plan lines, by which `planLine` finds them again. Their
  // `orderQuantity` starts at 0 and counts what has been taken. The minutes become a time in
  // milliseconds: 20 gives a time 1,200,000 ms from now.
  const work: StoredWork = {
    type,
    plan,
    status: 'IN_CALL',
    wishMaterialId: nextId(),
    createDate: dateTime(),
    manufactureInformationId,
    manufactureSn,
    productName,
    productionLineName,
    processName,
    wishMaterialItems: called.map(({ line, demandQuantity }): WorkLine => ({
      wishMaterialItemId: line.distributionPlanItemId,
      materialId: line.productId,
      productId: line.productId,
      productName: line.productName,
      materialDetailsId: line.materialDetailsId,
      unitName: line.unitName,
      unitType: line.unitType,
      callType,
      urgent,
      demandQuantity,
      orderQuantity: 0,
      requiredArrivalTime: Date.now() + requiredArrivalTimeQuantity * 6e4,
    })),
  };
  works.unshift(work);
  return work;
}

/** Takes a part of a call. The rest still waits. */
export function takeOrder({ type, wishMaterialId, itemDTOList }: TakenOrder, userName: string): StoredWork {
  // A call that was taken completely is no longer in the list, so a late taker gets the refusal
  // below.
  const call = works.find((work) => work.type === type && work.status === 'IN_CALL' && work.wishMaterialId === wishMaterialId);
  if (!call) return refuse('该呼叫已被接单，请刷新后重试');
  const taken = itemDTOList.map(({ wishMaterialItemId, orderQuantity }) => {
    const line = call.wishMaterialItems!.find((each) => each.wishMaterialItemId === wishMaterialItemId) ?? refuse('物料不存在');
    if (!(orderQuantity > 0)) refuse('接单量必须大于0');
    // Only the rest can be taken. If 40 were demanded and 20 are taken, another 20 pass and 21 are
    // refused.
    if (orderQuantity > math.subtract(line.demandQuantity, line.orderQuantity))
      refuse(`${line.productName ?? ''}已被他人接单，请刷新后重试`);
    return { line, orderQuantity };
  });
  if (!taken.length) refuse('请选择物料');
  for (const { line, orderQuantity } of taken) line.orderQuantity = math.add(line.orderQuantity, orderQuantity);
  const { staffName, staffNo } = findStaff(userName)!;
  const distributionReceiveId = nextId();
  // Leaves out the items and the id of the call, because the new work has its own. Type and plan
  // are carried over.
  const { wishMaterialItems: _items, wishMaterialId: _id, ...rest } = call;
  // `takenAt` starts the clock for `moveOn`. The items hold the quantity of this order alone,
  // while those of the call hold the sum of all orders.
  const order: StoredWork = {
    ...rest,
    status: 'RECEIVED_ORDER',
    distributionReceiveId,
    takenAt: Date.now(),
    createDate: dateTime(),
    deliveryPeopleName: staffName,
    deliveryPeopleNo: staffNo,
    deliveryNo: billNumber('PS', distributionReceiveId),
    ordersItems: taken.map(({ line, orderQuantity }) => ({ ...line, orderQuantity })),
  };
  // The call disappears once all its lines are taken in full. Otherwise it stays `IN_CALL` for
  // others.
  if (call.wishMaterialItems!.every((line) => line.orderQuantity === line.demandQuantity)) works.splice(works.indexOf(call), 1);
  works.unshift(order);
  return order;
}

const planLine = ({ plan }: StoredWork, { wishMaterialItemId }: WorkLine): DemandLine =>
  plan.demandPlanItem.find(({ distributionPlanItemId }) => distributionPlanItemId === wishMaterialItemId)!;

function setOff(work: StoredWork): void {
  // The whole ordered quantity leaves in one go, and the plan lines change in the same step.
  // Calling this twice for a work would move the quantities twice.
  work.deliveryItem = work.ordersItems!.map((line) => {
    const quantity = line.orderQuantity!;
    change(planLine(work, line), 'undeliveredQuantity', -quantity);
    change(planLine(work, line), 'quantityInDelivery', quantity);
    return { ...line, deliverQuantity: quantity, alreadyDeliverQuantity: quantity };
  });
  Object.assign(work, { status: 'DELIVERY_IN_PROGRESS', sortingDeliverId: nextId() });
}

/** Completes a delivery. `reachedAt` gives the time of arrival from the time that was asked for. */
function arrive(work: StoredWork, reachedAt: (wanted: number) => number | undefined = () => Date.now()): void {
  // Needs the `deliveryItem` that `setOff` creates, so a work must have departed first.
  for (const line of work.deliveryItem!) {
    change(planLine(work, line), 'quantityInDelivery', -line.deliverQuantity!);
    change(planLine(work, line), 'deliveredAchieveQuantity', line.deliverQuantity!);
    line.reachDate = reachedAt(line.requiredArrivalTime!);
  }
  Object.assign(work, { status: 'ALREADY_DELIVERED', takeOverId: nextId() });
}

/** No screen reports the departure or the arrival. They follow some time after an order was taken. */
export const setsOffAfter = 3 * 60_000;
/**
 * Counted from the taking of the order and not from the departure, so the way itself takes 3
 * minutes.
 */
export const arrivesAfter = 6 * 60_000;

function moveOn(): void {
  for (const work of works) {
    // A work without `takenAt` gets 0 here and stays in its state. This holds for open calls and
    // for the first records.
    const passed = Date.now() - (work.takenAt ?? Date.now());
    if (work.status === 'RECEIVED_ORDER' && passed > setsOffAfter) setOff(work);
    // Stands after the departure on purpose of order: a work taken 7 minutes ago that nobody has
    // read since departs and arrives in the same pass.
    if (work.status === 'DELIVERY_IN_PROGRESS' && passed > arrivesAfter) arrive(work);
  }
}

export function deliveryWorks(type: DeliveryTarget): StoredWork[] {
  moveOn();
  return works.filter((work) => work.type === type);
}

/** The materials that can be replenished for an order. */
export const materialsOf = (type: DeliveryTarget, manufactureSn: unknown): Material[] => {
  // Goes through `demandPlans`, so an order that was added a moment ago has its plan. An unknown
  // number gives an empty list.
  const plan = demandPlans(type).find((each) => each.manufactureSn === manufactureSn);
  return plan ? (materials[lineClass(plan.order)] ?? []) : [];
};

/** Adds approved extra material to the plan's first line with this material. */
export function replenish(type: DeliveryTarget, manufactureSn: unknown, materialId: unknown, quantity: number): void {
  const plan = demandPlans(type).find((each) => each.manufactureSn === manufactureSn);
  const line = plan?.demandPlanItem.find(({ productId }) => productId === String(materialId));
  // The extra quantity is kept apart and doesn't raise what can still be called. Without a
  // matching plan or line, nothing happens.
  if (line) line.replenishmentQuantity = math.add(line.replenishmentQuantity, quantity);
}

// The first records

function seed(type: DeliveryTarget): void {
  const running = demandPlans(type).filter((plan) => stateOf(plan) === 'CONDUCT');
  const [first, second, third, empty, ...others] = running;
  // Needs four plans in production. With fewer, this type starts without any calls or deliveries.
  if (!first || !second || !third || !empty) return;
  // Calls a share of each line, rounded down but at least 1, since 0 would be refused. A share of
  // 0.05 gives 3 for a need of 75, and 1 for a need of 20.
  const seedCall = (plan: StoredPlan, share: number, urgent: Urgency, minutes: number, callType?: string): StoredWork =>
    callMaterial(
      {
        type,
        distributionPlanId: plan.distributionPlanId,
        urgent,
        requiredArrivalTimeQuantity: minutes,
        adjustmentDTOList: plan.demandPlanItem.map(({ distributionPlanItemId, planRequirementQuantity }) => ({
          distributionPlanItemId,
          demandQuantity: Math.max(1, Math.floor(Number(planRequirementQuantity) * share)),
        })),
      },
      callType,
    );
  const seedTaken = (work: StoredWork, userName: string, share = 1): StoredWork => {
    const order = takeOrder(
      {
        type,
        wishMaterialId: work.wishMaterialId,
        itemDTOList: work.wishMaterialItems!.map(({ wishMaterialItemId, demandQuantity }) => ({
          wishMaterialItemId,
          orderQuantity: Math.max(1, Math.floor(demandQuantity! * share)),
        })),
      },
      userName,
    );
    // Without this, `moveOn` would carry the record on after some minutes, and the first records
    // would lose their states.
    delete order.takenAt;
    return order;
  };
  // One delivery was early, one in time, one late, and one has no time of arrival.
  for (const late of [-90, 59, 180, undefined]) {
    // Asked for 30 minutes ago, so that the arrival can lie in the past. `late` is in seconds
    // after that time: -90 is a minute and a half early, 180 is three minutes late.
    const work = seedTaken(seedCall(first, 0.05, 'ORDINARY', -30), 'xudayong');
    // Sets the order to an hour ago, before the time at which the goods were wanted.
    work.createDate = dateTime(new Date(Date.now() - 60 * 60_000));
    setOff(work);
    arrive(work, (wanted) => (late === undefined ? undefined : wanted + late * 1000));
  }
  setOff(seedTaken(seedCall(second, 0.2, 'URGENT', 20, 'AGV_VEHICLE'), 'hanlei'));
  const nameless = seedTaken(seedCall(second, 0.1, 'VERY_URGENT', 10, 'CONVEYOR'), 'hanlei');
  Object.assign(nameless, { deliveryPeopleName: undefined, deliveryPeopleNo: undefined });
  // A part of this call still waits.
  seedTaken(seedCall(third, 0.4, 'URGENT', 45), 'xudayong', 0.5);
  seedCall(third, 0.1, 'VERY_URGENT', 15, 'OTHER_METHODS');
  // A repeated material, a line that is completely delivered, and one with more than the planned quantity
  const [same, , nothing, beyond] = first.demandPlanItem;
  // The copy needs an id of its own, because calls and deliveries find their plan line by it.
  first.demandPlanItem.push({ ...same!, distributionPlanItemId: nextId(), planRequirementQuantity: 40, residuePlanQuantity: 40 });
  Object.assign(nothing!, { deliveredAchieveQuantity: nothing!.planRequirementQuantity, residuePlanQuantity: 0 });
  // With a need of 75 this shows 95 delivered and -20 open, and `callMaterial` refuses any further
  // call for the line.
  Object.assign(beyond!, { deliveredAchieveQuantity: Number(beyond!.planRequirementQuantity) + 20, residuePlanQuantity: -20 });
  for (const line of empty.demandPlanItem) {
    Object.assign(line, { deliveredAchieveQuantity: line.planRequirementQuantity, residuePlanQuantity: 0 });
  }
  // The platform leaves out empty fields.
  const last = others.at(-1);
  // Exists only if more than four plans are in production, so the plans used above keep their
  // names.
  if (last)
    Object.assign(last, {
      productName: undefined,
      productionLineName: undefined,
      demandPlanItem: [{ ...last.demandPlanItem[0], productName: undefined }],
    });
  for (const plan of demandPlans(type).filter((each) => stateOf(each) === 'CLOSED')) {
    for (const line of plan.demandPlanItem) {
      Object.assign(line, { deliveredAchieveQuantity: line.planRequirementQuantity, residuePlanQuantity: 0, replenishmentQuantity: 5 });
    }
  }
}

// The first call creates the plans of both types, and each call then adds the works for its own
// type.
seed('PRODUCTION_LINE');
seed('PROCESSES');
