import type { StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { Kind } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Placing } from '@/stock/placing/placing';
import { quantityLeft } from '@/stock/placing/placing';
import { locationField, quantityField } from '@/stock/placing/placingFields';
import { reworkPlacing } from '../../receiving/rework/reworkPlacing';
import { madeAt } from '@/stock/stockInLines';
import { receive } from '../../receiving/stockInOperations';
import { productField } from '../../receiving/stockInSearch';
import { plansIn, receivedOrders, type StockInTab, stockInTabs, warehouseFact, warehousingPlan } from '../../receiving/stockInTabs';
import { shownQuantity } from '@/vocabulary/quantities';

const transfers = 'ECOMMERCE_TRANSFER';

function customerField(tabType: string): FormField {
  const state = tabType === 'ARRIVED' ? { status: 'ARRIVED' } : { inboundOrderType: 'NORMAL' };
  const customers = choices(vodidiStorage.yetInferiorQualityByCustomerName, 'customerName', 'customerId', state);
  return select('客户名称', 'customerName', 'customerName', customers);
}

const isPlaced = ({ planQuantity, inboundQuantity }: StockInItem): boolean => Number(planQuantity) === Number(inboundQuantity);

/** The goods go wherever there is room, and the user says where. */
const placing: Placing = {
  ...reworkPlacing('DEFECTIVE_REPAIR'),
  toReceive: async (items) => {
    if (items.some(isPlaced)) throw '未入库量为0!';
    return items;
  },
  formOf: (goods, locations) => ({
    fields: [locationField(locations), quantityField(goods)],
    valuesFor: (lines) => ({ number: quantityLeft(goods, lines) }),
  }),
};

/** On the details, the user ticks which goods come in. They are received like repaired goods. */
const stockIn = {
  ...receive({ inboundCategory: 'DEFECTIVE_REWORK' }, placing),
  isFor: (_plan: StockInDocument, { isDetail }: { isDetail: boolean }) => isDetail,
};

const source: Pick<StockInTab, 'owner' | 'fieldsOf'> & Partial<StockInTab> = {
  owner: (doc) => ({ person: { staffName: doc.customerName, date: madeAt(doc) } }),
  fieldsOf: (tabType) => [periodField, customerField(tabType), productField(tabType)],
  searchNames: { customerName: 'customerId', productName: 'productId' },
  complete: withMakers,
};

/** Goods that an online shop takes over, or gives back. */
export const ecommerce: Kind<StockInDocument> = {
  title: '出库电商转单',
  tabs: stockInTabs(source, [
    {
      ...plansIn(transfers, 'ARRIVED'),
      title: '待出库',
      value: '0',
      tabType: 'ARRIVED',
      documentOf: warehousingPlan,
      quantityOf: ({ planCount }) => planCount,
      countsOf: ({ noInboundQuantity }) => [{ label: '未入库量', value: shownQuantity(noInboundQuantity) }],
      operations: [stockIn],
    },
    {
      ...receivedOrders(transfers),
      title: '已出库',
      value: '1',
      quantityOf: ({ outPlanCount }) => outPlanCount,
      headFacts: (doc) => [warehouseFact(doc)],
    },
  ]),
};
