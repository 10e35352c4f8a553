import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { projects } from '../projects';
import { type Body, refuse } from '../record';
import { closePlan, findPlan, inSecondUnit, issue, lapse, planLine, plans, planStockOut, records, takeBack } from './stockOut';

/**
 * Materials that are issued for manufacture orders and projects. Boards and pipes are cut, and their offcuts are returned by
 * weight.
 */

const board = { weightSwapScale: 21.5, cornerRatio: 0.04 };
const pipe = { weightSwapScale: 9.6, cornerRatio: 0.02 };
/** Goods that are picked in bags of 25 kilos. */
const inBags = { convertRatio: 25, convertUnitName: '袋' };
const automatic = { planItemStatus: 'AUTOMATIC_PICKING' };

const madeOf = (...productIds: string[]): Body => {
  const names = productIds.map((id) => ({ productName: findGoods(id)!.productName }));
  return { finishProductId: productIds[0], productName: names[0]?.productName, ...(names[1] && { finishProductInfoList: names }) };
};

/**
 * The materials of an order, and further data: the quantities that were issued and returned, and the offcuts with which it was
 * closed.
 */
type Order = [items: [productId: string, quantity: number, more?: Body][], more: Body];

const orders: Order[] = [
  [
    [
      ['7700', 40, board],
      ['7405', 500, inBags],
      ['7200', 160],
    ],
    madeOf('7205', '7206', '7207'),
  ],
  // A board on two lines. Manufacturing knows its offcuts.
  [
    [
      ['7701', 6, { ...board, mesEdgeMaterial: 5 }],
      ['7701', 8, { ...board, mesEdgeMaterial: 5 }],
    ],
    { ...madeOf('7706'), issued: [6, 9] },
  ],
  [
    [
      ['7305', 90, pipe],
      ['7211', 2400, automatic],
    ],
    { ...madeOf('7306'), produceGroupName: '焊接一班', issued: [0, 600] },
  ],
  // The manufacture order is closed, so nothing more can be issued.
  [[['7702', 30, board]], { ...madeOf('7703'), outStatus: 'STOP' }],
  [[['7601', 12]], { ...madeOf('7603'), sourceType: 'PRODUCT_RESTRUCTURING_OUT', produceGroupName: undefined }],
  [[['7212', 300]], { ...madeOf('7213'), isDefunct: true }],
  // Goods that are issued in rolls and counted in metres
  [[['7601', 12, { swapScale: 100 }]], { ...madeOf('7603'), issued: [12], returned: 2 }],
  [[['7702', 20, board]], { ...madeOf('7703'), issued: [21], offcut: 4.3 }],
];

const projectOrders: Order[] = [
  [
    [
      ['7701', 6, board],
      ['7701', 8, board],
      ['7402', 250, inBags],
    ],
    { issued: [6, 8, 250] },
  ],
  // Materials for an installation, which the installers collect
  [[['7001', 60]], { pickingType: 'INSTALL' }],
  [[['7306', 24, pipe]], { periodStartDate: undefined, closing: 'STOP' }],
];

const place = { placeId: '8001010101', warehouseId: '8001', warehouseName: '成品仓 A区 01架 01位', batchNo: 'B1201' };

function plan([items, { isDefunct, issued, returned, offcut, ...more }]: Order, index: number): void {
  const since = dateTime(daysAgo(index % 3, `0${7 + (index % 3)}:20`));
  const lines = items.map(([productId, quantity, facts]) => inSecondUnit({ ...planLine(productId, quantity), ...facts }));
  const created = planStockOut('PRODUCTION_ORDER', lines, {
    since,
    createDate: since,
    sourceFromNumber: billNumber('LL', lines[0]!['storageOutPlanItemId'], daysAgo(index % 3)),
    makeName: billNumber('ZL', lines[0]!['storageOutPlanItemId'], daysAgo(4 + index)),
    produceGroupName: '木作二班',
    ...more,
  });
  if (isDefunct) lapse(created);
  if (!issued) return;
  const { storageOutPlanId, storageOutPlanItemList } = created;
  const moved = storageOutPlanItemList.map(({ storageOutPlanItemId }, line) => ({
    storageOutPlanItemId,
    ...place,
    outPlanCount: issued[line],
  }));
  issue({ storageOutPlanId, storageOutItemList: moved.filter(({ outPlanCount }) => outPlanCount) });
  // Goods that are issued automatically after production belong to no plan.
  const [record] = records;
  if (record!.storageOutItemList.some(({ planItemStatus }) => planItemStatus)) Object.assign(record!, { storageOutPlanId: '' });
  const { storageOutId, storageOutItemList } = record!;
  const { storageOutItemId } = storageOutItemList[0]!;
  if (returned) takeBack({ storageOutId, storageOutItemList: [{ ...place, storageOutItemId, outQuantity: returned }] });
  if (!offcut) return;
  const closed = storageOutPlanItemList.map((item) => ({ storageOutPlanItemId: item['storageOutPlanItemId'], offcut, ullage: 0.8 }));
  closeMaterial({ storagePlanFormList: [{ storageOutPlanId, storagePlanOffFormList: closed }] });
}

/** Plans the materials for a project. Further data of the request are in a record of their own. */
function planForProject([items, { closing, issued, ...facts }]: Order, index: number): void {
  const { projectNo, customerName } = projects[index]!;
  const period = { periodStartDate: dateTime(daysAgo(20)), periodEndDate: dateTime(daysAgo(-40)), createDate: dateTime(daysAgo(25)) };
  const projectMaterialRequisitionEntity = { projectNo, customerName, manufacturesName: '定制柜体', ...period, ...facts };
  plan([items, { sourceTypeProject: 'PROJECT', closing, issued, projectMaterialRequisitionEntity }], index);
}

/** The planned quantity of each material in an order, which is half of it. The first key also names the product. */
export function plannedQuantities({ manufacturingSn }: Body): Record<string, number> {
  const order = plans.find(({ makeName }) => makeName === manufacturingSn);
  const entries = (order?.storageOutPlanItemList ?? []).map(({ sourceProductId, planCount }, index) => {
    const product = !index && order?.['finishProductId'];
    return [[manufacturingSn, sourceProductId, ...(product ? [product] : [])].join('&&'), Math.ceil(planCount / 2)];
  });
  return Object.fromEntries(entries) as Record<string, number>;
}

/** Closes plans, and saves the returned offcuts and the losses. */
export function closeMaterial({ storagePlanFormList }: Body): void {
  for (const { storageOutPlanId, storagePlanOffFormList } of storagePlanFormList as Body[]) {
    for (const item of findPlan(storageOutPlanId).storageOutPlanItemList) {
      const entry =
        (storagePlanOffFormList as Body[]).find((line) => line['storageOutPlanItemId'] === item['storageOutPlanItemId']) ??
        refuse(`${item['productName']}未填写结案信息`);
      Object.assign(item, { offcut: entry['offcut'], ullage: entry['ullage'] });
    }
    closePlan({ storageOutPlanId });
  }
}

orders.toReversed().forEach((order, index) => plan(order, orders.length - 1 - index));
projectOrders.toReversed().forEach((order, index) => planForProject(order, projectOrders.length - 1 - index));
