/*
 * Serves sales forecasts from entry to order. A forecast is added, submitted and decided through
 * the approval course; approval puts it in WAIT_QUEUE, foreQueue moves it on to CONVERT_ORDER, and
 * foreConvertOrder hands it to convert. The queries read the same stored rows that the course
 * works on. The remaining handlers look up products, units and prices, partly through the code for
 * independent orders and order entry.
 */
import type { ForecastProductQuery } from '@/api/records/production/forecasts';
import { convert, forecastParts, forecastProducts, forecasts as stored, newForecast } from '../../world/production/forecast';
import { findGoods, goods } from '../../world/goods';
import { markupOf } from '../../world/saleProjects/markup';
import { findPartner } from '../../world/partners';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { lastPrice } from '../ordering/entry';
import { independentOrders } from '../saleProjects/independent';
import { page } from '../page';

const course = approvedBills({
  rows: stored,
  id: 'id',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_APPROVE', passed: 'WAIT_QUEUE', failed: 'INVALID' },
  kind: { type: 'FORECASTING_QUEUE_MANAGEMENT', name: '销售预测订单', path: 'VodidiMrpForecastOrder' },
});

/** Whether a forecast belongs to a state. Returned ones are listed with the new ones. */
const inState = (status?: string) => (forecast: { status: string }) =>
  forecast.status === status || (status === 'WAIT_SUBMIT' && forecast.status === 'ALREADY_REJECT');

/** One page of rows. The client sends the typed text as `staffName`, whatever the field. */
const paged = <Row extends object>(rows: Row[], name: keyof Row & string, { staffName, ...asked }: ForecastProductQuery) =>
  page(search(rows, { [name]: staffName }), asked);

/** Products that some other warehouses don't sell. */
const lacking: Record<string, string[] | undefined> = { '8101': ['7005'], '8102': ['7001', '7003'] };

/** Sales forecasts, and the orders that are made from them. */
export const forecasts = {
  vodidiMrp: {
    foreQueryList: ({ status, productIdList = [], ...asked }) =>
      page(search(stored.filter(inState(status)).filter(isWithin(asked)), { productId: productIdList }), asked),
    // A product with several forecasts in the state is listed once.
    foreQueryListProduct: ({ status, ...asked }) => paged(unique(stored.filter(inState(status)), 'productId'), 'productName', asked),
    queryByMainId: ({ id }) => stored.find((forecast) => forecast.id === String(id)),
    queryByBillNo: ({ billNo }) => stored.find((forecast) => forecast.billNo === billNo),
    querySaveProduct: (asked) =>
      paged(
        forecastProducts().map((id) => {
          // The `!` counts on each id from forecastProducts being known to findGoods.
          const { productId, productName, baseUnitName: unitName, unitType } = findGoods(id)!;
          return { productId, productName, unitName, unitType };
        }),
        'productName',
        asked,
      ),
    querySaveSemiProduct: (asked) => paged(forecastParts(asked.productId), 'semiProductName', asked),
    foreSave: (entry, userName) => course.add(newForecast(entry, userName)),
    foreUpdate: (entry) => course.change(entry),
    foreSubmit: ({ ids }) => course.submit(ids),
    // WAIT_QUEUE is the state foreQueue asks for, so AGREE opens the way to it. REJECT gives
    // ALREADY_REJECT, which inState lists under WAIT_SUBMIT.
    foreApprove: ({ ids, approvalResult, approvalRemark }, userName) =>
      course.decide(ids, { AGREE: 'WAIT_QUEUE', DISAGREE: 'INVALID', REJECT: 'ALREADY_REJECT' }[approvalResult], userName, approvalRemark),
    foreQueue: ({ ids }) => {
      for (const forecast of ids.map(course.find)) {
        // Only an approved forecast that hasn't been queued yet may pass; a repeated request finds
        // CONVERT_ORDER and is turned down.
        if (forecast.status !== 'WAIT_QUEUE') throw '单据状态已变更，请刷新后重试';
        forecast.status = 'CONVERT_ORDER';
      }
    },
    // The forecast is found by the first id of the first entry; further ids reach convert only as
    // part of the body.
    foreConvertOrder: (body, userName) => convert(course.find(body.orderMerchandiseDTO[0]?.ids[0]), body, userName),
  },
  product: {
    // Warehouse 8102 leaves out products 7001 and 7003, while one without an entry in `lacking`
    // leaves out only forbidden goods. If the purchaser isn't found, the markup is asked for with
    // an empty company id.
    getAutonomousOrderProduct: ({ warehouseId, purchaserId }) =>
      goods
        .filter(({ isForbidden, productId }) => !isForbidden && !lacking[String(warehouseId)]?.includes(productId))
        .map(({ productId }) => ({ productId, makeUpPrice: markupOf(findPartner(purchaserId)?.companyId ?? '', warehouseId, productId) })),
    // Asks the handler for a single product once for each id and keys the answers by id.
    batchGetFreedomProductUnit: ({ productIds }) =>
      Object.fromEntries(
        productIds.map((productId) => [productId, independentOrders.product.getFreedomProductUnit({ productId, orderType: 'Sale' })]),
      ),
  },
  vodidiOrder: {
    batchQueryProductLaseDealPrice: ({ productIds, ...asked }, userName) =>
      Object.fromEntries(productIds.map((productId) => [productId, lastPrice({ ...asked, productId }, userName)])),
  },
} satisfies Handlers;
