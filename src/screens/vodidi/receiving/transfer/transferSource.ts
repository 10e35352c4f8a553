import { unit } from '@/frame/core/unit';
import { periodField, productField } from '../stockInSearch';
import type { StockInSource } from '../stockInTabs';
import { transferTabs } from './transferTabs';

/** Goods that come from another warehouse. */
export const transferSource: StockInSource = {
  inboundCategory: 'TRANSFER',
  tabs: transferTabs,
  personOf: ({ staff, createDate }) => ({ ...staff, date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') }),
  remarkOf: ({ clientName }) => (clientName ? `主管:${clientName}` : ''),
  lineOf: ({ sourceRelationOrderTypeMean, sourceRelationOrderSn }) => ({
    billNo: `${sourceRelationOrderTypeMean ?? ''}: ${sourceRelationOrderSn ?? ''}`,
  }),
  search: (tab, rel) => [periodField, productField(tab, rel)],
  searchNames: { productName: 'productId' },
};
