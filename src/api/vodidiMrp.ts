import { byPage, change, group, json, type PageOf } from './endpoint';
import type { DatedOrder, DatesQuery } from './records/ordering/shipping';
import type {
  Forecast,
  ForecastConversion,
  ForecastEntry,
  ForecastPart,
  ForecastProduct,
  ForecastProductQuery,
  ForecastQuery,
} from './records/production/forecasts';

type ForecastIds = { ids: Forecast['id'][] };

export const vodidiMrp = group('vodidiMrp', {
  queryByBillNo: json<Pick<Forecast, 'billNo'>, Forecast | undefined>(),
  queryByMainId: json<Pick<Forecast, 'id'>, Forecast | undefined>(),
  foreApprove: change<ForecastIds & { approvalResult: 'AGREE' | 'DISAGREE' | 'REJECT'; approvalRemark?: string }>(),
  foreSave: change<ForecastEntry>(),
  foreSubmit: change<ForecastIds & { moduleId: number }>(),
  foreUpdate: change<ForecastEntry>(),
  foreConvertOrder: change<ForecastConversion>(),
  foreQueryList: json<ForecastQuery, PageOf<Forecast> | undefined>(),
  foreQueryListProduct: byPage<ForecastProductQuery, PageOf<ForecastProduct> | undefined>(),
  foreQueue: change<ForecastIds>(),
  searchOrderPlanDelivery: json<{ orderDTO: DatesQuery[] }, DatedOrder[] | undefined>(),
  searchPlanDate: json<{ orderDTO: DatesQuery[] }, DatedOrder[] | undefined>(),
  querySaveProduct: byPage<ForecastProductQuery, PageOf<ForecastProduct> | undefined>(),
  querySaveSemiProduct: byPage<ForecastProductQuery, PageOf<ForecastPart> | undefined>(),
});
