import { dateText } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Kind } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { Entrance, ExpiredEntrance } from '../Entrance';
import { madeAt, manager, sourceOrder } from '@/stock/stockInLines';
import { closePlan, deletePlan, dispatch, receive } from '../stockInOperations';
import { goodsSearch } from '../stockInSearch';
import { closedPlans, counted, planFact, plansIn, receivedOrders, stockInTabs, warehouseFact, warehousingPlan } from '../stockInTabs';
import { transferPlacing } from './transferPlacing';
import { shownQuantity } from '@/vocabulary/quantities';

const inboundCategory = 'TRANSFER';

const count = (label: string, field: 'planQuantity' | 'pendingQuantity' | 'qualifiedQuantity') => (item: StockInItem) => ({
  label,
  value: shownQuantity(item[field]),
});
const planned = count('已到计划量', 'planQuantity');
const batches = ({ batchSet }: StockInItem) => ({ label: '批号', value: (batchSet ?? []).join(',') || '-' });

/** Details of plans are asked for without their state. */
const detail = ({ storageInputPlanId }: StockInDocument) => call(vodidiStorage.storageInputPlanListDetail, { storageInputPlanId });

const stockIn = receive({ inboundCategory }, transferPlacing);
const close = closePlan(inboundCategory);

const source = {
  ...goodsSearch,
  // These goods come from an own warehouse: there is no sender, so the document shows who has made it.
  owner: (doc: StockInDocument) => ({ person: { ...doc.staff, date: madeAt(doc) } }),
  complete: withMakers,
  documentOf: warehousingPlan,
  remarkOf: manager,
  lineOf: (item: StockInItem) => ({ billNo: sourceOrder(item) }),
  Extra: Entrance,
};

/** Goods that come from another warehouse. */
export const transfer: Kind<StockInDocument> = {
  title: '移库入库',
  tabs: stockInTabs(source, [
    {
      ...plansIn(inboundCategory, 'INTEND'),
      title: '计划',
      tabType: 'PLAN',
      total: counted('本日共有', '个移库单计划办理入库'),
      quantityOf: ({ planQuantity }) => planQuantity,
      detail,
      headFacts: (doc) => [warehouseFact(doc), ['预计到达时间', dateText(doc.arrivalTime)]],
      countsOf: (item) => [count('已入库量', 'pendingQuantity')(item)],
      operations: [stockIn, close],
    },
    {
      ...plansIn(inboundCategory, 'ARRIVED'),
      title: '已到货',
      tabType: 'ARRIVED',
      total: counted('本日共有', '个移库单待办理入库'),
      quantityOf: ({ planQuantity }) => planQuantity,
      detail,
      countsOf: (item) => [count('入库量', 'qualifiedQuantity')(item)],
      operations: [stockIn, close, dispatch({ keepsChoice: true, isNumbered: true })],
    },
    {
      ...receivedOrders(inboundCategory),
      quantityOf: ({ quantity }) => quantity,
      detail: ({ storageInputId }) => call(vodidiStorage.storageInputListDetail, { inboundCategory, storageInputId }),
      headFacts: (doc) => [planFact(doc), warehouseFact(doc)],
      countsOf: (item) => [planned(item), { label: '仓库', value: item.warehouseName || '-' }, batches(item)],
    },
    {
      ...closedPlans(inboundCategory),
      total: counted('本日共有', '个移库单已办理结案'),
      quantityOf: ({ inboundQuantity }) => inboundQuantity,
      detail,
      countsOf: (item) => [planned(item), batches(item)],
    },
    {
      ...plansIn(inboundCategory, 'INVALID'),
      title: '已失效',
      tabType: 'EXPIRED',
      total: counted('本日有', '个移库单入库计划已失效'),
      quantityOf: ({ expirationQuantity }) => expirationQuantity,
      countsOf: (item) => [count('计划量', 'planQuantity')(item)],
      Extra: ExpiredEntrance,
      operations: [deletePlan],
    },
  ]),
};
