import { byPage, change, group, type Id, json, type PageOf } from './endpoint';
import type { DeliveryWork, TakenOrder, WorkState } from './records/les/deliveries';
import type { DeliveryTarget, DemandPlan, MaterialCall, PlanState } from './records/les/plans';
import type { Material, ReplenishRequest, RequestBody, RequestPlace, RequestState } from './records/les/requests';

interface Target {
  type: DeliveryTarget;
}

export const lesNon = group('lesNon', {
  // Plans
  listDemandPlanning: json<Target & { status: PlanState }, PageOf<DemandPlan>>(),
  getDemandPlanningByPlanId: json<{ distributionPlanId?: string }, DemandPlan | undefined>(),
  saveNeedMaterialCall: change<MaterialCall>(),

  // Delivery work
  listDeliveryWork: json<Target & { status: WorkState }, PageOf<DeliveryWork>>(),
  getDeliveryWorkMaterialCallById: json<{ wishMaterialId?: string }, DeliveryWork | undefined>(),
  getDeliveryWorkReceivingOrdersById: json<{ distributionReceiveId?: string }, DeliveryWork | undefined>(),
  getDeliveryInProgressById: json<{ sortingDeliverId?: string }, DeliveryWork | undefined>(),
  getAlreadyDeliveredById: json<{ takeOverId?: string }, DeliveryWork | undefined>(),
  selectCanReceivingOrders: json<{ productionLineId?: Id }, boolean | undefined>(),
  saveReceivingOrders: change<TakenOrder>(),

  // Replenishment
  listReplenishMaterial: json<Target & { status: RequestState }, PageOf<ReplenishRequest>>(),
  getReplenishMaterialById: json<{ replenishMaterialId?: string }, ReplenishRequest | undefined>(),
  saveReplenishMaterial: change<RequestBody>(),
  updateReplenishMaterial: change<RequestBody & { replenishMaterialId?: string }>(),
  cancelReplenishMaterial: change<{ replenishMaterialId?: string }>(),
  approvalReplenishMaterial: change<{ replenishMaterialId?: string; status: string; approvalRemark: string }>(),
  deleteReplenishMaterial: change<{ replenishMaterialId?: string }>(),
  listReplenishProductionLine: byPage<Target, PageOf<RequestPlace>>(),
  listReplenishProcess: byPage<Target & { productionLineId?: string }, PageOf<RequestPlace>>(),
  listReplenishManufactureSn: byPage<Target & { productionLineId?: string; processId?: string }, PageOf<RequestPlace>>(),
  listReplenishMaterialName: byPage<Target & { manufactureSn?: string; processId?: string }, PageOf<Material>>(),
});
