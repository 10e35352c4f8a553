import { sourceOrder } from '../stockInLines';
import { goodsSearch } from '../stockInSearch';
import type { StockInSource } from '../stockInTabs';
import { convertedQuantity, dateFields, productionTabs } from './productionTabs';
import { teamOf } from './teamOf';

/** How far the manufacture order is. */
const manufactureStates: Record<string, string | undefined> = { SCHEDULED: '待生产', PRODUCTION: '生产中', CLOSED: '已结案' };

/** Finished goods, as one of their tabs shows them. */
export const productionSource = (tabValue: string): StockInSource => ({
  inboundCategory: 'PRODUCTION_WAREHOUSING',
  tabs: productionTabs,
  showsEntrance: true,
  personOf: (plan) => teamOf(plan, plan[dateFields[tabValue] ?? 'createDate']),
  remarkOf: ({ manufactureStatusEnum }) => (tabValue === 'INTEND' && manufactureStates[manufactureStatusEnum]) || '',
  lineOf: (item) => {
    const converted = item['convertPlanNum'] && convertedQuantity[tabValue];
    return {
      billNo: sourceOrder(item),
      convertQuantity: converted && `${converted(item) ?? 0}${item['convertUnitName'] ?? ''}`,
    };
  },
  ...goodsSearch,
});
