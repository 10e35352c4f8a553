import { group, json } from './endpoint';

export const lesSort = group('lesSort', {
  getSortDemandPlanningById: json(),
  saveSortNeedMaterialCall: json(),
  listSortPlanProductName: json(),
  listSortPlanProductionLineName: json(),
});
