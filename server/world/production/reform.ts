import type { LineDispatch, OffcutReform, OffcutState, ReformPlan, ReformPlanState } from '@/api/records/production/reforms';
import { type Amount, math } from '@/core/unit/money';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods } from '../goods';
import { classOfProduct } from './lines';
import { idsAfter, refuse } from '../record';
import { createPlan, documents, type StockInDocument } from '../receiving/stockIn';

/** Goods from the stock that are reworked into others. */

interface Course {
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
  /** The warehouse's plans for the new goods. */
  stockIn?: StockInDocument[];
}

export type StoredPlan = ReformPlan & Course & { orderProductReformPlanId: string; status: ReformPlanState; billNo: string };
export type StoredOffcut = OffcutReform & Course & { offcutProductReformId: string; status: OffcutState; applySn: string };

const nextId = idsAfter(74_000);

const unitOf = (productId: unknown) => {
  const { productName, baseUnitName = '', unitType = 'Quantity_Unit', classId } = findGoods(productId) ?? {};
  return { productName, unitName: baseUnitName, baseUnitName, unitType, classId };
};

/** A new plan from the form data. */
export function newPlan(entry: ReformPlan, createUser: string, days = 0): StoredPlan {
  const id = nextId();
  const billNo = billNumber('GZJH', id, daysAgo(days));
  const { productName, unitName, unitType, classId } = unitOf(entry.productId);
  return {
    productName,
    unitName,
    unitType,
    classId,
    classifyAttributeId: classOfProduct(entry.productId),
    subjectId: '58',
    applyNo: billNo,
    schedulingQuantity: 0,
    inputQuantity: 0,
    createDate: dateTime(daysAgo(days)),
    schedulingDate: inDays(-days),
    planDeliveryDate: inDays(20 - days),
    ...entry,
    orderProductReformPlanId: id,
    status: 'WAIT_SUBMIT',
    billNo,
    createUser,
  };
}

export function newOffcut(entry: OffcutReform, createUser: string, days = 0): StoredOffcut {
  const id = nextId();
  const applySn = billNumber('BJL', id, daysAgo(days));
  const { classId } = unitOf(entry.reformProductId);
  return {
    createDate: dateTime(daysAgo(days)),
    schedulingQuantity: 0,
    classifyId: classOfProduct(entry.reformProductId),
    reformGoodsId: classId,
    reformSubjectId: '58',
    ...entry,
    offcutProductReformId: id,
    status: 'WAIT_SUBMIT',
    applySn,
    createUser,
  };
}

/** Plans the receipt of the new goods in the warehouse. */
const expect = (productId: unknown, quantity: number, sn: string): StockInDocument => {
  const plan = createPlan(
    'PRODUCTION_WAREHOUSING',
    'ARRIVED',
    `${String(productId)} ${quantity}`,
    { warehousingPlanSn: sn, isInspected: true },
    0,
  );
  documents.unshift(plan);
  return plan;
};

const placeOf = ({ dispatchDate, prodLineName, groupName, schedulingName, warehouseName }: Partial<LineDispatch>) => ({
  dispatchDate,
  prodLineName,
  groupName,
  schedulingName,
  warehouseName,
});

/** Adds a quantity. Refused if it is more than the rest. */
function addUp(total: Amount, before: Amount, quantity: Amount): number {
  if (!Number(quantity)) refuse('派工量必须大于0');
  const sum = math.add(Number(before) || 0, Number(quantity));
  return sum > Number(total) ? refuse(`派工量不能大于剩余量${math.subtract(total, before)}`) : sum;
}

export function dispatchPlan(plan: StoredPlan, given: Partial<LineDispatch>): void {
  if (plan.status !== 'WAIT_DISPATCHED') refuse('单据状态已变更，请刷新后重试');
  const schedulingQuantity = addUp(plan.quantity, plan.schedulingQuantity, given.quantity);
  const { orderProductReformPlanId: id } = plan;
  Object.assign(plan, placeOf(given), { schedulingQuantity });
  plan.reformSn ??= billNumber('GZ', id);
  plan.orderProductReformId ??= `9${id}`;
  plan.stockIn = [...(plan.stockIn ?? []), expect(plan.productId, Number(given.quantity), plan.reformSn)];
  if (schedulingQuantity === Number(plan.quantity)) plan.status = 'DISPATCHED';
}

export function dispatchOffcut(reform: StoredOffcut, given: Partial<LineDispatch>): void {
  if (reform.status !== 'WAIT_DISPATCH') refuse('单据状态已变更，请刷新后重试');
  const schedulingQuantity = addUp(reform.planReformQuantity, reform.schedulingQuantity, given.quantity);
  Object.assign(reform, placeOf(given), { schedulingQuantity });
  if (schedulingQuantity < Number(reform.planReformQuantity)) return;
  reform.status = 'DISPATCHED';
  expect(reform.reformProductId, Number(reform.planStorageQuantity), reform.approvalSn!);
}

/** A plan, with the quantity that the warehouse has received. */
export const withReceipts = ({ stockIn, ...plan }: StoredPlan): ReformPlan => ({
  ...plan,
  inputQuantity: stockIn
    ? math.add(0, ...stockIn.flatMap(({ items }) => items.map((item) => Number(item['inboundQuantity']))))
    : plan.inputQuantity,
});

const place: Partial<LineDispatch> = {
  dispatchDate: inDays(-3),
  prodLineName: '一号线',
  groupName: '甲班',
  schedulingName: '早班',
  warehouseName: '成品仓',
};

/** Approves a record, and sets further values. */
function approved<Row extends { createUser: string }>(row: Row, billNo: string, more: Partial<Row>, verdict = 'Already_Ratify'): Row {
  decide(billNo, approver, verdict, daysAgo(4));
  return Object.assign(row, more);
}

const seedPlan = (
  productId: string,
  quantity: number,
  aged: [id: string, quantity: number, days: number][],
  days: number,
  own: ReformPlan = {},
) =>
  newPlan(
    {
      productId,
      quantity,
      customerName: '宏宇建设',
      orderSn: billNumber('XS', 1e3 + days, daysAgo(days + 3)),
      orderDate: inDays(-days - 3),
      itemList: aged.map(([id, count, warehouseTime]) => ({
        productId: id,
        productName: unitOf(id).productName,
        quantity: count,
        warehouseTime,
        unitName: unitOf(id).unitName,
      })),
      materialList: [{ productId: '7003', productName: unitOf('7003').productName, quantity: 12.5, unitName: '千克' }],
      ...own,
    },
    'dongweidong',
    days,
  );

const tiles: [string, number, number][] = [['7002', 120, 90]];

function plansAtFirst(): StoredPlan[] {
  const dispatched = seedPlan('7001', 300, tiles, 9);
  const closed = seedPlan('7001', 80, tiles, 30);
  const failed = seedPlan('7001', 500, tiles, 15);
  const [approvedPlan, scheduled, partly] = [
    seedPlan('7001', 240, tiles, 5),
    seedPlan('7001', 60, tiles, 6),
    seedPlan('7001', 10, tiles, 7),
  ];
  const done = (plan: StoredPlan, status: ReformPlanState, inputQuantity: number) =>
    approved(plan, plan.billNo, {
      status,
      schedulingQuantity: plan.quantity,
      inputQuantity,
      reformSn: billNumber('GZ', plan.orderProductReformPlanId, daysAgo(3)),
      orderProductReformId: `9${plan.orderProductReformPlanId}`,
      ...place,
    });
  return [
    seedPlan('7001', 200, tiles, 0),
    // The platform leaves out empty fields.
    seedPlan('7001', 1, [], 1, {
      customerName: undefined,
      orderSn: undefined,
      orderDate: undefined,
      itemList: undefined,
      materialList: undefined,
    }),
    { ...seedPlan('7001', 60, tiles, 2), status: 'ALREADY_REJECT' },
    { ...seedPlan('7001', 150, tiles, 1), status: 'PENDING_APPROVAL' },
    // A record that another user has to approve
    { ...seedPlan('7002', 40, [['7001', 40, 60]], 2), status: 'PENDING_APPROVAL', isStart: false, isAudit: false },
    approved(approvedPlan, approvedPlan.billNo, { status: 'WAIT_DISPATCHED' }),
    approved(scheduled, scheduled.billNo, { status: 'WAIT_DISPATCHED', billType: 'PDD' }),
    approved(partly, partly.billNo, { status: 'WAIT_DISPATCHED', schedulingQuantity: 4, ...place }),
    done(dispatched, 'DISPATCHED', 120),
    done(closed, 'CLOSED_CASE', 80),
    approved(failed, failed.billNo, { status: 'ALREADY_FAIL' }, 'Already_Fail'),
  ];
}

export const reformPlans = plansAtFirst();

/** Offcuts of tiles and pipes, with their stock. */
export const offcutProducts = [
  { productId: '8801', productName: '抛光砖边角料', unitName: '千克', baseUnitName: '千克', unitType: 'Weight_Unit', stockQuantity: 860.5 },
  {
    productId: '8802',
    productName: '不锈钢管材切割剩余短料（长度不足五百毫米）',
    unitName: '根',
    unitType: 'Quantity_Unit',
    stockQuantity: 64,
  },
  { productId: '8803', productName: '板材边角料', unitName: '千克', unitType: 'Weight_Unit', stockQuantity: undefined },
];

function seedOffcut(
  index: number,
  quantity: number,
  made: string,
  stored: number,
  days: number,
  status: OffcutState,
  more: Partial<StoredOffcut> = {},
) {
  const { productId, productName, unitName, unitType } = offcutProducts[index]!;
  const target = unitOf(made);
  const reform = newOffcut(
    {
      offcutProductId: productId,
      offcutProductName: productName,
      unitName,
      unitType,
      planReformQuantity: quantity,
      reformProductId: made,
      reformProductName: target.productName,
      reformUnitName: target.unitName,
      reformUnitType: target.unitType,
      planStorageQuantity: stored,
    },
    'dongweidong',
    days,
  );
  if (['WAIT_DISPATCH', 'DISPATCHED', 'CLOSED'].includes(status)) {
    decide(reform.applySn, approver, 'Already_Ratify', daysAgo(days - 1));
    reform.approvalSn = billNumber('BJP', reform.offcutProductReformId, daysAgo(days - 1));
  }
  if (status === 'EXPIRED') decide(reform.applySn, approver, 'Already_Fail', daysAgo(days - 1), '余料已报废');
  return { ...reform, status, ...more };
}

export const offcuts: StoredOffcut[] = [
  seedOffcut(0, 300, '7001', 40, 0, 'WAIT_SUBMIT'),
  seedOffcut(1, 20, '7004', 8, 1, 'ALREADY_REJECT'),
  seedOffcut(0, 120.5, '7001', 16, 1, 'WAIT_APPROVAL'),
  seedOffcut(1, 8, '7004', 3, 3, 'WAIT_DISPATCH', { schedulingQuantity: 3 }),
  seedOffcut(0, 50, '7001', 6, 4, 'WAIT_DISPATCH', { schedulingQuantity: undefined, classifyId: undefined }),
  seedOffcut(0, 80, '7001', 10, 6, 'DISPATCHED', place),
  seedOffcut(1, 30, '7004', 12, 20, 'CLOSED', place),
  seedOffcut(0, 500, '7001', 60, 12, 'EXPIRED'),
  seedOffcut(2, 10, '7004', 1, 25, 'EXPIRED', {
    deleteSign: false,
    planReformQuantity: undefined,
    reformProductName: undefined,
    reformUnitName: undefined,
  }),
];
