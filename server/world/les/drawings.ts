/*
 * Keeps the deliveries of drawings to processes and the returns of those drawings. `planOf` builds
 * a plan from a call but doesn't store it. `takeOrder` starts a waiting plan, and `giveBack` moves
 * drawings from a delivered plan into a new return. The steps in between happen when
 * `drawingsByNow` is called, so the other functions see the states as they were last brought up to
 * date.
 */
import type { Drawing, DrawingCall, DrawingPlan, DrawingReturn, DrawingReturnState, DrawingWorkState } from '@/api/records/les/drawings';
import { type Carried, carry, moving } from '../carrying';
import { billNumber, dateTime, daysAgo } from '../dates';
import { type Process, processes } from '../production/processes';
import { idsAfter, refuse } from '../record';

interface StoredPlan extends DrawingPlan, Carried<DrawingWorkState> {
  blueprintDeliveryPlanId: string;
  drawings: Drawing[];
}

/** The drawings of a plan that are being returned. */
interface StoredReturn extends DrawingPlan, Carried<DrawingReturnState> {
  blueprintDeliveryPlanId: string;
  drawings: Drawing[];
}

/**
 * Plans, tasks and the drawings in plans draw their ids from this one sequence.
 */
const nextId = idsAfter(70_000);

/** The drawings for a process. The last process of each line has none. */
export const drawingsOf = (processId: unknown): Drawing[] => {
  const all = processes();
  const process = all.find((each) => each.processId === String(processId));
  // Relies on the processes of a line standing next to each other: a process is the last one if
  // its successor belongs to another line or doesn't exist.
  const isLast = all[all.indexOf(process!) + 1]?.productionLineId !== process?.productionLineId;
  if (!process || isLast) return [];
  return ['工艺卡', '作业指导书', '设备参数表', '安全操作规程与异常处置流程（含应急联系人）'].map((kind, index) => ({
    id: `${process.processId}${index}`,
    drawingName: `${process.processName}${kind}`,
  }));
};

/**
 * The called drawings are taken out of the call and stored under `drawings` with ids of their own.
 * `giveBack` looks for these ids, not for those from `drawingsOf`.
 */
export function planOf({ blueprintDeliveryPlanDrawingEntities: called, ...call }: DrawingCall, date = new Date()): StoredPlan {
  const blueprintDeliveryPlanId = nextId();
  return {
    ...call,
    blueprintDeliveryPlanId,
    planNo: billNumber('TZ', blueprintDeliveryPlanId, date),
    createDate: dateTime(date),
    blueprintDeliveryTaskEntity: { blueprintDeliveryTaskId: nextId() },
    status: 'PENDING_DELIVERY',
    drawings: called.map(({ drawingName }) => ({ id: nextId(), drawingName })),
  };
}

/**
 * `place` is an index into all processes, and `count` limits the drawings. More than 2 make the
 * call urgent, and 0 gives a plan without drawings.
 */
function seed(status: DrawingWorkState, place: number, days: number, count: number, more: Partial<StoredPlan> = {}): StoredPlan {
  const { processId, processName, productionLineId, productionLineName, groupId, groupName }: Process = processes()[place]!;
  const call: DrawingCall = {
    lineId: productionLineId,
    lineName: productionLineName,
    processId,
    processName,
    teamId: groupId,
    teamName: groupName,
    urgent: count > 2 ? 'URGENT' : 'ORDINARY',
    requiredArrivalTime: '30',
    blueprintDeliveryPlanDrawingEntities: drawingsOf(processId)
      .slice(0, count)
      .map(({ drawingName }) => ({ drawingName })),
  };
  return { ...planOf(call, daysAgo(days, '08:40')), status, ...more };
}

/**
 * The index of the first process on another line than the first. The seeds below need at least two
 * lines, as the result would otherwise be -1.
 */
const secondLine = processes().findIndex(({ productionLineId }) => productionLineId !== processes()[0]!.productionLineId);

/**
 * The returns below pick plans by index, so the order of these entries matters.
 */
const plans: StoredPlan[] = [
  seed('PENDING_DELIVERY', 0, 0, 2),
  // Some users may not take orders for this line.
  seed('PENDING_DELIVERY', secondLine, 0, 3),
  seed('PENDING_DELIVERY', 1, 0, 0, { urgent: undefined, requiredArrivalTime: undefined, teamName: undefined }),
  seed('RECEIVE_ORDER', 2, 1, 1),
  seed('DELIVERY_DOING', 1, 1, 4),
  seed('FINISH_DELIVERY', 0, 3, 3),
  seed('FINISH_DELIVERY', secondLine + 1, 4, 1),
  seed('FINISH_DELIVERY', 2, 20, 2),
  seed('FINISH_DELIVERY', secondLine, 5, 3),
];

const returnOf = (plan: StoredPlan, drawings: Drawing[], more: Partial<StoredReturn>): StoredReturn => {
  // Compares by identity, so `drawings` must hold the plan's own objects. A drawing is then either
  // in the plan or in a return, not in both.
  plan.drawings = plan.drawings.filter((drawing) => !drawings.includes(drawing));
  // The return keeps the ids of its plan, but not its `movesAt`, so it doesn't inherit the timing
  // of the delivery. `more` comes last and can set a new one.
  return { ...plan, movesAt: undefined, status: 'PENDING_DELIVERY', createDate: dateTime(), drawings, ...more };
};

const returns: StoredReturn[] = [
  returnOf(plans[5]!, plans[5]!.drawings.slice(0, 1), { status: 'PENDING_CONSIGN' }),
  returnOf(plans[7]!, plans[7]!.drawings, { status: 'FINISH_CONSIGN' }),
  returnOf(plans[8]!, plans[8]!.drawings.slice(0, 2), {}),
];

/** The plans and returns in their present state. Once an order is taken, it moves on by itself. */
export function drawingsByNow() {
  // A waiting plan has no entry here, because it needs `takeOrder` first. `FINISH_DELIVERY` has
  // none either and is the end.
  carry(plans, { RECEIVE_ORDER: 'DELIVERY_DOING', DELIVERY_DOING: 'FINISH_DELIVERY' });
  carry(returns, { PENDING_DELIVERY: 'PENDING_CONSIGN', PENDING_CONSIGN: 'FINISH_CONSIGN' });
  return { plans, returns };
}

export function takeOrder(taskId: unknown): void {
  // The state is part of the search, so a second person who takes the same task finds nothing and
  // is refused.
  const isMeant = ({ blueprintDeliveryTaskEntity: task, status }: StoredPlan): boolean =>
    status === 'PENDING_DELIVERY' && task?.blueprintDeliveryTaskId === String(taskId);
  Object.assign(plans.find(isMeant) ?? refuse('该呼叫已被接单'), { status: 'RECEIVE_ORDER', ...moving() });
}

export function giveBack({ blueprintDeliveryPlanId, blueprintDeliveryPlanDrawingEntities: asked }: DrawingReturn): void {
  const isMeant = (plan: StoredPlan): boolean =>
    plan.blueprintDeliveryPlanId === String(blueprintDeliveryPlanId) && plan.status === 'FINISH_DELIVERY';
  const plan = plans.find(isMeant) ?? refuse('文件图纸尚未送达');
  if (!asked.length) refuse('请选择需要退回的文件图纸');
  // All ids are looked up before the plan changes. A drawing that was returned earlier is no
  // longer in the plan and is refused.
  const drawings = asked.map(
    ({ blueprintDeliveryPlanDrawingId: id }) => plan.drawings.find((each) => each.id === String(id)) ?? refuse('文件图纸已退回'),
  );
  returns.unshift(returnOf(plan, drawings, moving()));
}
