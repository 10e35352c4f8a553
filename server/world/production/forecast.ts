/*
 * Stores production forecasts and turns them into orders piece by piece. newForecast creates a
 * record with its numbers, and convert orders a quantity from it, adds that to convertNumber and
 * closes the forecast when the whole number is reached. The orders themselves are made by applyFor
 * and defineTerms of the sale projects. The samples are seeded with their parts calculated from
 * the usage per product, and those past approval also get a recorded decision.
 */
import type { Forecast, ForecastConversion, ForecastEntry, ForecastPart, ForecastState } from '@/api/records/production/forecasts';
import { math } from '@/core/unit/money';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods } from '../goods';
import { applyFor, defineTerms } from '../saleProjects/independent';
import { type Body, idsAfter, refuse } from '../record';

export interface StoredForecast extends Forecast {
  id: string;
  status: ForecastState;
  billNo: string;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
}

/**
 * isCounted separates parts that come in whole pieces from those that are weighed. seed rounds up
 * only the former.
 */
const part = (
  semiProductId: string,
  semiProductName: string,
  unitProductUsage: number | undefined,
  dosageUnit: string,
  isCounted = true,
) => ({
  semiProductId,
  semiProductName,
  unitProductUsage,
  dosageUnit,
  dosageUnitId: `u${semiProductId}`,
  dosageUnitType: isCounted ? 'Quantity_Unit' : 'Weight_Unit',
});

const glaze = part('9901', '通用釉料', 0.35, '千克', false);
const box = part('9902', '五层瓦楞包装箱', 0.25, '个');
/** The parts of products. Some parts are used in several products. */
const partsOf: Record<string, ForecastPart[] | undefined> = {
  '7001': [glaze, box, part('9903', '护角（加厚型，适用于六百毫米以上规格产品的长途运输）', 4, '个')],
  '7002': [glaze, box],
  '7003': [part('9904', '二十升铁桶', 0.05, '个'), part('9905', '基料', undefined, '千克', false)],
  '7005': [part('9906', '木柄', 1, '根')],
};

/**
 * Returns the stored array itself, so callers should copy a part before changing it, as seed does.
 * A product without parts gives an empty list.
 */
export const forecastParts = (productId: unknown): ForecastPart[] => partsOf[String(productId)] ?? [];
/**
 * 7004 has no entry in partsOf and is added by hand, so there is also a product without parts.
 */
export const forecastProducts = (): string[] => [...Object.keys(partsOf), '7004'];

const nextId = idsAfter(76_000);

export function newForecast(entry: ForecastEntry, createUser: string, days = 0): StoredForecast {
  const id = nextId();
  // Both numbers share the id and the date and differ in their prefix. They are set after the
  // entry is spread, so an entry cannot bring its own.
  const numbers = { billNo: billNumber('YCSQ', id, daysAgo(days)), queueNo: billNumber('YC', id, daysAgo(days)) };
  return {
    ...entry,
    ...numbers,
    id,
    status: 'WAIT_SUBMIT',
    convertNumber: 0,
    sourceBillNo: undefined,
    createUser,
    createDate: dateTime(daysAgo(days)),
  };
}

/** The number of base units in the largest packing. */
const factorOf = ({ packingUnitDTOList }: ForecastConversion['orderMerchandiseDTO'][0]): number =>
  packingUnitDTOList.reduce<number>((factor, { packageValue }) => math.multiply(factor, Number(packageValue) || 1), 1);

/** Makes an order from a part of a forecast. It is handled like all orders with typed prices. */
export function convert(forecast: StoredForecast, body: ForecastConversion, createUser: string): void {
  if (forecast.status !== 'CONVERT_ORDER') refuse('单据状态已变更，请刷新后重试');
  const [line] = body.orderMerchandiseDTO;
  // Converts packings to base units. With packings of 4 and 10 the factor is 40, so an order of 2
  // becomes 80. A missing or zero packageValue counts as 1.
  const orderQuantity = math.multiply(factorOf(line!), Number(line!.orderQuantity));
  const convertNumber = math.add(Number(forecast.convertNumber) || 0, orderQuantity);
  // With a number of 40 and 15 already converted, 25 more pass and 26 are refused. The negated
  // test also catches a quantity that is not a number.
  if (!(orderQuantity > 0) || convertNumber > Number(forecast.number)) refuse('下单量不能大于剩余数量');
  const { warehouseId, warehouseName, warehouseType, customerId, paymentTerms } = body;
  const place = warehouseType === 'DIFFERENT_WAREHOUSE' ? { warehouseId, warehouseName } : {};
  // Parsed before the order is made, so malformed text stops the conversion while nothing has
  // changed yet.
  const packings: Body[] = line!.packageJsonValue ? JSON.parse(line!.packageJsonValue) : [];
  const ordered = { ...line, ...place, warehouseType, orderQuantity, packingUnitDTOList: packings };
  const order = applyFor('GENERAL_ORDER', { customerId, orderMerchandiseDTO: [ordered] }, { createUser });
  defineTerms({ orderNo: order.orderNo, paymentTerms });
  // The forecast changes after the order and its terms succeeded, so a refusal there does not use
  // up any quantity. sourceBillNo holds the latest order and replaces an earlier one.
  Object.assign(forecast, { convertNumber, sourceBillNo: order['sourceBillNo'] });
  // This needs an exact match, which is why the quantities go through math: a stray decimal in the
  // sum would keep the forecast open.
  if (convertNumber === Number(forecast.number)) forecast.status = 'CONVERTED';
}

function seed(productId: string, number: number, days: number, status: ForecastState, own: Partial<StoredForecast> = {}): StoredForecast {
  const { productName, baseUnitName: unitName, unitType } = findGoods(productId)!;
  const items = forecastParts(productId).map((each) => {
    // 480.5 units at 0.05 need 24.025 drums, which become 25, while 1200 at 0.35 stay 420 of
    // glaze. An unknown usage counts as 0 here and is shown as blank.
    const needed = math.multiply(Number(each.unitProductUsage) || 0, number);
    return {
      ...each,
      unitProductUsage: each.unitProductUsage ?? '',
      scheduleQuantity: each.dosageUnitType === 'Quantity_Unit' ? Math.ceil(needed) : needed,
    };
  });
  const forecast = newForecast(
    { productId, productName, unitName, unitType, number: String(number), items },
    own.createUser ?? 'dongweidong',
    days,
  );
  const verdict = status === 'INVALID' ? 'Already_Fail' : 'Already_Ratify';
  // The three listed states come before a decision. All others get one a day after the creation,
  // which is a failure for INVALID alone.
  if (!['WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT_APPROVE'].includes(status)) decide(forecast.billNo, approver, verdict, daysAgo(days - 1));
  // own wins over everything, so a sample can set convertNumber or clear fields such as items.
  return { ...forecast, status, ...own };
}

export const forecasts: StoredForecast[] = [
  seed('7001', 1200, 0, 'WAIT_SUBMIT'),
  seed('7003', 480.5, 3, 'ALREADY_REJECT'),
  seed('7001', 2400, 1, 'WAIT_APPROVE'),
  // A record that another user has to approve
  seed('7002', 300, 2, 'WAIT_APPROVE', { createUser: 'wangfang', isStart: false, isAudit: false }),
  seed('7002', 600, 4, 'WAIT_QUEUE'),
  seed('7001', 40, 6, 'CONVERT_ORDER', { convertNumber: 15 }),
  seed('7003', 900, 7, 'CONVERT_ORDER'),
  seed('7005', 720, 8, 'CONVERT_ORDER', {
    payTerm: '4',
    paymentTerms: { payDetailList: [1, 2].map((payNumber) => ({ payNumber, payTime: inDays(30 * payNumber), payMoney: 5400 })) },
  }),
  seed('7001', 500, 20, 'CONVERTED', { convertNumber: 500, payTerm: '2', maxPayDayAfterReceipt: 30 }),
  // The platform leaves out empty fields.
  seed('7004', 10, 30, 'INVALID', { items: undefined, number: undefined, convertNumber: undefined, unitName: undefined }),
];
