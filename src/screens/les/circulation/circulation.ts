import { type Call, call, type PageOf } from '@/api/endpoint';
import { lesTake } from '@/api/lesTake';
import { lesWarehouse } from '@/api/lesWarehouse';
import type { CirculationTask, ConsignState, TakeOver, TakeOverState } from '@/api/records/les/circulation';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { confirmation } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { free } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { headed } from '../kit/linesBody';

// What is shown

const partFacts = ({ processName, nextProcessName, quantity, unitName, createDate }: CirculationTask | TakeOver): Fact[] => [
  ['工序', [processName, nextProcessName].filter(Boolean).join(' → ')],
  ['数量', withUnitName(quantity, unitName)],
  ['时间', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
];

const taskDrawing = {
  owner: ({ circulationPartsProductName, taskNo }: CirculationTask) => headed(circulationPartsProductName, '流转单号', taskNo),
  facts: (task: CirculationTask): Fact[] => [['生产线', task.lineName], ...partFacts(task)],
};

const lineField = () => {
  const lines = choices(lesWarehouse.findCirculationPartsDeliveryPlanLine, 'lineName', 'lineId');
  return select('生产线', 'line', 'lineName', lines);
};

const taskSearch = {
  search: (): FormField[] => {
    const products = choices(lesWarehouse.findCirculationPartsDeliveryPlanProduct, 'productName', 'productId');
    return [lineField(), select('流转件', 'product', 'productName', products)];
  },
  searchNames: { line: 'lineId', product: 'circulationPartsProductId' },
};

// Handing over, and receiving

const handOver = operation({
  ...free,
  ask: () => confirmation('您确认已全部交付配送嘛？', '是', '否'),
  send: (tasks: CirculationTask[]) =>
    call(lesWarehouse.consignBatchCirculationPartsDeliveryTask, { idList: tasks.map(({ taskId }) => taskId) }),
});

const receive = operation({
  ...free,
  ask: () => confirmation('您确认已全部接收嘛？', '是', '否'),
  send: (parts: TakeOver[]) => call(lesTake.updateTakeOverFunction, { ids: parts.map(({ takeOverId }) => takeOverId) }),
});

const handedOver = (title: string, value: string, consignStatus: ConsignState) =>
  tab<CirculationTask>({
    title,
    value,
    ...taskDrawing,
    ...taskSearch,
    list: call(lesWarehouse.findCirculationPartsDeliveryConsign, { consignStatus }),
    detail: noDetail,
    batch: consignStatus === 'PENDING_CONSIGN' ? { title: '交付', operation: { ...handOver, title: '交付' }, isOpen: true } : undefined,
  });

/** The delivering side confirms what it has brought to the next process. */
export const consignments: Kind<CirculationTask> = {
  title: '工序流转件交付',
  tabs: [handedOver('待交付', '0', 'PENDING_CONSIGN'), handedOver('已交付', '1', 'FINISH_CONSIGN'), handedOver('已结案', '2', 'FINISHED')],
};

const received = (title: string, value: string, takeOverState: TakeOverState) =>
  tab<TakeOver>({
    title,
    value,
    list: call(lesTake.listTakeOverPage, { takeOverState }),
    detail: noDetail,
    search: () => {
      const names = choices(lesTake.listTakeOverDeliveryName, 'deliveryName', 'deliveryName');
      return [lineField(), select('交付人', 'product', 'deliveryName', names)];
    },
    searchNames: { line: 'productionLineId', product: 'deliveryName' },
    owner: ({ productName, takeOverNo }) => headed(productName, '流转单号', takeOverNo),
    facts: (part) => [['生产线', part.productionLineName], ['交付人', part.deliveryName], ...partFacts(part)],
    batch: takeOverState === 'WAIT_RECEIVE' ? { title: '接收', operation: { ...receive, title: '接收' }, isOpen: true } : undefined,
  });

/** The receiving side confirms what has arrived. */
export const receipts: Kind<TakeOver> = {
  title: '接收',
  tabs: [received('待接收', '0', 'WAIT_RECEIVE'), received('已接收', '1', 'ALREADY_RECEIVE'), received('已结案', '2', 'ALREADY_CLOSED')],
};

// Plans and work: others deliver

/** Tabs for all states, which the server numbers from 0. */
const statesOf = (titles: string[], list: (deliveryStatus: number) => Call<PageOf<CirculationTask>>) =>
  titles.map((title, state) =>
    tab<CirculationTask>({ title, value: String(state), list: list(state), detail: noDetail, ...taskDrawing, ...taskSearch }),
  );

export const circulationPlans: Kind<CirculationTask> = {
  title: '配送计划',
  tabs: statesOf(['可配送', '配送中', '已配送'], (deliveryStatus) =>
    call(lesWarehouse.findCirculationPartsDeliveryPlan, { deliveryStatus }),
  ),
};

export const circulationWork: Kind<CirculationTask> = {
  title: '配送作业',
  tabs: statesOf(['需求呼叫中', '已接单', '配送中', '已配送'], (deliveryStatus) =>
    call(lesWarehouse.findCirculationPartsDeliveryTask, { deliveryStatus }),
  ),
};
