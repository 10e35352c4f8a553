import { byPage, group, json, type Page } from './endpoint';
import type { DeliveryWork, TakenOrder, WorkState } from './records/les/deliveries';
import type { DeliveryTarget, DemandPlan, MaterialCall, PlanState } from './records/les/plans';
import type { Material, ReplenishRequest, RequestBody, RequestPlace, RequestState } from './records/les/requests';

interface Target {
  type: DeliveryTarget;
}

export const lesNon = group('lesNon', {
  // Plans
  listDemandPlanning: json<Target & { status: PlanState }, Page<DemandPlan>>(),
  getDemandPlanningByPlanId: json<{ distributionPlanId?: string }, DemandPlan | undefined>(),
  saveNeedMaterialCall: json<MaterialCall, void>(),

  // Delivery work
  listDeliveryWork: json<Target & { status: WorkState }, Page<DeliveryWork>>(),
  getDeliveryWorkMaterialCallById: json<{ wishMaterialId?: string }, DeliveryWork | undefined>(),
  getDeliveryWorkReceivingOrdersById: json<{ distributionReceiveId?: string }, DeliveryWork | undefined>(),
  getDeliveryInProgressById: json<{ sortingDeliverId?: string }, DeliveryWork | undefined>(),
  getAlreadyDeliveredById: json<{ takeOverId?: string }, DeliveryWork | undefined>(),
  selectCanReceivingOrders: json<{ productionLineId?: string | number }, boolean | undefined>(),
  saveReceivingOrders: json<TakenOrder, void>(),

  // Replenishment
  listReplenishMaterial: json<Target & { status: RequestState }, Page<ReplenishRequest>>(),
  getReplenishMaterialById: json<{ replenishMaterialId?: string }, ReplenishRequest | undefined>(),
  saveReplenishMaterial: json<RequestBody, void>(),
  updateReplenishMaterial: json<RequestBody & { replenishMaterialId?: string }, void>(),
  cancelReplenishMaterial: json<{ replenishMaterialId?: string }, void>(),
  approvalReplenishMaterial: json<{ replenishMaterialId?: string; status: string; approvalRemark: string }, void>(),
  deleteReplenishMaterial: json<{ replenishMaterialId?: string }, void>(),
  listReplenishProductionLine: byPage<Target, Page<RequestPlace>>(),
  listReplenishProcess: byPage<Target & { productionLineId?: string }, Page<RequestPlace>>(),
  listReplenishManufactureSn: byPage<Target & { productionLineId?: string; processId?: string }, Page<RequestPlace>>(),
  listReplenishMaterialName: byPage<Target & { manufactureSn?: string; processId?: string }, Page<Material>>(),
});
