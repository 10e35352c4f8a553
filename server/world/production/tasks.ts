import { dateText, type WrittenDate } from '@/core/unit/dates';
import type { ProductionTask, TaskLine, TaskMaterial, TaskRole, TaskState, TaskSubject } from '@/api/records/production/tasks';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo, inDays, midnightIn } from '../dates';
import { findGoods, namesOf } from '../goods';
import { customers } from '../partners';
import { classOfProduct, findLine, type StoredLine, workingLines } from './lines';
import { type Body, idsAfter, refuse } from '../record';
import { departmentAt, shiftsOf } from '../staff';
import { createPlan, documents, type StockInDocument } from '../receiving/stockIn';
import { endOrder, procedures, report, startOrder } from '../mom/production';

/** Schedules and orders of production. A schedule waits until all its goods are assigned to lines. Each assignment is an order. */

export interface Schedule extends ProductionTask {
  dischargeId: string;
  subject: TaskSubject;
  items: TaskLine[];
}

export interface Order extends ProductionTask {
  manufactureId: string;
  manufactureSn: string;
  subject: TaskSubject;
  status: TaskState;
  items: TaskLine[];
  /** The warehouse's plan for the goods, once the order was started. */
  plan?: StockInDocument;
}

export const schedules: Schedule[] = [];
export const orders: Order[] = [];
const nextId = idsAfter(5200);

const openOf = ({ planQuantity, scheduleQuantity }: TaskLine): number => math.subtract(planQuantity, scheduleQuantity);
const isOpen = ({ items }: Schedule): boolean => items.some((item) => openOf(item) > 0);
export const openSchedules = (): Schedule[] => schedules.filter(isOpen);

const moved = '单据状态已变更，请刷新后重试';
export const findSchedule = (id: unknown): Schedule =>
  openSchedules().find(({ dischargeId }) => dischargeId === String(id)) ?? refuse('排单不存在或已全部派工');
export const findOrder = (id: unknown, state?: TaskState): Order => {
  const order = orders.find(({ manufactureId }) => manufactureId === String(id)) ?? refuse('制令单不存在');
  return state && order.status !== state ? refuse(moved) : order;
};

/** Whether an order can't start, since a part of its schedule is not assigned yet. */
export const isWaitingForRest = ({ dischargeId, subject }: Order): boolean =>
  subject !== 'SPECIAL_PRIMARY_PRODUCT' && openSchedules().some((schedule) => schedule.dischargeId === dischargeId);

/** An order, with the quantities that were made and received so far. */
export function withReceipts(order: Order): Order {
  const items = order.items.map((line, index) => {
    const { madeQuantity = 0, inboundQuantity: storageQuantity = 0 } = order.plan?.items[index] ?? {};
    return { ...line, storageQuantity, productionQuantity: Math.max(madeQuantity, storageQuantity) };
  });
  return { ...order, items, invalid: order.status === 'SCHEDULED' && isWaitingForRest(order) };
}

const roles: Record<TaskRole, string> = { FORKLIFT: '叉车司机', MAINTAIN: '维修工', STORAGE: '保管', QUALITY_CONTROL: '品管' };

interface Dispatch extends Body {
  items: { dischargeItemId?: unknown; quantity: number }[];
}

const onLine = ({ productionLineId, productionLineName }: StoredLine, groupId: unknown, schedulingId: unknown) => {
  const shift = shiftsOf(groupId).find(({ shiftTimeId }) => shiftTimeId === String(schedulingId));
  return {
    productionLineId,
    productionLineName,
    groupId: String(groupId),
    groupName: departmentAt(groupId).departmentName,
    schedulingId: shift?.shiftTimeId,
    schedulingName: shift?.currentShift,
    schedulingStartTime: shift?.startTime,
    schedulingEndTime: shift?.endTime,
  };
};

const suits = ({ refused = [] }: StoredLine, lines: TaskLine[]): void => {
  const [product] = lines.filter(({ productId }) => refused.includes(String(productId)));
  if (product) refuse(`该生产线未设置${product.productName ?? ''}的产能`);
};
export const checkLine = (lineId: unknown, productIds: unknown[]): void =>
  suits(
    findLine(lineId),
    productIds.map((id) => ({ productId: String(id), productName: findGoods(id)?.productName })),
  );

/** Assigns a part of a schedule to a line. */
export function dispatch(schedule: Schedule, { items, dispatchs = [], ...given }: Dispatch, mayExceed = false): Order {
  const line = findLine(given['productionLineId']);
  const lines = items
    .filter(({ quantity }) => quantity > 0)
    .map(({ dischargeItemId, quantity }) => {
      const item = schedule.items.find((each) => each.dischargeItemId === String(dischargeItemId)) ?? refuse('排单明细不存在');
      if (!mayExceed && quantity > openOf(item)) refuse(`排产量不能大于${openOf(item)}`);
      return { item, quantity };
    });
  if (!lines.length) refuse('请填写排产量');
  suits(
    line,
    lines.map(({ item }) => item),
  );
  if (!line.groups?.some(({ groupId }) => groupId === String(given['groupId']))) refuse('该班组不在所选生产线上');
  const manufactureId = nextId();
  const place = onLine(line, given['groupId'], given['schedulingId']);
  const { groupName, productionLineName, schedulingName } = place;
  const { inputWarehouseName } = given;
  const order: Order = {
    manufactureId,
    manufactureSn: billNumber('ZL', manufactureId),
    subject: schedule.subject,
    status: 'SCHEDULED',
    dischargeId: schedule.dischargeId,
    dischargeSn: schedule.dischargeSn,
    orderDate: schedule.orderDate,
    specialProductName: schedule.specialProductName,
    annex: schedule.annex,
    schedulingUnit: schedule.schedulingUnit,
    ...place,
    startWorkTime: given['startWorkTime'],
    endWorkTime: given['endWorkTime'],
    inputWarehouseName,
    planNum: math.add(...lines.map(({ quantity }) => quantity)),
    dispatchs: [
      ...(inputWarehouseName ? [{ type: 'WAREHOUSE' as const, typeMean: '产品入仓', staffName: inputWarehouseName }] : []),
      ...(dispatchs as { type: TaskRole; staffName?: string }[]).map(({ type, staffName }) => ({ type, typeMean: roles[type], staffName })),
    ],
    items: lines.map(({ item, quantity }) => ({
      ...item,
      manufactureItemId: nextId(),
      scheduleQuantity: quantity,
      productionLineName,
      groupName: [schedulingName, groupName].filter(Boolean).join(' '),
    })),
  };
  for (const { item, quantity } of lines) item.scheduleQuantity = math.add(item.scheduleQuantity, quantity);
  orders.unshift(order);
  return order;
}

/** Starts an order. The warehouse then expects the goods. */
export function start(order: Order): void {
  if (order.status !== 'SCHEDULED') refuse(moved);
  if (isWaitingForRest(order)) refuse('存在排单未全部派工');
  order.status = 'PRODUCTION';
  const { manufactureSn, groupName, groupId, schedulingName, productionLineName } = order;
  const goods = order.items.map(({ productId, scheduleQuantity }) => `${productId} ${scheduleQuantity ?? 0}`).join(', ');
  const made = { productionTeam: groupName, productionTeamId: groupId, scheduling: schedulingName ?? '', productionLineName };
  const since = dateTime();
  const dates = { since, createDate: since, businessDate: since };
  const plan = createPlan('PRODUCTION_WAREHOUSING', 'INTEND', goods, { ...made, ...dates, warehousingPlanSn: manufactureSn }, 0);
  plan.items.forEach((item, index) => void (item['orderSn'] = order.items[index]!.orderSn));
  order.plan = plan;
  documents.unshift(plan);
  startOrder(plan);
}

export function close(order: Order, businessTime = dateTime()): void {
  if (order.status !== 'PRODUCTION') refuse(moved);
  Object.assign(order, { status: 'CLOSED', businessTime });
  if (order.plan) endOrder(order.plan);
}

/** Whether less than the planned quantity was made. The user has to enter the end then. */
export const isUnfinished = (order: Order): boolean =>
  withReceipts(order).items.some(
    ({ capacityFlag, productionQuantity, scheduleQuantity }) => !capacityFlag && Number(productionQuantity) < Number(scheduleQuantity),
  );

/** Moves a part of an order to another day. */
export function split(order: Order, splitOrderDate: WrittenDate, parts: { manufactureItemId?: unknown; splitOrderNum: number }[]): void {
  const numberOf = (line: TaskLine): number =>
    Number(parts.find(({ manufactureItemId }) => String(manufactureItemId) === line.manufactureItemId)?.splitOrderNum ?? 0);
  if (order.items.some((line) => numberOf(line) > Number(line.scheduleQuantity))) refuse('拆单量不能大于排产量');
  const manufactureId = nextId();
  const away = order.items.filter((line) => numberOf(line) > 0);
  if (!away.length) refuse('请填写拆单量');
  const rest = order.items
    .map((line) => ({ ...line, scheduleQuantity: math.subtract(line.scheduleQuantity, numberOf(line)) }))
    .filter(({ scheduleQuantity }) => scheduleQuantity > 0);
  const items = away.map((line) => ({ ...line, manufactureItemId: nextId(), scheduleQuantity: numberOf(line) }));
  const next: Order = { ...order, items, orderDate: `${dateText(splitOrderDate)} 00:00:00` };
  if (!rest.length) Object.assign(order, { orderDate: next.orderDate });
  else {
    orders.unshift({ ...next, manufactureId, manufactureSn: billNumber('ZL', manufactureId) });
    order.items = rest;
  }
}

/** Moves an order to another line. The team stays the same if it also works there. */
export function moveTo(order: Order, lineId: unknown, groupId?: unknown, schedulingId?: unknown): void {
  if (order.status !== 'SCHEDULED') refuse(moved);
  const line = findLine(lineId);
  suits(line, order.items);
  const teams = line.groups ?? [];
  const team = groupId ?? (teams.find((each) => each.groupId === order.groupId) ?? teams[0])?.groupId;
  Object.assign(order, onLine(line, team, schedulingId ?? order.schedulingId));
  order.items = order.items.map((item) => ({ ...item, productionLineName: line.productionLineName, groupName: order.groupName }));
}

// The first records

/** Materials that are insufficient, sufficient, and unknown. */
const materials: (TaskMaterial[] | undefined)[] = [
  [
    { productName: '高岭土', needNum: 1200, stockNum: 860.5 },
    { productName: '长石粉', needNum: 400, stockNum: 2600 },
  ],
  [{ productName: '釉料', needNum: 90, stockNum: 90 }],
  undefined,
];

/** Adds a schedule. `products` is "product quantity", with commas between the products. */
function schedule(subject: TaskSubject, products: string, ahead = 1, more: Partial<Schedule> = {}, own: Partial<TaskLine> = {}): Schedule {
  const dischargeId = nextId();
  const items = products.split(', ').map((entry, index): TaskLine => {
    const [productId = '', planned] = entry.split(' ');
    const goods = findGoods(productId)!;
    const { companyId: customerId, shortname: customerName } = customers[(Number(dischargeId) + index) % 20]!;
    const scheduleClassifyId = classOfProduct(productId);
    const [line] = workingLines().filter(({ productionClassifyId }) => productionClassifyId === scheduleClassifyId);
    return {
      ...namesOf(goods),
      dischargeItemId: nextId(),
      productId,
      goodsId: goods.classId,
      productImg: goods.pic1,
      unitType: goods.unitType,
      unitName: goods.baseUnitName,
      unionProductName: `${goods.brandName} ${goods.productName}`,
      customerId,
      customerName,
      orderType: 'SALE',
      orderSn: billNumber('XS', dischargeId, daysAgo(6)),
      planQuantity: Number(planned),
      scheduleQuantity: 0,
      scheduleClassifyId,
      groupId: line?.groups?.[0]?.groupId,
      materials: materials[(Number(dischargeId) + index) % materials.length],
      ...own,
    };
  });
  const entry: Schedule = {
    dischargeId,
    dischargeSn: billNumber('PD', dischargeId, daysAgo(2)),
    subject,
    orderDate: midnightIn(ahead),
    items,
    status: 'WAITING_SCHEDULING',
    schedulingUnit: items[0]!.unitName,
    confirmFlag: false,
    ...more,
  };
  schedules.push(entry);
  return entry;
}

/** Assigns a share of each product to a team of a line. */
function seedOrder(entry: Schedule, share: number, lineName: string, place = 0): Order {
  const line = workingLines().find(({ productionLineName }) => productionLineName === lineName)!;
  const { groupId } = line.groups![place]!;
  const [shift] = shiftsOf(groupId);
  const day = inDays(0);
  const order = dispatch(entry, {
    productionLineId: line.productionLineId,
    groupId,
    schedulingId: shift?.shiftTimeId,
    inputWarehouseName: '成品仓',
    startWorkTime: `${day} 08:00`,
    endWorkTime: `${day} 16:00`,
    dispatchs: [
      { type: 'FORKLIFT', staffName: '许大勇' },
      { type: 'QUALITY_CONTROL', staffName: '魏子涵' },
    ],
    items: entry.items.map((item) => ({ dischargeItemId: item.dischargeItemId, quantity: math.multiply(item.planQuantity, share) })),
  });
  // Moves the first records behind the new ones.
  orders.push(orders.shift()!);
  return order;
}

function seedMade(order: Order, share: number): void {
  start(order);
  documents.push(documents.shift()!);
  for (const procedure of procedures.filter(({ manufactureSn }) => share && manufactureSn === order.manufactureSn))
    report(procedure, { qualifiedQuantity: Math.floor(math.multiply(procedure.planQuantity, share)) }, 'yuhongbo');
}

const whole: TaskSubject[] = [
  'NATURAL_FIXED',
  'OTHER',
  'APPOINT',
  'NATURAL',
  'PRIMARY_GOODS',
  'TEXTILE',
  'PROJECT_ORDER',
  'PRODUCTION_PLAN_ORDER',
];
for (const subject of whole) {
  schedule(subject, '7001 1200, 7002 300');
  schedule(subject, '7003 640.5', 3);
  seedOrder(schedule(subject, '7001 480, 7100 240', 0), 1, '一号线');
  seedOrder(schedule(subject, '7003 800', 0), 1, '涂料线');
  seedMade(seedOrder(schedule(subject, '7101 900', -1), 1, '二号线'), 0.4);
  const done = seedOrder(schedule(subject, '7004 60', -3), 1, '装配线');
  seedMade(done, 1);
  close(done, dateTime(daysAgo(2, '15:50')));
}

schedule('NATURAL_FIXED', '7003 0.3', 2, {}, { scheduleQuantity: 0.1 });
schedule(
  'NATURAL_FIXED',
  '7005 200, 7004 80',
  2,
  { annex: 'goods/tools.png' },
  { orderType: 'STOCK', orderSn: undefined, customerName: undefined },
);
// Only a part of the schedule is assigned, so this order can't start yet.
seedOrder(schedule('NATURAL_FIXED', '7001 600', 0), 0.5, '一号线');
seedOrder(schedule('APPOINT', '7100 500', 0), 0.5, '一号线');
// This order ended by the capacity of the line.
const byCapacity = seedOrder(schedule('NATURAL', '7102 300', 0, {}, { capacityFlag: true }), 1, '一号线');
seedMade(byCapacity, 0.5);
// An order without any scheduled quantity
const nothing = seedOrder(schedule('PROJECT_ORDER', '7103 40', -1), 1, '一号线');
seedMade(nothing, 0);
nothing.items[0]!.scheduleQuantity = 0;

for (const products of ['7001 60', '7100 45', '7101 80']) schedule('SCHEDULE_BY_HOURS', products);
for (const products of ['7001 90', '7100 120', '7104 150, 7105 30']) seedOrder(schedule('SCHEDULE_BY_HOURS', products, 0), 1, '一号线');
seedOrder(schedule('SCHEDULE_BY_HOURS', '7106 200', 0), 0.5, '一号线');
seedMade(seedOrder(schedule('SCHEDULE_BY_HOURS', '7107 75', 0), 1, '一号线'), 1);
seedMade(seedOrder(schedule('SCHEDULE_BY_HOURS', '7108 75', 0), 1, '二号线'), 0.2);

const timber = { specialProductName: '花旗松原木 4m', totalSpecialDemandNum: 86 };
schedule('SPECIAL_PRIMARY_PRODUCT', '7700 120, 7701 80', 1, timber);
schedule('SPECIAL_PRIMARY_PRODUCT', '7704 60', 2, { ...timber, totalSpecialDemandNum: undefined });
seedOrder(schedule('SPECIAL_PRIMARY_PRODUCT', '7700 200, 7701 40', 0, timber), 0.5, '装配线');
seedMade(seedOrder(schedule('SPECIAL_PRIMARY_PRODUCT', '7701 90', -1, timber), 1, '装配线'), 0.6);

// The platform leaves out empty fields.
schedule(
  'OTHER',
  '7001 100',
  4,
  { dischargeSn: undefined, schedulingUnit: undefined },
  { customerName: undefined, orderSn: undefined, materials: undefined, productImg: undefined },
);
