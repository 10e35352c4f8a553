import type { StockOutPlanType, StockOutState } from '@/api/records/issuing/stockOut';
import { math } from '@/core/unit/money';
import { findCompany, ownCompany } from '../companies';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { customers, type PartnerRecord, suppliers } from '../partners';
import { type Body, idsAfter, refuse } from '../record';
import { takeAll, takeStock } from '../stock';
import { expectGoods, recallGoods } from '../receiving/stockIn';

/**
 * Goods that leave the warehouses. A plan contains the goods that are to be issued. Each issue, return and closing is a record of its
 * own. `sources` has the special data of each type of goods, and the first plans.
 */

export interface StockOutPlan extends Body {
  storageOutPlanId: string;
  planType: StockOutPlanType;
  storageOutPlanItemList: Body[];
}

export interface StockOutRecord extends Body {
  storageOutId: string;
  planType: StockOutPlanType;
  outType: StockOutState;
  storageOutItemList: Body[];
}

interface Source {
  /** The letters at the beginning of the source documents' numbers. */
  letters: string;
  /** The receivers of the goods. */
  receivers?: PartnerRecord[];
  /** Further fields of the plans. */
  more?: Body;
  /** "product quantity, product quantity" for each plan. `line` has special data for the first line. */
  plans: [items: string, more?: Body][];
}

/** The company itself, which receives the goods of transfers between its warehouses. */
const own = findCompany(ownCompany)!;

const consignment = { consignType: 'CONSIGN', sourceType: 'SALES_ORDER' };
const arrived = { ...consignment, logisticsCompanyType: 'ECTOCYST', plateStatus: 'CAR_HAS_ARRIVED' };

const sources: Partial<Record<StockOutPlanType, Source>> = {
  SALES_ORDER: {
    letters: 'TY',
    receivers: customers,
    plans: [
      ['7001 240, 7002 60', { ...consignment, logisticsCompanyType: 'ECTOCYST', plateStatus: 'CAR_NOT_ARRIVED', plateNumber: '沪A·D8356' }],
      ['7004 12, 7005 30', { ...consignment, logisticsCompanyType: 'NO_VEHICLE', plateStatus: 'CAR_NOT_ARRIVED' }],
      // A plan without a vehicle
      ['7402 800', { ...consignment, logisticsCompanyType: 'AUTOTROPHY', plateStatus: 'CAR_NOT_FIX' }],
      ['7001 480, 7003 120.5', { ...arrived, plateNumber: '浙A·K2071' }],
      // The same product on two lines, since its batches are issued separately
      ['7002 90, 7002 45', { ...arrived, plateNumber: '苏E·88P16' }],
      ['7601 4', { ...arrived, consignType: '', sourceType: 'HIRE', plateNumber: '沪A·F2290' }],
      ['7005 20', { ...arrived, consignType: '', plateNumber: '沪B·06K17' }],
      ['7104 320', { ...consignment, logisticsCompanyType: 'ECTOCYST', plateStatus: 'CAR_NOT_ARRIVED', isDefunct: true }],
      // Repaired goods, which are not returned
      ['7601 1', { ...arrived, sourceType: 'Repair', plateNumber: '沪A·D1183', line: { maintainName: '电线接头维修' } }],
      ['7001 36', { ...arrived, warehouseNature: 'OFF_SITE', plateNumber: '沪C·N6637' }],
    ],
  },
  USE: {
    letters: 'LY',
    more: { sourceType: 'USE', staffName: '袁立群', departmentName: '生产部' },
    plans: [
      ['7005 6, 7004 2'],
      ['7003 40, 7001 8', { staffName: '姚金龙', departmentName: '工程部', shiftTime: '夜班', shiftTimeStartTime: '20:00' }],
      ['7601 1', { isDefunct: true }],
      // Goods that are stored in pairs
      ['7005 5', { line: { swapScale: 2 } }],
    ],
  },
  MOVE_STOCK: {
    letters: 'YK',
    more: { outStockId: '8001', outStockName: '成品仓', customerId: own.companyId, customerName: own.companyName },
    plans: [
      ['7001 400, 7002 90', { logisticsCompanyType: 'ECTOCYST', plateStatus: 'CAR_HAS_ARRIVED', plateNumber: '沪A·D1183' }],
      ['7005 60', { logisticsCompanyType: 'NO_VEHICLE', plateStatus: 'CAR_NOT_ARRIVED' }],
      ['7104 120', { logisticsCompanyType: 'AUTOTROPHY', plateStatus: 'CAR_NOT_ARRIVED', plateNumber: '苏A·9H205' }],
    ],
  },
  DEFECTIVE_REWORK: { letters: 'FX', receivers: suppliers, more: { sourceType: 'Shoddy' }, plans: [['7207 4'], ['7001 12, 7207 6']] },
  DISMANTLING: { letters: 'CJ', plans: [['7212 12'], ['7205 2', { isDefunct: true }]] },
};

/** The time that a vehicle needs to reach the yard. */
const drive = 60_000;

export const plans: StockOutPlan[] = [];
export const records: StockOutRecord[] = [];

export const nextNumber = idsAfter(3000);

/** The type of stock that a plan uses. */
const stockTypeOf = ({ planType }: Body): string | undefined => (planType === 'DEFECTIVE_REWORK' ? 'DEFECTIVE' : undefined);

const openOf = (item: Body): number => math.subtract(math.add(item['planCount'], item['untreadCount']), item['outPlanCount']);

/** Adds the quantities in the second unit, if the goods have one. */
export function inSecondUnit(item: Body): Body {
  const { convertRatio, planCount, outPlanCount, untreadCount } = item;
  const convert = (quantity: number): number => Number(math.divide(quantity, convertRatio).toFixed(2));
  const [convertPlanNum, convertOutPlanCount, convertUntreadCount] = [planCount, outPlanCount, untreadCount].map(convert);
  return convertRatio ? { ...item, convertPlanNum, convertOutPlanCount, convertUntreadCount } : item;
}

/** A line of a plan. */
export function planLine(productId: string, planCount: number): Body {
  const goods = findGoods(productId)!;
  const { classId, baseUnitName: unitName, unitType, pic1 } = goods;
  return {
    ...namesOf(goods),
    storageOutPlanItemId: nextNumber(),
    productId,
    sourceProductId: productId,
    goodsId: classId,
    unitName,
    unitType,
    productImg: pic1,
    planCount,
    remainingStockOutCount: planCount,
    outPlanCount: 0,
    untreadCount: 0,
    wasteCount: 0,
  };
}

/** Plans an issue of goods. All modules that send goods begin with this function. */
export function planStockOut(planType: StockOutPlanType, items: Body[], more: Body = {}): StockOutPlan {
  const serial = nextNumber();
  const sourceFromNumber = billNumber(sources[planType]?.letters ?? 'CK', serial);
  const plan: StockOutPlan = {
    storageOutPlanId: serial,
    planType,
    warehouseNature: 'LOCAL',
    sourceFromNumber,
    since: dateTime(),
    createDate: dateTime(),
    sendStaffList: [],
    vehicleAt: Date.now() + drive,
    ...sources[planType]?.more,
    ...(planType === 'MOVE_STOCK' && { moveBillNo: sourceFromNumber }),
    ...(planType === 'DEFECTIVE_REWORK' && { clientName: more['customerName'] }),
    ...more,
    storageOutPlanItemList: items.map((item) => ({ ...item, sourceFromNumber: more['sourceFromNumber'] ?? sourceFromNumber })),
  };
  plans.unshift(plan);
  return plan;
}

/** The plans. Vehicles that are due arrive now. */
export function openPlans(): StockOutPlan[] {
  for (const plan of plans) {
    // Couriers arrive without a known plate.
    const isOnItsWay = plan['plateNumber'] || plan['logisticsCompanyType'] === 'EXPRESS_DELIVERY';
    if (plan['plateStatus'] === 'CAR_NOT_ARRIVED' && isOnItsWay && plan['vehicleAt'] <= Date.now())
      Object.assign(plan, { plateStatus: 'CAR_HAS_ARRIVED', since: dateTime(), updateDate: dateTime() });
  }
  return plans;
}

/** Whether a plan has goods left to issue. Plans stay open until they are closed, since returned goods can be issued again. */
export const isLeaving = (plan: StockOutPlan): boolean =>
  plans.includes(plan) && plan.storageOutPlanItemList.some(({ remainingStockOutCount }) => remainingStockOutCount > 0);

export function findPlan(id: unknown): StockOutPlan {
  return plans.find(({ storageOutPlanId }) => storageOutPlanId === String(id)) ?? refuse('单据不存在或已被处理');
}

export function findRecord(id: unknown): StockOutRecord {
  return records.find(({ storageOutId }) => storageOutId === String(id)) ?? refuse('单据不存在或已被处理');
}

/** Adds a record about the goods of a plan: issued, returned or closed. */
function record(
  outType: StockOutState,
  { storageOutPlanItemList: _items, ...plan }: Body,
  storageOutItemList: Body[],
  more: Body = {},
): void {
  const storageOutId = nextNumber();
  const [billName, letters] = outType === 'RETURNED' ? ['入库单号', 'RK'] : ['出库单号', 'CK'];
  records.unshift({
    ...(plan as StockOutPlan),
    storageOutId,
    outType,
    billName,
    billNo: billNumber(letters, storageOutId),
    since: dateTime(),
    createDate: dateTime(),
    ...more,
    storageOutItemList,
  });
}

/** Issues goods from the stock. */
export function issue({ storageOutPlanId, storageOutItemList = [], sendStaffList = [], execWay }: Body): void {
  const plan = findPlan(storageOutPlanId);
  const lines = storageOutItemList as Body[];
  if (!lines.length) throw '请先添加要出库的商品信息';
  const itemOf = (line: Body) =>
    plan.storageOutPlanItemList.find(({ storageOutPlanItemId }) => String(storageOutPlanItemId) === String(line['storageOutPlanItemId']));
  for (const item of plan.storageOutPlanItemList) {
    const total = math.add(...lines.filter((line) => itemOf(line) === item).map(({ outPlanCount }) => outPlanCount));
    // Production may take more than the planned quantity.
    if (total > openOf(item) && plan.planType !== 'PRODUCTION_ORDER') throw `${item['productName']}出库量不能大于${openOf(item)}`;
  }
  const taken = lines.map((line) => {
    const item = itemOf(line) ?? refuse('商品不在出库计划中');
    const productId = String(line['sourceProductId'] ?? item['sourceProductId']);
    const quantity = Number(line['outPlanCount']);
    return { line, item, productId, placeId: String(line['placeId']), batch: line['batchNo'], stockType: stockTypeOf(plan), quantity };
  });
  takeAll(taken);
  const issued = taken.map(({ line, item, productId, quantity }) => {
    item['outPlanCount'] = math.add(item['outPlanCount'], quantity);
    Object.assign(item, inSecondUnit({ ...item, remainingStockOutCount: Math.max(0, openOf(item)) }));
    const goods = productId === item['sourceProductId'] ? {} : { ...namesOf(findGoods(productId)!), productId, sourceProductId: productId };
    const { placeId, warehouseId, warehouseName, batchNo, diameterRangeStr, lengthRangeStr } = line;
    return inSecondUnit({
      ...item,
      ...goods,
      placeId,
      warehouseId,
      warehouseName,
      batchNo,
      batchSet: batchNo ? [batchNo] : [],
      ...(diameterRangeStr && { diameterRangeStr, lengthRangeStr }),
      storageOutItemId: nextNumber(),
      planCount: quantity,
      outPlanCount: quantity,
      untreadCount: 0,
    });
  });
  record('OUT_OF_STORAGE', plan, issued, { sendStaffList, execWay });
  if (plan.planType === 'MOVE_STOCK') expectGoods(plan['moveBillNo'], issued, { inputWarehouseName: plan['inStockName'] ?? '成品仓' });
  // Defective goods are expected back after their rework, which is done at once.
  if (plan['reworkNo']) expectGoods(plan['reworkNo'], issued, { customerName: plan['customerName'] }, 'DEFECTIVE_REWORK');
}

/** Returns issued goods to the stock. They can be issued again, unless their plan was closed. */
export function takeBack({ storageOutId, storageOutItemList = [], sendStaffList = [] }: Body): void {
  const lines = (storageOutItemList as Body[]).filter(({ outQuantity }) => Number(outQuantity) > 0);
  const issued = storageOutId
    ? findRecord(storageOutId)
    : records.find((entry) => entry.storageOutItemList.some((item) => item['storageOutItemId'] === lines[0]?.['storageOutItemId']));
  if (!issued || !lines.length) throw '请先添加要退回的商品信息';
  const taken = lines.map((line) => {
    const item = issued.storageOutItemList.find(({ storageOutItemId }) => String(storageOutItemId) === String(line['storageOutItemId']));
    // Returned quantities are in the second unit, if the goods have one.
    const quantity = math.multiply(line['outQuantity'], item?.['convertRatio'] ?? 1);
    if (!item || quantity > math.subtract(item['outPlanCount'], item['untreadCount'])) throw '退回量不能大于出库量';
    return { line, item, quantity };
  });
  const returned = taken.map(({ line, item, quantity }) => {
    if (issued.planType === 'MOVE_STOCK') recallGoods(issued['moveBillNo'], item['storageOutItemId'], quantity);
    if (issued['reworkNo']) recallGoods(issued['reworkNo'], item['storageOutItemId'], quantity);
    Object.assign(item, inSecondUnit({ ...item, untreadCount: math.add(item['untreadCount'], quantity) }));
    const { placeId, warehouseId, warehouseName, batchNo } = line;
    takeStock({ productId: item['sourceProductId'], placeId: String(placeId), batch: batchNo, stockType: stockTypeOf(issued) }, -quantity);
    const planned = plans
      .flatMap(({ storageOutPlanItemList }) => storageOutPlanItemList)
      .find(({ storageOutPlanItemId }) => storageOutPlanItemId === item['storageOutPlanItemId']);
    if (planned) {
      planned['untreadCount'] = math.add(planned['untreadCount'], quantity);
      Object.assign(planned, inSecondUnit({ ...planned, remainingStockOutCount: Math.max(0, openOf(planned)) }));
    }
    const quantities = { planCount: quantity, outPlanCount: quantity, untreadCount: quantity };
    return inSecondUnit({ ...item, placeId, warehouseId, warehouseName, ...quantities });
  });
  record('RETURNED', issued, returned, { sendStaffList });
}

/** Closes a plan. Its issued goods can no longer be returned. */
export function closePlan({ storageOutPlanId }: Body): void {
  const plan = findPlan(storageOutPlanId);
  plans.splice(plans.indexOf(plan), 1);
  records
    .filter((entry) => entry['storageOutPlanId'] === plan.storageOutPlanId)
    .forEach((entry) => void Object.assign(entry, { sendStatus: 'STOP' }));
  record('CASE_CLOSED', { ...plan, sendStatus: 'STOP' }, plan.storageOutPlanItemList);
}

/** Removes a plan whose source document was cancelled. */
export function lapse(plan: StockOutPlan): void {
  plans.splice(plans.indexOf(plan), 1);
  record(
    'DEFUNCT',
    plan,
    plan.storageOutPlanItemList.map((item) => ({ ...item, outPlanCount: item['planCount'] })),
  );
}

/** The receiver of the goods. As on the server, latitude and longitude are exchanged. */
export const partyOf = ({ companyId, companyName, linkmanName, phone, address, longitude, latitude }: PartnerRecord): Body => ({
  customerId: companyId,
  customerName: companyName,
  receiverName: linkmanName,
  receiverTel: phone,
  receiverAddress: address,
  receiverLatitude: String(longitude),
  receiverLongitude: String(latitude),
});

function fill(): void {
  for (const [planType, { plans: first, receivers = [] }] of Object.entries(sources)) {
    first.toReversed().forEach(([items, { isDefunct, line, ...more } = {}], place) => {
      const index = first.length - 1 - place;
      const receiver = receivers[index];
      const since = dateTime(daysAgo(index % 3, `0${7 + (index % 3)}:40`));
      const lines = items.split(', ').map((entry) => {
        const [productId = '', quantity] = entry.split(' ');
        return planLine(productId, Number(quantity));
      });
      Object.assign(lines[0]!, line);
      const plan = planStockOut(planType as StockOutPlanType, lines, {
        since,
        createDate: since,
        ...(receiver && partyOf(receiver)),
        ...more,
      });
      if (isDefunct) lapse(plan);
    });
  }
  // Goods that were issued by scanning, one box after the other, and by a serial code
  const sold = plans.find(({ planType }) => planType === 'SALES_ORDER')!;
  const since = dateTime(daysAgo(4, '15:10'));
  for (const [execWay, barcodeNum] of [['SCAN'], ['SERIAL_CODE_STORAGE', 'SN7001-0001']]) {
    const packs = barcodeNum && { barcodeNum, packageQuantity: 2, packageName: '箱' };
    const place = {
      placeId: '8001010101',
      warehouseId: '8001',
      warehouseName: '成品仓 A区 01架 01位',
      batchNo: 'B1201',
      batchSet: ['B1201'],
    };
    const item = { ...planLine('7001', 24), ...place, storageOutItemId: nextNumber(), outPlanCount: 24, remainingStockOutCount: 0 };
    record('OUT_OF_STORAGE', sold, [{ ...item, sourceFromNumber: sold['sourceFromNumber'], ...packs }], {
      execWay,
      since,
      createDate: since,
    });
  }
}

fill();
