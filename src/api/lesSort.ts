import { change, group, json, type Page, paged } from './endpoint';
import type { WorkState } from './records/les/deliveries';
import type { PlanState } from './records/les/plans';
import type { SortedCall, SortedPlan, SortedWork } from './records/les/sorted';

export const lesSort = group('lesSort', {
  listSortDemandPlanning: json<{ status: PlanState }, Page<SortedPlan>>(),
  getSortDemandPlanningById: json<{ distributionPlanId?: string }, SortedPlan | undefined>(),
  saveSortNeedMaterialCall: change<SortedCall>(),
  listSortPlanProductName: paged(json<{ status: PlanState }, Page<{ productId?: string; productName?: string }>>(), 'pageIndex', 'size'),
  listSortPlanProductionLineName: paged(
    json<{ status: PlanState }, Page<{ productionLineId?: string; productionLineName?: string }>>(),
    'pageIndex',
    'size',
  ),
  listSortDeliveryWork: json<{ status: WorkState }, Page<SortedWork>>(),
});
