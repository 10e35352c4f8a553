import type { Changeover } from '@/api/records/mom/changeovers';
import type { SortedOrder } from '@/api/records/mom/lineSorting';
import { dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { type LineScheduling, ofEachScheduling, procedures, type Station, stations } from './production';
import { countTasks } from './tasks';
import { raiseToolingTasks } from './tooling';
import { at, idsAfter, refuse } from '../record';
import { classOfProduct, workingLines } from '../production/lines';
import { departmentAt, findStaff, shiftsOf } from '../staff';

/**
 * The order in which lines work on their manufacture orders, and their present products. `changeOver` is the only way to start another
 * order on a line. It is used by sorting, by changeovers at stations, and when an order moves to another line.
 */

export interface LineOrder extends SortedOrder {
  lineManufactureOrderId: string;
  manufactureOrderId: string;
  productId: string;
}

export interface ScheduledLine {
  lineSchedulingProductId: string;
  scheduling: LineScheduling;
  /** The station at which the line changes over. */
  station: Station;
  /** Whether the schedule serves several lines, each with its own list of orders. */
  hasBranches: boolean;
  branches: LineOrder[][];
  /** The time of the last sorting. */
  initDate: string;
}

const nextLine = idsAfter(17_400);
const nextChangeover = idsAfter(17_500);

/** The orders in a shift of a line, with their names from the procedures. */
function ordersIn(lineSchedulingId: string): LineOrder[] {
  const own = procedures.filter((procedure) => procedure.lineSchedulingId === lineSchedulingId);
  return [...new Map(own.map((procedure) => [procedure.lineManufactureOrderId, procedure])).values()].map((procedure, index) => ({
    lineManufactureOrderId: procedure.lineManufactureOrderId,
    manufactureOrderId: `Z${procedure.lineManufactureOrderId}`,
    manufactureSn: procedure.manufactureSn,
    orderSn: procedure.orderSn,
    productId: procedure.productId,
    productName: procedure.productName,
    urgentLeve: [undefined, 'TWO', 'ONE', 'THREE', ''][index % 5],
  }));
}

/** The name of a team's shift, such as "早". Clients add "班次". */
export const shiftName = (groupId: string | undefined): string | undefined => shiftsOf(groupId)[0]?.currentShift?.replace(/班$/, '');

/** Lines that supply other lines, by line and team. */
const feeding = ['装配线 返修组', '二号线 乙班'];

const planned = ofEachScheduling((scheduling, index): ScheduledLine => ({
  lineSchedulingProductId: nextLine(),
  scheduling,
  hasBranches: feeding.includes(`${scheduling.productionLineName} ${scheduling.groupName}`),
  initDate: dateTime(daysAgo(1, '17:30')),
  station: at(
    stations().filter(({ prodLineId }) => prodLineId === scheduling.prodLineId),
    index,
  ),
  branches: [],
}));

/** Begins with the first order of a branch. On one line this is the second branch, and lines without a team don't begin. */
function begin(line: ScheduledLine, orders: LineOrder[]): void {
  line.branches = line.hasBranches ? [orders.slice(0, -1), orders.slice(-1)] : [orders];
  const made = line.scheduling.groupName === '返修组' ? line.branches[1]?.[0] : line.branches[0]?.[0];
  if (made && line.scheduling.groupId) made.switchStatus = 'PRODUCTION';
}

/** The lines with all their orders. New orders come last. */
export function scheduledLines(): ScheduledLine[] {
  for (const line of planned()) {
    const known = line.branches.flat().map(({ lineManufactureOrderId }) => lineManufactureOrderId);
    const orders = ordersIn(line.scheduling.lineSchedulingId);
    if (!known.length) begin(line, orders);
    else line.branches.at(-1)!.push(...orders.filter(({ lineManufactureOrderId }) => !known.includes(lineManufactureOrderId)));
  }
  return planned();
}

export const madeOn = ({ branches }: ScheduledLine): LineOrder | undefined =>
  branches.flat().find(({ switchStatus }) => switchStatus === 'PRODUCTION');

/** The planned quantity of an order, and the quantity that its last procedure has made. */
export function quantitiesOf(order?: LineOrder): { planQuantity?: number; productionQuantity?: number; unitName?: string } {
  const own = procedures.filter(({ lineManufactureOrderId }) => lineManufactureOrderId === order?.lineManufactureOrderId);
  return { planQuantity: own[0]?.planQuantity, productionQuantity: own.at(-1)?.productionQuantity, unitName: own[0]?.unitName };
}

/** The changeovers, the newest first. */
export const changeovers: (Changeover & { id: string; scheduling: LineScheduling })[] = [];

function record(line: ScheduledLine, [from, to]: [LineOrder | undefined, LineOrder], date: Date, switchCostTime: number | undefined): void {
  const [before, after] = [quantitiesOf(from), quantitiesOf(to)];
  const { station, scheduling } = line;
  changeovers.unshift({
    id: nextChangeover(),
    scheduling,
    switchTime: dateTime(date),
    switchCostTime,
    switchAfterProductName: to.productName,
    switchAfterPlanQuantity: after.planQuantity,
    switchAfterProductionQuantity: after.productionQuantity,
    switchAfterUnitName: after.unitName,
    productName: from?.productName,
    ...before,
    deviceName: station.deviceName ?? station.prodLineNodeName,
    procedureName: station.processName,
    prodLineName: scheduling.productionLineName,
    groupName: scheduling.groupName,
  });
}

const minutes = 60;

/** Starts another order on a line. Tasks are added for the tooling that the product needs. */
export function changeOver(line: ScheduledLine, to: LineOrder): void {
  const from = madeOn(line);
  const { groupId, groupName } = line.scheduling;
  const tasks = raiseToolingTasks(line.station, from?.productId, to.productId, {
    groupName,
    departmentName: departmentAt(line.scheduling.departmentId).departmentName,
    schedulingName: shiftName(groupId),
  });
  record(line, [from, to], new Date(), (5 + 12 * tasks.length) * minutes);
  if (from) from.switchStatus = 'WAIT';
  to.switchStatus = 'PRODUCTION';
}

const isMade = (order: LineOrder): boolean => {
  const { planQuantity = 0, productionQuantity = 0 } = quantitiesOf(order);
  return productionQuantity >= planQuantity;
};

/** The other products that a line could make, each with its orders. */
export function switchProductsOf(line: ScheduledLine) {
  const made = madeOn(line);
  const waiting = line.branches.flat().filter((order) => order.productId !== made?.productId && !isMade(order));
  return [...new Set(waiting.map(({ productId }) => productId))].map((productId) => ({
    id: `${line.lineSchedulingProductId}-${productId}`,
    initDate: line.initDate,
    productName: findGoods(productId)?.productName,
    unitName: findGoods(productId)?.baseUnitName,
    orders: waiting
      .filter((order) => order.productId === productId)
      .map((order) => ({ manufactureSn: order.manufactureSn, orderSn: order.orderSn, orderNum: quantitiesOf(order).planQuantity })),
  }));
}

/** Moves the first order for a product to the beginning of its branch. */
export function switchTo(switchId: string, initDate: unknown): void {
  const [id, productId] = switchId.split('-');
  const line = findScheduled(id);
  const isMeant = (order: LineOrder): boolean => order.productId === productId && !isMade(order);
  const branch = line.branches.find((orders) => orders.some(isMeant));
  const order = branch?.find(isMeant);
  if (!branch || !order || line.initDate !== initDate) refuse('该工位的排产已变化，请刷新后重试');
  changeOver(line, order);
  branch.splice(branch.indexOf(order), 1);
  branch.unshift(order);
  line.initDate = dateTime();
}

export const findScheduled = (id: unknown): ScheduledLine =>
  scheduledLines().find((line) => line.lineSchedulingProductId === String(id)) ?? refuse('排产信息不存在，请刷新列表');

/** Sorts the orders of a line. If the present one is no longer the first, the line changes over. */
export function sortOrders(line: ScheduledLine, sorted: { lineManufactureOrderId: string; orderSort: number }[]): void {
  const named = ({ lineManufactureOrderId, manufactureOrderId }: LineOrder): string =>
    line.hasBranches ? manufactureOrderId : lineManufactureOrderId;
  const places = new Map(sorted.map(({ lineManufactureOrderId, orderSort }) => [lineManufactureOrderId, orderSort]));
  const orders = line.branches.flat();
  if (places.size !== orders.length || orders.some((order) => !places.has(named(order)))) refuse('制令单已变化，请重新打开后排序');
  const made = madeOn(line);
  line.branches = line.branches.map((branch) => [...branch].sort((a, b) => places.get(named(a))! - places.get(named(b))!));
  const [first] = line.branches.flat();
  if (first && made && first !== made) changeOver(line, first);
  line.initDate = dateTime();
}

/** The other lines that can make a product today. */
export const otherLines = (line: ScheduledLine, productId: string): LineScheduling[] =>
  scheduledLines()
    .map(({ scheduling }) => scheduling)
    .filter(({ prodLineId, groupId }) => {
      const { productionClassifyId, refused = [] } = workingLines().find(({ productionLineId }) => productionLineId === prodLineId)!;
      const canMake = productionClassifyId === classOfProduct(productId) && !refused.includes(productId);
      return groupId && prodLineId !== line.scheduling.prodLineId && canMake;
    });

export interface StoredDispatch {
  id: string;
  order: LineOrder;
  from: LineScheduling;
  to: LineScheduling;
  staffName?: string;
  createDate: string;
}

export const dispatches: StoredDispatch[] = [];

/** Whether an order can move to another line. Once it was begun, it can't. */
export const canMove = ({ switchStatus }: LineOrder): boolean => switchStatus !== 'PRODUCTION';

/** The id of a waiting product, as the dispatch form names it. */
export const schedulingOf = ({ lineSchedulingProductId }: ScheduledLine, { lineManufactureOrderId }: LineOrder): string =>
  `${lineSchedulingProductId}-${lineManufactureOrderId}`;

export function findWaiting(prodLineSchedulingId: unknown): { line: ScheduledLine; order: LineOrder } {
  const [id, orderId] = String(prodLineSchedulingId).split('-');
  const line = findScheduled(id);
  const order = line.branches.flat().find(({ lineManufactureOrderId }) => lineManufactureOrderId === orderId);
  return order && canMove(order) ? { line, order } : refuse('该产品已开始生产或已调度，请重新选择');
}

/** Moves an order to another line, with its procedures. */
export function dispatchOrder(prodLineSchedulingId: unknown, lineSchedulingId: unknown, userName: string, date = new Date()): void {
  const { line, order } = findWaiting(prodLineSchedulingId);
  const target = scheduledLines().find(({ scheduling }) => scheduling.lineSchedulingId === lineSchedulingId) ?? refuse('班组当日没有排产');
  line.branches = line.branches.map((branch) => branch.filter((each) => each !== order));
  target.branches.at(-1)!.push(order);
  const places = stations().filter(({ prodLineId }) => prodLineId === target.scheduling.prodLineId);
  const { groupName: _groupName, groupId: _groupId, ...shift } = target.scheduling;
  procedures
    .filter(({ lineManufactureOrderId }) => lineManufactureOrderId === order.lineManufactureOrderId)
    .forEach((procedure, index) => {
      const { lineNodeId, deviceName, prodLineNodeName } = at(places, index);
      const station = procedure.reportedBy === 'line' ? {} : { lineNodeId, deviceName, prodLineNodeName };
      Object.assign(procedure, { ...shift, ...station });
    });
  dispatches.unshift({
    id: `${prodLineSchedulingId as string}-${dispatches.length}`,
    order,
    from: line.scheduling,
    to: target.scheduling,
    staffName: findStaff(userName)?.staffName,
    createDate: dateTime(date),
  });
}

/** The duration of the first changeovers in seconds. One was not measured, and one line had no product before. */
[3903, 754, undefined, 0, 1260, 2415].forEach((seconds, index) => {
  const line = at(
    scheduledLines().filter((each) => madeOn(each) && switchProductsOf(each).length),
    index,
  );
  const made = madeOn(line)!;
  const before = line.branches.flat().find(({ productId }) => productId !== made.productId);
  record(line, [index === 3 ? undefined : before, made], daysAgo(6 - index, '13:20'), seconds);
});

// Lines without other waiting products need no changeover.
countTasks('产品换型', () => scheduledLines().filter((line) => madeOn(line) && switchProductsOf(line).length).length);
