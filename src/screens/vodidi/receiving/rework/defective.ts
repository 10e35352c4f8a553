import type { StockInDocument } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { Kind } from '@/documents/kind';
import { Entrance } from '../Entrance';
import { madeAt } from '@/stock/stockInLines';
import { dispatch, receive } from '../stockInOperations';
import { productField } from '../stockInSearch';
import { reworkPlacing } from './reworkPlacing';
import { reworkTabs } from './reworkTabs';

const inboundCategory = 'DEFECTIVE_REWORK';

/** The field for customers whose goods are waited for, or were received. */
function customerField(tabType: string): FormField {
  const { stayInferiorQualityByCustomerName: waiting, yetInferiorQualityByCustomerName: received } = vodidiStorage;
  const list =
    tabType === 'ARRIVED'
      ? choices(waiting, 'customerName', 'customerId', { status: 'ARRIVED' })
      : choices(received, 'customerName', 'customerId', { inboundOrderType: 'NORMAL' });
  return select('客户名称', 'customerName', 'customerName', list);
}

const source = {
  owner: (doc: StockInDocument) => ({ person: { staffName: doc.customerName, date: madeAt(doc) } }),
  Extra: Entrance,
  fieldsOf: (tabType: string) => [periodField, customerField(tabType), productField(tabType)],
  searchNames: { customerName: 'customerId', productName: 'productId' },
};

/** Defective goods that customers send in for repair. */
export const defective: Kind<StockInDocument> = {
  title: '次品返修入库',
  tabs: reworkTabs(inboundCategory, '返修单', source, [receive({ inboundCategory }, reworkPlacing('DEFECTIVE_REPAIR')), dispatch()]),
};
