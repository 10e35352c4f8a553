import { change, group, json, type PageOf, paged } from './endpoint';
import type { WorkState } from './records/les/deliveries';
import type { PlanState } from './records/les/plans';
import type { SortedCall, SortedPlan, SortedWork } from './records/les/sorted';

export const lesSort = group('lesSort', {
  listSortDemandPlanning: json<{ status: PlanState }, PageOf<SortedPlan>>(),
  getSortDemandPlanningById: json<{ distributionPlanId?: string }, SortedPlan | undefined>(),
  saveSortNeedMaterialCall: change<SortedCall>(),
  listSortPlanProductName: paged(json<{ status: PlanState }, PageOf<{ productId?: string; productName?: string }>>(), 'pageIndex', 'size'),
  listSortPlanProductionLineName: paged(
    json<{ status: PlanState }, PageOf<{ productionLineId?: string; productionLineName?: string }>>(),
    'pageIndex',
    'size',
  ),
  listSortDeliveryWork: json<{ status: WorkState }, PageOf<SortedWork>>(),
});
