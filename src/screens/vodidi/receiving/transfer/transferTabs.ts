import { vodidiStorage } from '@/api/vodidiStorage';
import type { StockInItem, StockInPlan } from '../stockInRecords';
import { counted, planRow, plansIn, receivedOrders, type StockInTab, warehouseRow, warehousingPlan } from '../stockInTabs';
import { withMaker } from '../withMaker';

const inboundCategory = 'TRANSFER';

const count = (label: string, field: 'planQuantity' | 'pendingQuantity' | 'qualifiedQuantity') => (item: StockInItem) => ({
  label,
  value: item[field] || 0,
});
const planned = count('已到计划量', 'planQuantity');
const batches = ({ batchSet }: StockInItem) => ({ label: '批号', value: (batchSet ?? []).join(',') || '-' });

/** Nobody outside sends these goods, so cards show who made the plan. */
const plans = (status: string) => ({
  ...plansIn(inboundCategory, status),
  withUsers: true,
  documentOf: warehousingPlan,
  detail: withMaker(vodidiStorage.storageInputPlanListDetail),
  detailQuery: ({ storageInputPlanId }: StockInPlan) => ({ storageInputPlanId }),
});

/** The way of goods that come from another warehouse. */
export const transferTabs: StockInTab[] = [
  {
    ...plans('INTEND'),
    title: '计划',
    tabType: 'PLAN',
    headerTotal: counted('本日共有', '个移库单计划办理入库'),
    quantityOf: ({ planQuantity }) => planQuantity,
    buttons: ['入库', '结案'],
    factsOf: (plan) => [warehouseRow(plan), { label: '预计到达时间', value: plan.arrivalTime }],
    countsOf: (item) => [count('已入库量', 'pendingQuantity')(item)],
  },
  {
    ...plans('ARRIVED'),
    title: '已到货',
    tabType: 'ARRIVED',
    headerTotal: counted('本日共有', '个移库单待办理入库'),
    quantityOf: ({ planQuantity }) => planQuantity,
    buttons: ['入库', '结案', '派工'],
    countsOf: (item) => [count('入库量', 'qualifiedQuantity')(item)],
  },
  {
    ...receivedOrders(inboundCategory),
    quantityOf: ({ quantity }) => quantity,
    buttons: [],
    detail: withMaker(vodidiStorage.storageInputListDetail),
    detailQuery: ({ storageInputId }) => ({ inboundCategory, storageInputId }),
    factsOf: (plan) => [planRow(plan), warehouseRow(plan)],
    countsOf: (item) => [planned(item), { label: '仓库', value: item.warehouseName || '-' }, batches(item)],
  },
  {
    ...plans('CLOSED'),
    title: '已结案',
    tabType: 'CLOSED',
    headerTotal: counted('本日共有', '个移库单已办理结案'),
    quantityOf: ({ inboundQuantity }) => inboundQuantity,
    buttons: [],
    countsOf: (item) => [planned(item), batches(item)],
  },
  {
    ...plans('INVALID'),
    title: '已失效',
    tabType: 'EXPIRED',
    headerTotal: counted('本日有', '个移库单入库计划已失效'),
    quantityOf: ({ expirationQuantity }) => expirationQuantity,
    buttons: ['删除'],
    detailQuery: ({ storageInputPlanId }) => ({ storageInputPlanId, status: 'INVALID' }),
    countsOf: (item) => [count('计划量', 'planQuantity')(item)],
  },
];
