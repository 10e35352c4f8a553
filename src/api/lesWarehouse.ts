import { group, json } from './endpoint';

export const lesWarehouse = group('lesWarehouse', {
  addBlueprintDeliveryPlan: json(),
  findBlueprintDeliveryPlanLine: json(),
  findBlueprintDeliveryPlanProcess: json(),
  callProdFrockDeliveryTaskPlan: json(),
  callProdFrockDeliveryTaskReturn: json(),
  findCirculationPartsDeliveryConsign: json(),
  findCirculationPartsDeliveryPlanLine: json(),
  findCirculationPartsDeliveryPlanProduct: json(),
  consignBatchCirculationPartsDeliveryTask: json(),
  findProdFrockDeliveryDetailPlan: json(),
  findProdFrockDeliveryReturnDetailPlan: json(),
  receiveBlueprintDeliveryPlan: json(),
  returnBlueprintDeliveryCall: json(),
});
