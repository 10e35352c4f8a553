import { call, type Endpoint, type PageOf } from '@/api/endpoint';
import { lesNon } from '@/api/lesNon';
import { lesWarehouse } from '@/api/lesWarehouse';
import type { Drawing, DrawingPlan, DrawingQuery } from '@/api/records/les/drawings';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, free } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { headed } from '../kit/linesBody';
import { urgencies } from '../kit/urgency';
import { drawingCall, DrawingCallDialog } from './DrawingCallDialog';
import { DrawingsDialog } from './DrawingsDialog';

const drawingsOf = ({ blueprintDeliveryPlanDrawingEntities }: DrawingPlan): Drawing[] => blueprintDeliveryPlanDrawingEntities ?? [];

// Operations

const add = adding({
  needed: 'never',
  title: '需件呼叫',
  ask: ({ permissions }) => dialog(DrawingCallDialog, { rel: permissions.perSearchRel }),
  send: (entry) => call(lesWarehouse.addBlueprintDeliveryPlan, drawingCall(entry)),
});

const giveBack = operation({
  ...free,
  point: '查询',
  title: '退回',
  isFor: (plan: DrawingPlan) => drawingsOf(plan).length > 0,
  ask: (plan: DrawingPlan, page) => {
    const readPlan = page.reader?.(plan);
    const readAgain = readPlan && (async () => drawingsOf(await readPlan()));
    return dialog(DrawingsDialog, { title: '退回', drawings: drawingsOf(plan), picks: true, readAgain });
  },
  send: ({ blueprintDeliveryPlanId }, ticked) =>
    call(lesWarehouse.returnBlueprintDeliveryCall, {
      blueprintDeliveryPlanId,
      blueprintDeliveryPlanDrawingEntities: ticked.map(({ id }) => ({ blueprintDeliveryPlanDrawingId: id })),
    }),
});

const takeOrder = operation({
  ...free,
  point: '查询',
  title: '接单',
  ask: async (plan: DrawingPlan, { read }) => {
    if (!(await read(call(lesNon.selectCanReceivingOrders, { productionLineId: plan.lineId })))) throw '暂无接单权限';
    return dialog(DrawingsDialog, { title: '接单', drawings: drawingsOf(plan) });
  },
  send: ({ blueprintDeliveryTaskEntity }) =>
    call(lesWarehouse.receiveBlueprintDeliveryPlan, { taskId: blueprintDeliveryTaskEntity?.blueprintDeliveryTaskId }),
});

// What is shown

const facts = (plan: DrawingPlan): Fact[] => [
  ['生产班组', plan.teamName],
  ['工序', plan.processName],
  [
    '文件图纸',
    drawingsOf(plan)
      .map(({ drawingName }) => drawingName || '-')
      .join('、'),
  ],
  ['紧急程度', plan.urgent && urgencies[plan.urgent]],
  ['要求到达时间', withUnitName(plan.requiredArrivalTime, '分钟')],
  ['呼叫时间', unit.formatDate(plan.createDate, 'YYYY-MM-DD HH:mm')],
];

const search = (): FormField[] => {
  const processes = choices(lesWarehouse.findBlueprintDeliveryPlanProcess, 'processName', 'processId');
  return [
    select('生产线名称', 'productLine', 'lineName', choices(lesWarehouse.findBlueprintDeliveryPlanLine, 'lineName', 'lineId')),
    {
      ...select('工序名称', 'product', 'processName', processes),
      // Several lines have processes with the same names, so the line must be chosen first.
      within: { row: 'productLine', as: 'lineId', isNeeded: true },
    },
  ];
};

/** The tabs of a list, one for each state. Some have operations. */
const tabsOf = <State extends string>(
  list: Endpoint<DrawingQuery & { status: State }, PageOf<DrawingPlan>>,
  titles: Record<State, string>,
  more: { [Name in State]?: Pick<Tab<DrawingPlan>, 'operations' | 'add'> } = {},
) =>
  (Object.keys(titles) as State[]).map((status) =>
    tab<DrawingPlan>({
      title: titles[status],
      value: status,
      search,
      facts,
      ...more[status],
      list: call(list, { status }),
      detail: noDetail,
      searchNames: { productLine: 'lineId', product: 'processId' },
      owner: ({ lineName, planNo }) => headed(lineName, '计划单号', planNo),
    }),
  );

/** Production lines call for the drawings of their processes, and return them. */
export const drawingPlans: Kind<DrawingPlan> = {
  title: '图纸配送计划',
  tabs: tabsOf(
    lesWarehouse.findBlueprintDeliveryPlan,
    { PENGING_DELIVERY: '待配送', DELIVERY_DOING: '配送中', FINISH_DELIVERY: '已配送', FINISH_RETURN: '已退回' },
    { PENGING_DELIVERY: { add }, FINISH_DELIVERY: { operations: [giveBack] } },
  ),
};

/** Logistics accepts the calls, and delivers the drawings. */
export const drawingWork: Kind<DrawingPlan> = {
  title: '配送作业',
  tabs: tabsOf(
    lesWarehouse.findBlueprintDeliveryTask,
    { PENDING_DELIVERY: '需件呼叫中', RECEIVE_ORDER: '已接单', DELIVERY_DOING: '配送中', FINISH_DELIVERY: '已配送' },
    { PENDING_DELIVERY: { operations: [takeOrder] } },
  ),
};

export const drawingReturnWork: Kind<DrawingPlan> = {
  title: '退回作业',
  tabs: tabsOf(lesWarehouse.findBlueprintReturnTask, { PENDING_DELIVERY: '呼叫中', PENDING_CONSIGN: '待退回', FINISH_CONSIGN: '已退回' }),
};

/** The current state of each drawing. */
export const drawingConsignments: Kind<DrawingPlan> = {
  title: '文件图纸交付与退回',
  tabs: tabsOf(lesWarehouse.findBlueprintDeliveryConsign, {
    PENDING_CONSIGN: '待交付',
    FINISH_CONSIGN: '已交付',
    PENGING_RETURN: '待退回',
    FINISH_RETURN: '已退回',
  }),
};
