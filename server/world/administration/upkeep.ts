/*
 * Keeps maintenance requests and the requisitions of materials for them, and works out what the
 * materials cost. A requisition refers to its request by comeNo, which equals the request's
 * voucherNo. An approved requisition gets a stock-out plan in the plans map, and the warehouse's
 * counts in that plan flow back into the lines when currentRequisitions is called. currentUpkeeps
 * builds on this to set the cost of work under way and to end it. Both change the stored records
 * in place, so callers that need current figures have to read through them.
 */
import type { WrittenDate } from '@/core/unit/dates';
import type { MaterialLine, Upkeep, UpkeepState } from '@/api/records/administration/upkeep';
import { math } from '@/core/unit/money';
import { billNumber, inDays } from '../dates';
import { findGoods, goods, namesOf } from '../goods';
import { immovableAssets } from './land';
import { type Owned, ownedRecords } from './ownedRecords';
import { refuse } from '../record';
import { findStaff } from '../staff';
import { lapse, planLine, planStockOut, type StockOutPlan } from '../issuing/stockOut';

/** Maintenance of the company's buildings, and the materials for it. */

const requests = ownedRecords<Upkeep>('WBSQ', 'maintenanceId', 63_100);

/** Adds the number of the request, and the number that it gets after its approval. */
const numbered = (request: Owned<Upkeep>): Owned<Upkeep> => ({
  ...request,
  requestNo: request.billNo,
  voucherNo: billNumber('WB', String(request.maintenanceId).slice(-4)),
});

/**
 * Entered requests pass through numbered just as the seeded ones do, so both carry the voucherNo
 * by which requisitions find them.
 */
export const enterUpkeep = (entry: Partial<Upkeep> & { pageId?: number }, userName: string) => numbered(requests.enter(entry, userName));

function request(
  maintenanceWays: 'INSIDE' | 'OUT',
  status: UpkeepState,
  days: number,
  maintenanceContent: string,
  own: Parameters<typeof requests.made>[3] = {},
): Owned<Upkeep> {
  // Picks a building by the age of the request. The remainder keeps the index inside the list,
  // however many days are given.
  const { assetName, assetNo } = immovableAssets[days % immovableAssets.length]!;
  const { departmentId, departmentName, departmentProperty, staffId, staffName } = findStaff('dongweidong')!;
  // The work starts two days after the request and ends nine days from now, moved back by one day
  // for each day of age above five. A request made 5 days ago started 3 days ago and ends in 9
  // days; one made 60 days ago ended 46 days ago. The fields of the outside firm are added only
  // for OUT, and the caller's own fields override the rest.
  return numbered(
    requests.made('wangfang', status, days, {
      maintenanceWays,
      maintenanceContent,
      assetsName: assetName,
      assetsNo: assetNo,
      departmentId,
      departmentName,
      departmentType: departmentProperty,
      budgetAmount: 2e3,
      maintenanceStartDate: inDays(2 - days),
      maintenanceEndDate: inDays(9 - Math.max(0, days - 5)),
      ...(maintenanceWays === 'OUT' && {
        implementUnitNo: '9702',
        implementUnit: '安居物业维修有限公司',
        invoicetype: '增值税专用发票',
        taxRate: 6,
        employeeId: staffId,
        employeeName: staffName,
      }),
      ...own,
    }),
  );
}

export const upkeeps: Owned<Upkeep>[] = [
  request('INSIDE', 'WAIT_SUBMIT', 0, '更换照明灯具'),
  request('INSIDE', 'ALREADY_REJECT', 3, '外墙瓷砖修补'),
  request('INSIDE', 'WAIT', 1, '屋面漏水维修：北侧天沟两处接缝开裂，雨天滴水到成品区，需搭架'),
  request('INSIDE', 'WAITSUPERIOR', 2, '消防管道检修', { isStart: false, isAudit: false }),
  request('INSIDE', 'APPROVE', 4, '车间地坪修补'),
  request('INSIDE', 'UNDERWAY', 5, '卫生间翻新'),
  request('INSIDE', 'END', 40, '门窗维修', { maintenanceEndDate: inDays(-30), receiveExpense: 486.5 }),
  // A request without a budget or a place
  request('INSIDE', 'CANCEL', 50, '围墙加高', {
    budgetAmount: undefined,
    assetsName: undefined,
    assetsNo: undefined,
    departmentName: undefined,
  }),
  request('OUT', 'WAIT_SUBMIT', 0, '电梯年检'),
  request('OUT', 'WAIT', 1, '中央空调清洗'),
  request('OUT', 'APPROVE', 6, '屋面防水重做', { budgetAmount: 86_000 }),
  request('OUT', 'SETTLEMENT', 60, '变压器检修', { settlementAmount: 12_350 }),
  request('OUT', 'CANCEL', 70, '幕墙清洗', { deleteSign: false }),
];

// Material

/** The materials in the warehouse. */
export const materials = goods
  .filter(({ isForbidden }) => !isForbidden)
  .map((product) => {
    const { productId, productCode, classId, brandId, pic1, unitType, baseUnitName } = product;
    // The empty defaults stand in when namesOf gives no dimension or specification.
    const { goodsName: productName, className, brandName, ...measures } = { dimension: '', specificationName: '', ...namesOf(product) };
    // The dimension takes precedence, and the specification is used only when the dimension is
    // empty.
    const names = { productName, className, brandName, stardName: measures.dimension || measures.specificationName };
    return { ...names, productId, productCode, classId, brandId, pic1, unitType, baseUnitName, baseUnitId: '' };
  });

export interface StoredRequisition {
  receiveId?: string;
  planId?: string;
  billNo: string;
  comeNo?: string;
  status: UpkeepState;
  createUser: string;
  createDate?: WrittenDate;
  /**
   * The issued and returned quantities are written into these lines by currentRequisitions.
   */
  goodsList: MaterialLine[];
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
  [field: string]: any;
}

/**
 * The receiveId from this sequence is also the key of a requisition in the plans map.
 */
const drawn = ownedRecords<StoredRequisition>('WBLY', 'receiveId', 63_500);
export const enterRequisition = drawn.enter;

const line = (productId: string, planNum: number): MaterialLine => {
  // The search covers materials and not goods, so a forbidden product throws here.
  const { className, stardName, baseUnitName, baseUnitId, pic1, ...product } = materials.find((each) => each.productId === productId)!;
  // A line uses other field names than a material: className becomes goodsName, and stardName is
  // kept but also given as specificationName.
  const own = { goodsName: className, specificationName: stardName, unitName: baseUnitName, unitId: baseUnitId, productImg: pic1 };
  return { ...product, stardName, ...own, planNum };
};
/**
 * The seeded requisitions belong to the one request under way, so that currentUpkeeps has
 * materials to charge to it.
 */
const underWay = upkeeps.find(({ status }) => status === 'UNDERWAY')!;
const comeNo = underWay.voucherNo!;

export const requisitions = [
  drawn.made('wangfang', 'WAIT_SUBMIT', 0, { comeNo, goodsList: [line('7004', 2), line('7003', 12.5)] }),
  drawn.made('wangfang', 'ALREADY_REJECT', 2, { comeNo, goodsList: [line('7005', 30)] }),
  drawn.made('wangfang', 'WAIT', 1, { comeNo, goodsList: [line('7001', 8), line('7005', 4)] }),
  drawn.made('wangfang', 'APPROVE', 3, { comeNo, goodsList: [line('7005', 6)] }),
  drawn.made('wangfang', 'CANCEL', 20, { comeNo, goodsList: [line('7004', 1)], deleteSign: false }),
  drawn.made('wangfang', 'CANCEL', 25, { comeNo, goodsList: [line('7004', 3)] }),
];

/**
 * Stock-out plans by receiveId. A requisition has an entry from its planning until its recall.
 */
const plans = new Map<unknown, StockOutPlan>();

/** Plans the issue of a requisition's materials. */
export function planMaterial({ receiveId, billNo, createUser, goodsList }: StoredRequisition): void {
  const { staffName, departmentName } = findStaff(createUser)!;
  // Product ids and quantities are brought to one type here, which is why currentRequisitions
  // compares with String(productId).
  const items = goodsList.map(({ productId, planNum }) => planLine(String(productId), Number(planNum)));
  plans.set(receiveId, planStockOut('USE', items, { sourceFromNumber: billNo, staffName, departmentName }));
}

/** Cancels the issue of a requisition's materials. */
export function recallMaterial({ receiveId }: StoredRequisition): void {
  const plan = plans.get(receiveId);
  // A requisition that was never planned has nothing to take back.
  if (!plan) return;
  // This check comes before any change. If even one item has an issued quantity other than zero,
  // the plan stays as it is.
  if (plan.storageOutPlanItemList.some(({ outPlanCount }) => Number(outPlanCount))) refuse('材料已出库，不能取消');
  lapse(plan);
  plans.delete(receiveId);
}

/** The requisitions, with the quantities that the warehouse has issued and taken back. */
export function currentRequisitions(): typeof requisitions {
  for (const { receiveId, goodsList } of requisitions) {
    // Without a plan the list is empty, and the lines keep the quantities they already have.
    const items = plans.get(receiveId)?.storageOutPlanItemList ?? [];
    for (const material of goodsList) {
      const issued = items.find(({ productId }) => productId === String(material.productId));
      if (issued) Object.assign(material, { outStorageNum: issued['outPlanCount'], backNum: issued['untreadCount'] });
    }
  }
  return requisitions;
}

/**
 * Charges what was issued less what came back. With 6 issued, 2 taken back and a unit price of 15,
 * the cost is 60.
 */
const costOf = ({ productId, outStorageNum, backNum }: MaterialLine): number =>
  math.multiply(math.subtract(outStorageNum, backNum), findGoods(productId)?.unitPrice);

/** The requests, with the costs of their materials. Work ends after its last day. */
export function currentUpkeeps(): Owned<Upkeep>[] {
  const lines = currentRequisitions();
  for (const work of upkeeps) {
    // Other states keep their stored expense, such as the 486.5 of the finished work on the doors
    // and windows.
    if (work.status !== 'UNDERWAY') continue;
    const used = lines.filter((each) => each.comeNo === work.voucherNo).flatMap(({ goodsList }) => goodsList);
    work.receiveExpense = math.add(...used.map(costOf));
    // Dates in this form compare correctly as text. Work whose last day is today goes on; from the
    // next day it ends, after its cost has been set once more in the line above. Later calls skip
    // it, so that cost stays.
    if (String(work.maintenanceEndDate) < inDays(0)) work.status = 'END';
  }
  return upkeeps;
}

// Seeded requisitions skip the approval step, so their plans are made here. This has to follow the
// creation of the plans map.
requisitions.filter(({ status }) => status === 'APPROVE').forEach(planMaterial);
