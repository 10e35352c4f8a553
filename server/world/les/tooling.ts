/*
 * Keeps plans for bringing tools to production lines and taking them back, with the works that do
 * so. The lines of a plan count what is called, on its way and delivered; callTools raises the
 * first count, and deliver moves it on as a work changes state. Once everything has arrived, the
 * plan waits for callBack, and the end of that work finishes it. State advances when tooling runs,
 * which findPlan does before each lookup, so the status it checks is current.
 */
import type {
  CalledTool,
  ToolingCall,
  ToolingLine,
  ToolingPlan,
  ToolingPlanState,
  ToolingReturnCall,
  ToolingWork,
  ToolingWorkState,
} from '@/api/records/les/tooling';
import { math } from '@/core/unit/money';
import { type Carried, carry, moving } from '../carrying';
import { billNumber, dateTime, daysAgo } from '../dates';
import { workingLines } from '../production/lines';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

interface StoredPlan extends ToolingPlan {
  id: string;
  planNo: string;
  status: ToolingPlanState;
  lines: ToolingLine[];
}

interface StoredWork extends ToolingWork, Carried<ToolingWorkState> {
  planId: string;
  /**
   * The list that deliver reads to move quantities. workOf puts the same array under
   * prodFrockDeliveryTaskDetailEntities, so a change to one shows in both.
   */
  tools: CalledTool[];
}

const nextId = idsAfter(69_000);

export const tools: Record<string, [name: string, unitName: string, unitType: string]> = {
  9101: ['压砖模具 600×600', '套', 'Quantity_Unit'],
  9102: ['喷釉枪', '把', 'Quantity_Unit'],
  9103: ['磨边定位夹具', '副', 'Quantity_Unit'],
  9104: ['模具脱模油', '千克', 'Weight_Unit'],
  9105: ['球磨机衬板更换专用吊装工具（含吊带、卸扣与限位块）', '套', 'Quantity_Unit'],
};

type Quantities = [frockProductId: string, planned: number, delivered?: number, onItsWay?: number, called?: number];

/**
 * Quantities left out become 0, and so does an explicit undefined, as for 9105 in a sample below.
 * The entry ['9103', 1, 0, 1] means one planned, none delivered, one on its way and none called.
 */
const lineOf = ([
  frockProductId,
  planQuantity,
  delivered = 0,
  deliveryDoingQuantity = 0,
  pendingDeliveryQuantity = 0,
]: Quantities): ToolingLine => {
  const [frockProductName, baseUnitName, unitType] = tools[frockProductId]!;
  return {
    id: nextId(),
    frockProductId,
    frockProductName,
    baseUnitName,
    unitType,
    planQuantity,
    finishDeliveryQuantity: delivered,
    deliveryDoingQuantity,
    pendingDeliveryQuantity,
  };
};

/** The tools to be returned after their delivery. */
export const returnsOf = (lines: ToolingLine[]) =>
  lines.map(({ id, frockProductId, frockProductName, baseUnitName, unitType, finishDeliveryQuantity }) => ({
    id: `R${id}`,
    frockProductId,
    frockProductName,
    baseUnitName,
    unitType,
    pendingDeliveryQuantity: finishDeliveryQuantity,
    deliveryQuantity: finishDeliveryQuantity,
  }));

function seed(
  status: ToolingPlanState,
  days: number,
  people: string[],
  quantities: Quantities[],
  more: Partial<StoredPlan> = {},
): StoredPlan {
  const [id, date] = [nextId(), daysAgo(days)];
  // Each line draws an id of its own, by which shift later tells two lines with the same tool
  // apart.
  const lines = quantities.map(lineOf);
  // Plans that haven't come to the return yet get no list of returns; deliver builds it later from
  // the quantities delivered by then.
  const goesBack = status !== 'PENGING_START' && status !== 'DELIVERY_DOING';
  return {
    id,
    planNo: billNumber('GZ', id, date),
    status,
    lines,
    createDate: dateTime(date),
    manufactureSn: billNumber('ZL', 701 + days, daysAgo(days + 2)),
    productionLineName: workingLines()[days % 4]!.productionLineName,
    prodFrockDeliveryReturnPlanDetailEntities: goesBack ? returnsOf(lines) : undefined,
    prodFrockDeliveryPlanStaffEntityList: people.map((name) => {
      // The name has to be one that findStaff knows, as the fields are read without a check.
      const { staffName, staffNo } = findStaff(name)!;
      return { staffName, staffNo };
    }),
    ...more,
  };
}

const returning = seed(
  'PENGING_START_RETURN',
  6,
  ['panhaiyan'],
  [
    ['9101', 2, 2],
    ['9104', 6, 5.5],
  ],
);
// The quantity to be returned is unknown.
returning.prodFrockDeliveryReturnPlanDetailEntities![1]!.pendingDeliveryQuantity = undefined;

/**
 * The sample works refer to these plans by position, so a plan inserted in the middle would attach
 * them to other plans.
 */
const plans: StoredPlan[] = [
  seed(
    'PENGING_START',
    0,
    ['yuanliqun'],
    [
      ['9101', 2],
      ['9103', 4],
    ],
  ),
  seed('PENGING_START', 1, [], [['9105', 1]], { manufactureSn: undefined }),
  seed(
    'DELIVERY_DOING',
    2,
    ['yuanliqun', 'panhaiyan'],
    [
      ['9101', 10, 3, 2, 1],
      ['9102', 4, 4],
      // The same tool on another line
      ['9101', 2],
      ['9104', 10, 3.3333],
      // More pieces were delivered than planned.
      ['9103', 4, 5],
      ['9105', 1, undefined],
    ],
  ),
  seed(
    'DELIVERY_DOING',
    3,
    [],
    [
      ['9102', 2, 2],
      ['9103', 1, 0, 1],
    ],
  ),
  seed('DELIVERY_DOING', 4, ['panhaiyan'], []),
  returning,
  seed('PENGING_START_RETURN', 7, [], [['9102', 3, 3]], { prodFrockDeliveryReturnPlanDetailEntities: undefined }),
  seed('RETURN_DOING', 8, ['yuanliqun'], [['9103', 4, 4]]),
  seed(
    'RETURN_FINISHED',
    14,
    ['yuanliqun', 'panhaiyan'],
    [
      ['9101', 2, 2],
      ['9102', 3, 3],
    ],
  ),
];

/**
 * Spreading more last lets the samples set their own state and date. Calls made later bring the
 * fields of moving() instead, which the samples go without.
 */
function workOf({ id: planId, planNo, productionLineName }: StoredPlan, called: CalledTool[], more: Partial<StoredWork> = {}): StoredWork {
  const id = nextId();
  return {
    id,
    planId,
    taskNo: billNumber('PS', id),
    planNo,
    productionLineName,
    createDate: dateTime(),
    status: 'PENDING_DELIVERY',
    tools: called,
    prodFrockDeliveryTaskDetailEntities: called,
    ...more,
  };
}

const seedWork = (place: number, status: ToolingWorkState, more: Partial<StoredWork> = {}): StoredWork => {
  // Takes one piece from each of the first two lines, or fewer if the plan has fewer. The counts
  // of the plan stay untouched, as its sample quantities are given separately.
  const plan = plans[place]!;
  const called = plan.lines
    .slice(0, 2)
    .map(({ id, frockProductId, frockProductName, baseUnitName, unitType }) => ({
      id,
      frockProductId,
      frockProductName,
      unitName: baseUnitName,
      unitType,
      callDeliveryQuantity: 1,
    }));
  return workOf(plan, called, { status, createDate: dateTime(daysAgo(1, '14:10')), ...more });
};

const urgent = { urgent: 'URGENT', requiredArrivalDuration: 30 } as const;

const deliveries: StoredWork[] = [
  seedWork(2, 'PENDING_DELIVERY', urgent),
  seedWork(2, 'RECEIVE_ORDER', { urgent: 'ORDINARY', requiredArrivalDuration: 120 }),
  seedWork(3, 'DELIVERY_DOING', { urgent: 'VERY_URGENT', requiredArrivalDuration: 10 }),
  seedWork(2, 'FINISH_DELIVERY', urgent),
  seedWork(5, 'FINISH_DELIVERY'),
];

const returns: StoredWork[] = [
  seedWork(7, 'PENDING_DELIVERY'),
  seedWork(7, 'RECEIVE_ORDER'),
  seedWork(7, 'DELIVERY_DOING'),
  seedWork(8, 'FINISH_DELIVERY'),
];

/**
 * FINISH_DELIVERY has no entry, so works end there. Deliveries and returns go through the same
 * steps.
 */
const next = { PENDING_DELIVERY: 'RECEIVE_ORDER', RECEIVE_ORDER: 'DELIVERY_DOING', DELIVERY_DOING: 'FINISH_DELIVERY' } as const;

const planOf = ({ planId }: StoredWork): StoredPlan => plans.find(({ id }) => id === planId)!;

type Place = 'pendingDeliveryQuantity' | 'deliveryDoingQuantity' | 'finishDeliveryQuantity';

/** Moves called tools from one count of the plan to another. */
function shift(plan: StoredPlan, called: CalledTool[], to: Place, from?: Place): void {
  for (const { id, callDeliveryQuantity } of called) {
    const line = plan.lines.find((each) => each.id === id);
    if (!line) continue;
    // A new call comes without an origin and just adds to its count.
    if (from) line[from] = math.subtract(line[from] ?? 0, callDeliveryQuantity);
    line[to] = math.add(line[to] ?? 0, callDeliveryQuantity);
  }
}

function deliver(work: StoredWork): void {
  // Relies on running once for each change of state, as a repeat would move the quantities again.
  // They pass from pending to on their way first, and to delivered when the work finishes.
  const plan = planOf(work);
  if (work.status === 'DELIVERY_DOING') shift(plan, work.tools, 'deliveryDoingQuantity', 'pendingDeliveryQuantity');
  if (work.status !== 'FINISH_DELIVERY') return;
  shift(plan, work.tools, 'finishDeliveryQuantity', 'deliveryDoingQuantity');
  // Once all tools are delivered, they are used, and wait for their return.
  const isWhole =
    plan.status === 'DELIVERY_DOING' && plan.lines.every((line) => (line.finishDeliveryQuantity ?? 0) >= (line.planQuantity ?? 0));
  // A plan with 2 of 2 pieces of 9102 and 0 of 1 of 9103 turns when one 9103 arrives. The status
  // test above keeps a later arrival from rebuilding the list or resetting a plan whose return has
  // begun.
  if (isWhole) Object.assign(plan, { status: 'PENGING_START_RETURN', prodFrockDeliveryReturnPlanDetailEntities: returnsOf(plan.lines) });
}

/** The plans, deliveries and returns in their present state. */
export function tooling() {
  carry(deliveries, next, deliver);
  // A return moves no quantities of the lines; its end just closes the plan.
  carry(returns, next, (work) => {
    if (work.status === 'FINISH_DELIVERY') planOf(work).status = 'RETURN_FINISHED';
  });
  return { plans, deliveries, returns };
}

const findPlan = (id: unknown, status: ToolingPlanState): StoredPlan =>
  tooling().plans.find((plan) => plan.id === String(id) && plan.status === status) ?? refuse('配送计划状态已变化，请刷新');

export function callTools({ id, urgent: haste, requiredArrivalDuration, prodFrockDeliveryPlanDetailEntities: called }: ToolingCall): void {
  const plan = findPlan(id, 'DELIVERY_DOING');
  // The checks come before shift, so a refused call leaves the counts as they were. A plan without
  // lines refuses whatever is called.
  if (!called.length) refuse('请选择工装工具');
  if (!called.every((tool) => plan.lines.some((line) => line.id === tool.id))) refuse('计划中没有该工装工具');
  // Raises the count that deliver lowers when the work sets off; without this, pending would fall
  // too low.
  shift(plan, called, 'pendingDeliveryQuantity');
  deliveries.unshift(workOf(plan, called, { urgent: haste, requiredArrivalDuration, ...moving() }));
}

export function callBack({ id, prodFrockDeliveryReturnPlanDetailEntities: called }: ToolingReturnCall): void {
  const plan = findPlan(id, 'PENGING_START_RETURN');
  // Set at once, so that a second call for the same plan no longer finds it in
  // PENGING_START_RETURN and is refused.
  plan.status = 'RETURN_DOING';
  returns.unshift(workOf(plan, called, moving()));
}
