import { teamOf } from '../production/teamOf';
import { periodField, productField } from '../stockInSearch';
import type { StockInSource } from '../stockInTabs';
import { byProductTabs } from './byProductTabs';

/** What manufacture orders yield beside their goods. */
export const byProductSource: StockInSource = {
  inboundCategory: 'BY_PRODUCT_STORAGE',
  tabs: byProductTabs,
  personOf: (plan) => teamOf(plan),
  remarkOf: ({ clientName }) => (clientName ? `主管:${clientName}` : ''),
  search: (tab, rel) => [periodField, productField(tab, rel)],
  searchNames: { productName: 'productId' },
};
