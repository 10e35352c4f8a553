import { madeAt, manager, sourceOrder } from '../stockInLines';
import { goodsSearch } from '../stockInSearch';
import type { StockInSource } from '../stockInTabs';
import { transferTabs } from './transferTabs';

/** Goods that come from another warehouse. */
export const transferSource: StockInSource = {
  inboundCategory: 'TRANSFER',
  tabs: transferTabs,
  showsEntrance: true,
  personOf: (plan) => ({ ...plan.staff, date: madeAt(plan) }),
  remarkOf: manager,
  lineOf: (item) => ({ billNo: sourceOrder(item) }),
  ...goodsSearch,
};
