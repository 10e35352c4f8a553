import type { StockInDocument } from '@/api/records/receiving/stockIn';
import type { Tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Operation } from '@/documents/operation';
import { counted, planFact, plansIn, receivedOrders, type StockInTab, stockInTabs, warehouseFact, warehousingPlan } from '../stockInTabs';
import { shownQuantity } from '@/vocabulary/quantities';

/** The tabs of goods that have arrived or were received. `things` is what the lists count. */
export const reworkTabs = (
  inboundCategory: string,
  things: string,
  source: Pick<StockInTab, 'owner' | 'fieldsOf'> & Partial<StockInTab>,
  operations: Operation<StockInDocument>[],
): Tab<StockInDocument>[] =>
  stockInTabs<'owner' | 'fieldsOf'>({ complete: withMakers, ...source }, [
    {
      ...plansIn(inboundCategory, 'ARRIVED'),
      title: '待入库',
      value: '0',
      tabType: 'ARRIVED',
      total: counted('本日共有', `个${things}待办理入库`),
      documentOf: warehousingPlan,
      quantityOf: ({ planQuantity }) => planQuantity,
      countsOf: ({ noInboundQuantity }) => [{ label: '未入库量', value: shownQuantity(noInboundQuantity) }],
      operations,
    },
    {
      ...receivedOrders(inboundCategory),
      value: '1',
      quantityOf: ({ quantity }) => quantity,
      headFacts: (doc) => [planFact(doc), warehouseFact(doc)],
      countsOf: ({ warehouseName }) => [{ label: '仓库', value: warehouseName || '-' }],
    },
  ]);
