import { teamOf } from '../production/teamOf';
import { manager } from '../stockInLines';
import { goodsSearch } from '../stockInSearch';
import type { StockInSource } from '../stockInTabs';
import { byProductTabs } from './byProductTabs';

/** What manufacture orders yield beside their goods. */
export const byProductSource: StockInSource = {
  inboundCategory: 'BY_PRODUCT_STORAGE',
  tabs: byProductTabs,
  showsEntrance: true,
  personOf: (plan) => teamOf(plan),
  remarkOf: manager,
  ...goodsSearch,
};
