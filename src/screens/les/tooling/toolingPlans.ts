import { call, prepared } from '@/api/endpoint';
import { lesWarehouse } from '@/api/lesWarehouse';
import type { ToolingLine, ToolingPlan, ToolingPlanState, ToolingWork, ToolingWorkState } from '@/api/records/les/tooling';
import { isSame } from '@/core/trees';
import { dialog, type Question } from '@/documents/ask';
import { type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation, type Page, readNow } from '@/documents/operation';
import { free } from '@/documents/usual';
import { CallDialog, type Called } from '../kit/CallDialog';
import { checkedLines, requireUncalled } from '../kit/callLines';
import { headed, linesBody, orNone } from '../kit/linesBody';
import { ordinary } from '../kit/ordinary';
import { hasteFault } from '../kit/urgency';
import { ReturnDialog } from './ReturnDialog';
import { callable, calledQuantity, calledTool, openLines, remaining, returnLines, type ToolLine } from './toolCalls';
import { staffFact, timeOf, toolingSearch, workDrawing } from './toolingFacts';

// Calls

const linesOf = ({ prodFrockDeliveryPlanDetailEntities }: ToolingPlan): ToolingLine[] => prodFrockDeliveryPlanDetailEntities ?? [];

const callTools = operation({
  ...free,
  title: '要料呼叫',
  isFor: (_plan: ToolingPlan, { isDetail }) => isDetail,
  ask: (plan: ToolingPlan, page): Question<Called<ToolLine>> => {
    const lines = callable(page.chosen(linesOf(plan)));
    // Colleagues may have called everything meanwhile.
    const readLines = async () => openLines(page.chosen(linesOf(await readNow(plan, page))));
    return dialog(CallDialog<ToolLine>, { title: '要料呼叫', lines, readLines, id: 'id', haste: ordinary });
  },
  send: (plan, { lines, haste }, page) => {
    const checked = checkedLines(lines, {
      limitOf: ({ left }) => left,
      excess: () => '输入数量不能超过带出数量',
      malformed: '数量单位只能输入正整数,非数量单位只能保留4位小数!',
    });
    const fault = hasteFault(haste);
    if (fault) throw fault;
    return prepared(async () => {
      requireUncalled(lines, linesOf(await readNow(plan, page)), 'id', calledQuantity);
      return call(lesWarehouse.callProdFrockDeliveryTaskPlan, {
        id: plan.id,
        urgent: haste.urgent?.value,
        requiredArrivalDuration: Number(haste.minutes?.value),
        prodFrockDeliveryPlanDetailEntities: checked.map((line) => calledTool(line, line.quantity)),
      });
    });
  },
});

const callBack = operation({
  ...free,
  point: '查询',
  title: '退回呼叫',
  ask: (plan: ToolingPlan) => dialog(ReturnDialog, { lines: returnLines(plan) }),
  send: (plan) =>
    call(lesWarehouse.callProdFrockDeliveryTaskReturn, {
      id: plan.id,
      prodFrockDeliveryReturnPlanDetailEntities: returnLines(plan).map((line) => calledTool(line, line.pendingDeliveryQuantity ?? 0)),
    }),
});

// What is shown

const name = ({ frockProductName }: ToolingLine) => frockProductName;
const tool = { noun: '工装工具名称', name, unitOf: ({ baseUnitName }: ToolingLine) => baseUnitName };

const planned = linesBody<ToolingPlan, ToolingLine>({
  ...tool,
  lines: linesOf,
  title: '计划需求量',
  number: ({ planQuantity }) => planQuantity,
});

const delivered = linesBody<ToolingPlan, ToolingLine>({
  ...tool,
  lines: linesOf,
  title: '已配送量',
  number: ({ finishDeliveryQuantity }) => finishDeliveryQuantity,
  tip: (line) => [
    ['计划需求量', orNone(line.planQuantity)],
    ['已配送量', orNone(line.finishDeliveryQuantity)],
    ['待配送量', orNone(line.pendingDeliveryQuantity)],
    ['配送中数量', orNone(line.deliveryDoingQuantity)],
    ['剩余计划量', remaining(line)],
  ],
});

/** The tools of a plan, each with its returned quantities. A tool may be returned in several lots. */
const withReturns = (plan: ToolingPlan) =>
  linesOf(plan).map((line) => {
    const lots = returnLines(plan).filter(({ frockProductId }) => isSame(frockProductId, line.frockProductId));
    return { ...line, returned: lots.map(({ deliveryQuantity }) => deliveryQuantity ?? 0).join(' / ') };
  });

const returned = linesBody<ToolingPlan, ReturnType<typeof withReturns>[number]>({
  ...tool,
  lines: withReturns,
  title: '退回数量',
  number: (line) => line.returned || '-',
  unitOf: (line) => line.returned && line.baseUnitName,
});

export const planDrawing = {
  owner: ({ productionLineName, planNo }: ToolingPlan) => headed(productionLineName, '计划单号', planNo),
  headFacts: (plan: ToolingPlan, page: Page): Fact[] => [
    ['制令单号', plan.manufactureSn],
    staffFact(plan, page),
    ['时间', timeOf(plan.createDate)],
  ],
};

const namesOf = (plan: ToolingPlan): string =>
  linesOf(plan)
    .map((line) => name(line) || '-')
    .join('、');

const plansIn = (title: string, status: ToolingPlanState, more: Pick<Tab<ToolingPlan>, 'detail' | 'Body' | 'operations' | 'picksLines'>) =>
  tab<ToolingPlan>({
    title,
    value: status,
    ...planDrawing,
    ...more,
    list: call(lesWarehouse.findProdFrockDeliveryPlan, { status }),
    search: () => toolingSearch,
    // Only in lists: the call on details is for the ticked tools alone, and names them itself.
    facts: (plan, { isDetail }) => (isDetail ? [] : [['工装工具', namesOf(plan)]]),
  });

const there = ({ id }: ToolingPlan) => call(lesWarehouse.findProdFrockDeliveryDetailPlan, { id });
const back = ({ id }: ToolingPlan) => call(lesWarehouse.findProdFrockDeliveryReturnDetailPlan, { id });

/** Tools that production needs. They are called for an order, and called back after it. */
export const toolingPlans: Kind<ToolingPlan> = {
  title: '配送计划',
  detailTitle: '详情',
  tabs: [
    plansIn('待开始', 'PENGING_START', { detail: there, Body: planned }),
    plansIn('进行中', 'DELIVERY_DOING', { detail: there, Body: delivered, picksLines: true, operations: [callTools] }),
    plansIn('待退回', 'PENGING_START_RETURN', { detail: back, Body: returned, operations: [callBack] }),
    plansIn('退回中', 'RETURN_DOING', { detail: back, Body: returned }),
    plansIn('已退回', 'RETURN_FINISHED', { detail: back, Body: returned }),
  ],
};

const workIn = (title: string, status: ToolingWorkState) =>
  tab<ToolingWork>({
    title,
    value: status,
    ...workDrawing,
    list: call(lesWarehouse.findProdFrockDeliveryTask, { status }),
    detail: noDetail,
    search: () => toolingSearch,
  });

/** The deliveries that follow from the calls. */
export const toolingWork: Kind<ToolingWork> = {
  title: '配送作业',
  tabs: [
    workIn('呼叫中', 'PENDING_DELIVERY'),
    workIn('已接单', 'RECEIVE_ORDER'),
    workIn('配送中', 'DELIVERY_DOING'),
    workIn('已配送', 'FINISH_DELIVERY'),
  ],
};
