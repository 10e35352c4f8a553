import { group, json } from './endpoint';

export const lesNon = group('lesNon', {
  getAlreadyDeliveredById: json(),
  selectCanReceivingOrders: json(),
  getDeliveryInProgressById: json(),
  getDeliveryWorkMaterialCallById: json(),
  getDeliveryWorkReceivingOrdersById: json(),
  getDemandPlanningByPlanId: json(),
  saveNeedMaterialCall: json(),
  saveReceivingOrders: json(),
  saveReplenishMaterial: json(),
  updateReplenishMaterial: json(),
});
