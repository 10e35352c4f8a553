import type { Params } from '@/api/endpoint';
import type { RouteParams } from '@/components/page/pageProps';
import type { StockInTab } from '../stockInTabs';

/** Asks for one record. A work task knows it by its own number only. */
export function byProductQuery(tab: StockInTab, route: RouteParams): Params {
  const query = tab.detailQuery(route);
  if (route['_sourceType'] !== 'workTasks') return query;
  const { storageInputPlanId: _storageInputPlanId, ...others } = query;
  return { ...others, businessNo: route['dispatchNo'], status: tab.value };
}
