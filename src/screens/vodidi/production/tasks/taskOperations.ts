import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { ProductionTask, TaskState } from '@/api/records/production/tasks';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { confirmation, dialog, form } from '@/documents/ask';
import type { Batch } from '@/documents/kind';
import { type Operation, operation, readNow } from '@/documents/operation';
import { chosenLine, lineField } from '../kit/lineFields';
import { adjustBody, askAdjustment } from './adjusting';
import { askClosing, closingBody } from './closing';
import { allDuties, duties } from '@/vocabulary/duties';
import { dispatchBody, splitBody } from './dispatch';
import { DispatchDialog } from './DispatchDialog';
import { SpecialDispatchDialog } from './SpecialDispatchDialog';
import { SplitDialog } from './SplitDialog';
import type { Subject } from './subjects';
import { linesOf } from './taskLines';
import type { TaskScreen } from './taskScreen';

/** The menus have no permissions for these operations, so they are sent under the one to change. */
const moving = { point: '修改', needed: 'never' } as const;
const notDispatched = '存在排单未全部派工';

const idOf = ({ manufactureId }: ProductionTask) => ({ manufactureId });
const itemIdsOf = (task: ProductionTask) => linesOf(task).map(({ manufactureItemId }) => manufactureItemId);
const classOf = (task: ProductionTask) => ({ productionClassifyId: linesOf(task)[0]?.scheduleClassifyId });

/** Gives a schedule to one production line. */
const dispatchTo = (screen: TaskScreen, { dispatch: by }: Subject) =>
  operation({
    ...moving,
    title: '派工',
    // Most schedules may be exceeded: what a colleague has given to a line meanwhile would be made twice.
    overwrites: true,
    ask: async (task: ProductionTask, page) => {
      const { read } = page;
      const positionNames = allDuties.map((duty) => duties[duty].position).join(',');
      // oxlint-disable-next-line local/unknown-is-not-none -- these are only names.
      const names = await read(call(vodidiHuman.getRankPositionNameBySysNames, { positionNames })).catch((reason: unknown) =>
        unit.Toast.show(reason),
      );
      const productIdList = linesOf(task).map(({ productId }) => productId);
      const checkLine = (prodLineId: any) => read(call(vodidiProduction.checkSettingByLineId, { prodLineId, productIdList }));
      return dialog(DispatchDialog, {
        task,
        readTask: () => readNow(task, page),
        asked: { ...classOf(task), ...(by === 'order' && screen.offersByTeam && { groupId: linesOf(task)[0]?.groupId }) },
        staffFor: screen.staffFor,
        positions: names || {},
        ...(by === 'order' && screen.checksLine && { checkLine }),
      });
    },
    send: (task, { values, lines }) => call(vodidiProduction.manufactureDispatch, dispatchBody(task, values, lines, by === 'items')),
  });

const dispatchToSeveral = (screen: TaskScreen) =>
  operation({
    ...moving,
    title: '派工',
    overwrites: true,
    ask: async (task: ProductionTask, page) => {
      const tree = await page.read(call(vodidiHuman.selectDepartmentListByType, { departmentPropertyEnum: 'product' }));
      return dialog(SpecialDispatchDialog, { task, readTask: () => readNow(task, page), tree: tree ?? [], asked: classOf(task) });
    },
    send: (_task, entries) => {
      if (!entries.length) throw '请先添加数据';
      return screen.dispatchSeveral(entries);
    },
  });

const start = (screen: TaskScreen, subject: Subject) =>
  operation({
    ...moving,
    title: '开机',
    ask: ({ invalid }: ProductionTask) => {
      if (isYes(invalid) && subject.value !== 'SPECIAL_PRIMARY_PRODUCT') throw notDispatched;
      return confirmation('您确认开机吗?');
    },
    send: (task) => {
      if (screen.goesByItems && subject.startsItems) return call(vodidiProduction.bootUpNew, { manufactureItemIdList: itemIdsOf(task) });
      return call(subject.isPlanned ? vodidiProduction.startUp : vodidiProduction.bootUp, idOf(task));
    },
  });

const split = operation({
  ...moving,
  title: '拆单',
  type: 'white',
  ask: (task: ProductionTask, page) => dialog(SplitDialog, { task, readTask: () => readNow(task, page) }),
  send: (task, values) => call(vodidiProduction.splitOrder, splitBody(task, values)),
});

const changeLine = operation({
  ...moving,
  title: '更换生产线',
  type: 'white',
  overwrites: true,
  ask: (task: ProductionTask) => form<{ productionLine?: Choice }>('更换生产线', [lineField('productionLine', classOf(task))]),
  send: (task, { productionLine }) => call(vodidiProduction.changeProductionLine, { ...idOf(task), ...chosenLine(productionLine) }),
});

const adjust = operation({
  ...moving,
  title: '调整',
  type: 'white',
  overwrites: true,
  ask: (task: ProductionTask) => askAdjustment(task),
  send: (task, values) => call(vodidiProduction.hourSchedulingAdjust, adjustBody(task, values)),
});

const close = (screen: TaskScreen, subject: Subject) =>
  operation({
    ...moving,
    title: '结案',
    ask: (task: ProductionTask, page) => askClosing(screen, subject, task, page),
    send: (task, closing) => {
      if (closing) return screen.close(subject, closingBody(task, subject, closing));
      const { schedulingId } = task;
      return subject.value === 'SCHEDULE_BY_HOURS'
        ? call(vodidiProduction.hoursSchdulingManufactureClosed, { ...idOf(task), schedulingId })
        : call(vodidiProduction.manufactureNotFinish, idOf(task));
    },
  });

/** The operations of a task in each state. */
export const operationsFor = (screen: TaskScreen, subject: Subject): Record<TaskState, Operation<ProductionTask>[]> => ({
  WAITING_SCHEDULING: [subject.dispatch === 'several' ? dispatchToSeveral(screen) : dispatchTo(screen, subject)],
  // A task that is scheduled by hours has a line for each product, so they are adjusted one by one.
  SCHEDULED: [...(subject.value === 'SCHEDULE_BY_HOURS' ? [adjust] : [split, changeLine]), start(screen, subject)],
  PRODUCTION: [close(screen, subject)],
  CLOSED: [],
});

// Several tasks at once

const none = '请至少选择一个商品信息';

const confirmSchedules = operation({
  point: '查询',
  needed: 'never',
  stays: true,
  ask: (tasks: ProductionTask[]) => {
    if (!tasks.length) throw none;
    return confirmation('您确定要进行排产吗?');
  },
  send: (tasks) => call(vodidiProduction.confirmScheduling, { dischargeIdList: tasks.map(({ dischargeId }) => dischargeId) }),
});

const startTogether = operation({
  ...moving,
  ask: (tasks: ProductionTask[]) => {
    if (!tasks.length) throw none;
    if (tasks.some(({ invalid }) => isYes(invalid))) throw notDispatched;
    return confirmation('您确认开机吗?');
  },
  send: (tasks) => call(vodidiProduction.hourSchedulingManufactureBootUpBatch, { manufactureItemIdList: tasks.flatMap(itemIdsOf) }),
});

const adjustOne = operation({
  ...moving,
  ofWhole: true,
  ask: ([task, ...others]: ProductionTask[]) => {
    if (!task) throw none;
    if (others.length) throw '只能选择一个商品信息';
    return askAdjustment(task);
  },
  send: ([task], values) => call(vodidiProduction.hourSchedulingAdjust, adjustBody(task!, values)),
});

/** The operations for several tasks of a list. */
export function batchFor(screen: TaskScreen, subject: Subject, state: TaskState): Batch<ProductionTask> | undefined {
  if (screen.confirms)
    return state === 'WAITING_SCHEDULING' ? { title: '多选', operation: { ...confirmSchedules, title: '确认排产' } } : undefined;
  return state === 'SCHEDULED' && subject.value === 'SCHEDULE_BY_HOURS'
    ? { title: '多选', operation: { ...startTogether, title: '开机' }, others: [{ ...adjustOne, title: '调整' }] }
    : undefined;
}
