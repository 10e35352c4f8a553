import type { Params } from '@/api/endpoint';
import type { RouteParams } from '@/components/page/pageProps';
import type { StockInPlan } from './stockInRecords';
import type { StockInTab } from './stockInTabs';

/** Who moves the goods. */
export interface Worker {
  staffId?: string | number;
  staffName?: string;
  dispatchType: 'FORKLIFT' | 'LOADER';
}

/** Closes a plan; `closeStatus` says what becomes of what has not been received. */
export const closingBody = (inboundCategory: string, { storageInputPlanId }: StockInPlan, closeStatus = 'NORMAL'): Params => ({
  storageInputPlanId,
  closeStatus,
  inboundCategory,
});

export const deletionBody = ({ storageExpirationOrderId }: StockInPlan): Params => ({
  storageExpirationOrderIds: [storageExpirationOrderId],
});

/** Receives goods of a plan into warehouses. */
export const stockInBody = (
  inboundCategory: string,
  { storageInputPlanId }: StockInPlan,
  sendWorkers: Worker[],
  items: Params[],
): Params => ({ inboundCategory, sendWorkers, storageInputPlanId, items });

/** Asks for one record. A work task knows its plan by ids of its own. */
export function detailQuery(tab: StockInTab, route: RouteParams): Params {
  const query = tab.detailQuery(route);
  if (route['_sourceType'] !== 'workTasks') return query;
  const task = { status: tab.value, storageInputPlanId: route['sourceFromId'] };
  return { ...query, ...task, ...(tab.value === 'CLOSED' && { businessNo: route['dispatchNo'] }) };
}
