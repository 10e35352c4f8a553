import { group, json } from './endpoint';

export const vodidiMrp = group('vodidiMrp', {
  queryByBillNo: json(),
  queryByMainId: json(),
  foreApprove: json(),
  foreSave: json(),
  foreSubmit: json(),
  foreUpdate: json(),
  foreConvertOrder: json(),
  foreQueryListProduct: json(),
  foreQueue: json(),
  searchOrderPlanDelivery: json(),
  searchPlanDate: json(),
  querySaveProduct: json(),
  querySaveSemiProduct: json(),
});
