import { group, json } from './endpoint';
import type { DatedOrder, DatesQuery } from './records/ordering/shipping';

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
  searchOrderPlanDelivery: json<{ orderDTO: DatesQuery[] }, DatedOrder[] | undefined>(),
  searchPlanDate: json<{ orderDTO: DatesQuery[] }, DatedOrder[] | undefined>(),
  querySaveProduct: json(),
  querySaveSemiProduct: json(),
});
