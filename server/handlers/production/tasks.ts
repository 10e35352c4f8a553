import { dateText } from '@/core/unit/dates';
import { math } from '@/core/unit/money';
import type { ProductionTask, SpecialDispatch, TaskClosing } from '@/api/records/production/tasks';
import { workTimes } from '@/vocabulary/shifts';
import { materialsOf } from '../../world/equipment/development';
import {
  checkLine,
  close,
  dispatch,
  findOrder,
  findSchedule,
  isUnfinished,
  isWaitingForRest,
  moveTo,
  openSchedules,
  type Order,
  orders,
  type Schedule,
  split,
  start,
  withReceipts,
} from '../../world/production/tasks';
import { isWithin } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** A task as the client gets it. It only has the products of the search, and the name of their list depends on the state. */
function shown(task: Schedule | Order, productId?: unknown): ProductionTask {
  const isOrder = 'manufactureId' in task;
  const { subject: _subject, items, ...record } = isOrder ? withReceipts(task as Order) : task;
  const { plan: _plan, ...facts } = record as Body;
  const asked = String(productId ?? '')
    .split(',')
    .filter(Boolean);
  const lines = items.filter((line) => !asked.length || asked.includes(String(line.productId)));
  const isMade = facts['status'] === 'PRODUCTION' || facts['status'] === 'CLOSED';
  return { ...facts, items: lines, [isMade ? 'schedulingInformationDtoList' : 'itemList']: lines };
}

const waiting = ({ dischargeId, productId }: Body) => shown(findSchedule(dischargeId), productId);
const dispatched = ({ manufactureId, productId }: Body) => shown(findOrder(manufactureId), productId);
const either = (body: Body) => (body['manufactureId'] ? dispatched(body) : waiting(body));

/** Dispatches special schedules. If one of them can't be found, none is dispatched. */
function dispatchSpecial({ itemList }: { itemList: SpecialDispatch[] }): void {
  for (const { dischargeId } of itemList) findSchedule(dischargeId);
  const [first] = itemList;
  if (!first) refuse('请先添加数据');
  const schedule = findSchedule(first!.dischargeId);
  for (const item of schedule.items) {
    const plans = itemList.flatMap(({ productionPlanDtoList }) => productionPlanDtoList);
    const given = plans.filter(({ dischargeItemId }) => dischargeItemId === item.dischargeItemId);
    const total = given.reduce((sum, { scheduleQuantity }) => sum + scheduleQuantity, 0);
    const left = math.subtract(item.planQuantity, item.scheduleQuantity);
    if (total > left) refuse(`${item.productName}的排产量不能大于${left}`);
  }
  for (const { productionPlanDtoList, ...place } of itemList) {
    const items = productionPlanDtoList.map(({ dischargeItemId, scheduleQuantity: quantity }) => ({ dischargeItemId, quantity }));
    dispatch(schedule, { ...place, items });
  }
}

function startItems({ manufactureItemIdList }: { manufactureItemIdList: unknown[] }): void {
  const named = orders.filter(({ items }) => items.some(({ manufactureItemId }) => manufactureItemIdList.includes(manufactureItemId)));
  if (!named.length) refuse('请选择制令单');
  if (named.some(({ status }) => status !== 'SCHEDULED')) refuse('单据状态已变更，请刷新后重试');
  if (named.some(isWaitingForRest)) refuse('存在排单未全部派工');
  named.forEach(start);
}

/** Starts an order. Orders from plans and projects have a method of their own. */
const startOne =
  (isPlanned: boolean) =>
  ({ manufactureId }: Body): void => {
    const order = findOrder(manufactureId);
    if (['PRODUCTION_PLAN_ORDER', 'PROJECT_ORDER'].includes(order.subject) !== isPlanned) refuse('制令单类型不符');
    start(order);
  };

function finish({ manufactureId, prodSchedulingDate }: TaskClosing): void {
  const order = findOrder(manufactureId, 'PRODUCTION');
  if (isUnfinished(order) && !prodSchedulingDate) refuse('请填写结案时间');
  close(order, prodSchedulingDate);
}

export const productionTasks = {
  vodidiProduction: {
    productionTaskPage: ({ schedulingSubject, status, productId, ...asked }: Body) => {
      const tasks: (Schedule | Order)[] =
        status === 'WAITING_SCHEDULING' ? openSchedules() : orders.filter((order) => order.status === status);
      const found = tasks
        .filter(({ subject }) => subject === schedulingSubject)
        .filter(({ items }) => !productId || items.some((line) => line.productId === String(productId)))
        .filter(({ orderDate }) => isWithin(asked)({ createDate: orderDate }));
      return page(
        found.map((task) => shown(task)),
        asked,
      );
    },
    undeliveredById: waiting,
    selectSpecialWaitDispatchDetailed: waiting,
    manufactureById: dispatched,
    selectSpecialAlreadyDispatchDetailed: dispatched,
    getHourSchedulingDischargeItem: either,
    getHourSchedulingManufactureItem: either,
    getMaterialCompleteSituation: ({ productId, orderSn, planQuantity }) => {
      const product = [...openSchedules(), ...orders]
        .flatMap(({ items }) => items)
        .find((line) => line.productId === productId && (!orderSn || line.orderSn === orderSn));
      const materials = product ? materialsOf(product) : [];
      const shortOf = (need: unknown, stock: unknown): number => Math.max(0, Number(need) - Number(stock));
      const isShort = materials.some(({ needNum, stockNum }) => shortOf(needNum, stockNum));
      return {
        situationEnum: !materials.length ? 'UNKNOWN' : isShort ? 'SHORT' : 'COMPLETE',
        resultDtoList: materials.map(({ productName, needNum, stockNum }) => ({
          productName,
          shortNum: shortOf(needNum, stockNum),
          completeNum: planQuantity,
        })),
      };
    },

    confirmScheduling: ({ dischargeIdList }) => {
      const chosen = dischargeIdList.map(findSchedule);
      const known = chosen.find(({ confirmFlag }) => confirmFlag);
      if (known) refuse(`${known.dischargeSn ?? ''}已确认排产`);
      for (const schedule of chosen) schedule.confirmFlag = true;
    },
    checkSettingByLineId: ({ prodLineId, productIdList }) => checkLine(prodLineId, productIdList),
    manufactureDispatch: ({ dischargeId, dischargeItemInfoList, ...body }) => {
      const schedule = findSchedule(dischargeId);
      const items = dischargeItemInfoList.map(({ dischargeItemId, actualScheduleQuantity: quantity }) => ({ dischargeItemId, quantity }));
      dispatch(schedule, { ...body, items }, schedule.subject !== 'NATURAL_FIXED' && schedule.subject !== 'OTHER');
    },
    specialProductDispatch: dispatchSpecial,
    specialProductDispatchNew: dispatchSpecial,

    bootUp: startOne(false),
    startUp: startOne(true),
    bootUpNew: startItems,
    hourSchedulingManufactureBootUpBatch: startItems,
    splitOrder: ({ manufactureId, splitOrderDate = '', items }) => split(findOrder(manufactureId, 'SCHEDULED'), splitOrderDate, items),
    changeProductionLine: ({ manufactureId, productionLineId }) => {
      const order = findOrder(manufactureId);
      if (order.productionLineId === productionLineId) refuse('制令单已在该生产线');
      moveTo(order, productionLineId);
    },
    hourSchedulingAdjust: ({
      dischargeItemId,
      productionLineId,
      groupId,
      schedulingId,
      startWorkTime,
      endWorkTime,
      orderDate = '',
      ...own
    }) => {
      const { equipmentId, equipmentName, equipmentNo, productSerialNumberList } = own;
      const isMeant = ({ items, status }: Order) =>
        status === 'SCHEDULED' && items.some((line) => line.dischargeItemId === dischargeItemId);
      const order = orders.find(isMeant) ?? refuse('单据状态已变更，请刷新后重试');
      moveTo(order, productionLineId, groupId, schedulingId);
      Object.assign(order, workTimes(dateText(orderDate), { startTime: startWorkTime, endTime: endWorkTime }), {
        orderDate: `${dateText(orderDate)} 00:00:00`,
        equipmentId,
        equipmentName,
        equipmentNo,
        productSerialNumberList,
      });
    },
    getProductSerialNumberList: ({ dischargeItemId }) => [1, 2, 3].map((number) => `SN${dischargeItemId}-${number}`),

    manufactureClosedCheck: ({ manufactureId }) => isUnfinished(findOrder(manufactureId)),
    closeReceive: ({ manufactureId }) => {
      const open = withReceipts(findOrder(manufactureId)).items.filter(
        ({ storageQuantity, productionQuantity }) => Number(storageQuantity) < Number(productionQuantity),
      );
      return open.length ? `还有${open.length}个商品未全部入库` : '';
    },
    manufactureNotFinish: finish,
    manufactureNotDone: finish,
    hoursSchdulingManufactureClosed: finish,
  },
} satisfies Handlers;
