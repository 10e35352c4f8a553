import { call, type Call } from '@/api/endpoint';
import { lesNon } from '@/api/lesNon';
import type { DeliveryWork, WorkLine, WorkState } from '@/api/records/les/deliveries';
import type { DeliveryTarget } from '@/api/records/les/plans';
import type { FormField } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation, readNow } from '@/documents/operation';
import { free } from '@/documents/usual';
import { CallDialog, type Called } from '../kit/CallDialog';
import { type CallLine, checkedLines } from '../kit/callLines';
import { headed, type LineTable, linesBody, orNone, type TipFact } from '../kit/linesBody';
import { hasteFacts, urgencies } from '../kit/urgency';
import { material, productSearch } from './demandPlans';

type TakenLine = WorkLine & CallLine;

// Taking orders

/** The quantity of a line that nobody has taken yet. */
const open = ({ demandQuantity, orderQuantity }: WorkLine): number => Math.max(0, unit.math.subtract(demandQuantity, orderQuantity));

/** Whether all of a line was taken. Without its quantities, nobody knows. */
const isTaken = (line: WorkLine): boolean => Number(line.orderQuantity) > 0 && !open(line);

const excess = {
  PRODUCTION_LINE: () => '不能超过带出数量!',
  PROCESSES: (line: TakenLine) => `${line.productName ?? ''}输入数量不能超过${open(line)}!`,
};

/** An order as it is sent. Throws what is wrong with it. */
export function orderOf(type: DeliveryTarget, work: DeliveryWork, lines: TakenLine[]) {
  const malformed = '数量单位只能输入正整数,非数量单位只能保留4位小数!';
  const { manufactureInformationId, wishMaterialId } = work;
  // The dialog also shows lines that others have taken completely. The user need not remove them.
  const wanted = lines.filter((line) => open(line) || Number(line.num));
  return {
    manufactureInformationId,
    wishMaterialId,
    type,
    itemDTOList: checkedLines(wanted, { limitOf: open, excess: excess[type], malformed }).map((line) => {
      const { wishMaterialItemId, productId, productName, materialDetailsId, unitName, unitType, quantity } = line;
      return {
        wishMaterialItemId,
        productId,
        productName,
        materialDetailsId,
        unitName,
        unitType,
        ...(type === 'PROCESSES' && { materialName: productName }),
        orderQuantity: quantity,
      };
    }),
  };
}

const take = (type: DeliveryTarget) =>
  operation({
    ...free,
    title: '接单',
    isFor: (_work: DeliveryWork, page) => page.isDetail,
    ask: (work: DeliveryWork, page) => {
      const linesOf = ({ wishMaterialItems }: DeliveryWork): TakenLine[] =>
        page
          .chosen(wishMaterialItems ?? [])
          .map((line) => ({ ...line, num: String(open(line)), ...(!open(line) && { note: '已被接单' }) }));
      const lines = linesOf(work);
      if (!lines.length) throw '请选择！';
      const readLines = async () => linesOf(await readNow(work, page));
      return dialog(CallDialog<TakenLine>, { title: '接单', lines, readLines, id: 'wishMaterialItemId' });
    },
    send: (work, { lines }: Called<TakenLine>) => call(lesNon.saveReceivingOrders, orderOf(type, work, lines)),
  });

// What is shown

const callTypes: Record<string, string | undefined> = { ARTIFICIAL: '人工', AGV_VEHICLE: 'AGV小车', OTHER_METHODS: '其它自动输送' };

/** Whether a delivery was punctual. Empty if either time is missing. */
export function punctuality({ requiredArrivalTime, reachDate }: Pick<WorkLine, 'requiredArrivalTime' | 'reachDate'>): string {
  if (!requiredArrivalTime || !reachDate) return '';
  const minutes = Math.floor(Math.abs(requiredArrivalTime - reachDate) / 60_000);
  if (!minutes) return '准时';
  return `${requiredArrivalTime > reachDate ? '提前' : '迟到'}${minutes}分钟`;
}

type Quantities = 'demandQuantity' | 'orderQuantity' | 'deliverQuantity' | 'alreadyDeliverQuantity';

interface Stage {
  title: string;
  detail: (work: DeliveryWork) => Call<DeliveryWork | undefined>;
  lines: 'wishMaterialItems' | 'ordersItems' | 'deliveryItem';
  /** The number in each line, and the numbers that a press shows. */
  number: readonly [title: string, field: Quantities];
  told: readonly (readonly [title: string, field: Quantities])[];
}

const called = ['呼叫需求量', 'demandQuantity'] as const;
const taken = ['接单量', 'orderQuantity'] as const;
const delivered = ['配送量', 'alreadyDeliverQuantity'] as const;
const underway = { lines: 'deliveryItem', number: delivered, told: [['接单量', 'deliverQuantity'], delivered] } as const;

const stages: Record<WorkState, Stage> = {
  IN_CALL: {
    title: '需料呼叫中',
    detail: ({ wishMaterialId }) => call(lesNon.getDeliveryWorkMaterialCallById, { wishMaterialId }),
    lines: 'wishMaterialItems',
    number: called,
    told: [called],
  },
  RECEIVED_ORDER: {
    title: '已接单',
    detail: ({ distributionReceiveId }) => call(lesNon.getDeliveryWorkReceivingOrdersById, { distributionReceiveId }),
    lines: 'ordersItems',
    number: taken,
    told: [taken],
  },
  DELIVERY_IN_PROGRESS: {
    title: '配送中',
    detail: ({ sortingDeliverId }) => call(lesNon.getDeliveryInProgressById, { sortingDeliverId }),
    ...underway,
  },
  ALREADY_DELIVERED: { title: '已配送', detail: ({ takeOverId }) => call(lesNon.getAlreadyDeliveredById, { takeOverId }), ...underway },
};

const timeOf = (time?: number): string => unit.formatDate(time, 'YYYY-MM-DD HH:mm');

const tableOf = (state: WorkState, { lines, number: [title, field], told }: Stage): LineTable<DeliveryWork, WorkLine> => ({
  lines: (work) => work[lines],
  name: ({ productName }) => productName,
  title,
  number: (line) => line[field],
  unitOf: ({ unitName }) => unitName,
  tip: (line) => [
    ['呼叫方式', callTypes[line.callType ?? '']],
    ...told.map(([label, name]): TipFact => [label, orNone(line[name])]),
    ['紧急程度', line.urgent && urgencies[line.urgent]],
    state === 'ALREADY_DELIVERED' ? ['准时情况', punctuality(line)] : ['要求到达时间', timeOf(line.requiredArrivalTime)],
  ],
});

/** Where the material goes. */
const destination = ({ wishMaterialItems, manufactureSn, productionLineName, processName }: DeliveryWork): Fact[] => [
  ...(wishMaterialItems ? [] : [['制令单号', manufactureSn] satisfies Fact]),
  ['生产线', productionLineName],
  ...(processName ? [['工序', processName] satisfies Fact] : []),
];

/** The search for what one colleague has to deliver. */
export const driver: FormField = { type: 'input', title: '配送人', name: 'deliveryPeopleName' };

/** Material that was called for. Logistics accepts a call as an order, then delivers it. */
export function deliveryWork(type: DeliveryTarget): Kind<DeliveryWork> {
  const inState = (status: WorkState) => {
    const stage = stages[status];
    const isCall = status === 'IN_CALL';
    const linesOf = (work: DeliveryWork): WorkLine[] => work[stage.lines] ?? [];
    return tab<DeliveryWork>({
      title: stage.title,
      value: status,
      list: call(lesNon.listDeliveryWork, { type, status }),
      search: () => [...productSearch(type)(), ...(isCall ? [] : [driver])],
      detail: stage.detail,
      owner: (work) =>
        isCall
          ? headed(work.productName, '制令单号', work.manufactureSn)
          : headed([work.deliveryPeopleName, work.deliveryPeopleNo].filter(Boolean).join(' '), '配送单号', work.deliveryNo),
      // Also on details, where a driver reads the quantities. The urgency and the time are the same for all lines of a call.
      headFacts: (work) => [...destination(work), ...hasteFacts(linesOf(work)[0] ?? {}, status === 'ALREADY_DELIVERED')],
      // A colleague may have taken a part of a call: only the rest is still to be fetched.
      facts: (work, page) => material(isCall ? linesOf(work).filter((line) => !isTaken(line)) : linesOf(work), page),
      Body: linesBody(tableOf(status, stage)),
      ...(isCall && { picksLines: true, operations: [take(type)] }),
    });
  };
  return {
    title: '配送作业',
    detailTitle: '详情',
    tabs: [inState('IN_CALL'), inState('RECEIVED_ORDER'), inState('DELIVERY_IN_PROGRESS'), inState('ALREADY_DELIVERED')],
  };
}
