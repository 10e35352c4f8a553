import type { LocalTransfer, LocalTransferItem, LocalTransferState, MovedItem } from '@/api/records/issuing/localTransfers';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, tellAsked } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';
import { findWarehouse, grades, takeAll, takeStock } from '../stock';

/** Transfers between the company's own warehouses: the plans, and the moved goods. */

export const plans: LocalTransfer[] = [];
/** The moved goods. `inputWay` is set if they were scanned. */
export const moves: (LocalTransfer & { inputWay?: 'SCAN' })[] = [];

const nextNumber = idsAfter(400);

/** A line of a plan, with a product, a quantity and further data. */
export function planLine(
  productId: string,
  planQuantity: number,
  more: Pick<LocalTransferItem, 'stockType' | 'gradeProductId' | 'sourceRelationOrderSn'> = {},
): LocalTransferItem {
  const goods = findGoods(productId)!;
  const grade = grades.find(({ gradeProductId }) => gradeProductId === String(more.gradeProductId));
  return {
    ...namesOf(goods),
    warehouseTransferProductId: nextNumber(),
    productId,
    sourceProductId: productId,
    goodsId: goods.classId,
    productImg: goods.pic1,
    stockType: 'QUALIFIED',
    unitName: goods.baseUnitName,
    unitType: goods.unitType,
    planQuantity,
    transferQuantity: 0,
    remainingQuantity: planQuantity,
    expiredQuantity: 0,
    ...(grade && { diameterRangeStr: grade.diameterRangeStr, lengthRangeStr: grade.lengthRangeStr }),
    ...more,
  };
}

export function plan(userName: string, warehouseOutId: unknown, warehouseInputId: unknown, items: LocalTransferItem[], date = new Date()) {
  const warehouseTransferId = nextNumber();
  const added: LocalTransfer = {
    warehouseTransferId,
    warehouseTransferSn: billNumber('BY', warehouseTransferId, date),
    status: 'PENDING',
    warehouseOutId: String(warehouseOutId),
    warehouseOutName: findWarehouse(warehouseOutId)?.warehouseName,
    warehouseInputId: String(warehouseInputId),
    warehouseInputName: findWarehouse(warehouseInputId)?.warehouseName,
    staff: findStaff(userName),
    createDate: dateTime(date),
    items,
  };
  askFor(added.warehouseTransferSn!);
  plans.unshift(tellAsked(added, added.warehouseTransferSn!));
  return added;
}

export function findPlan(id: unknown, number?: string): LocalTransfer & { items: LocalTransferItem[] } {
  const found =
    plans.find((entry) => (id ? entry.warehouseTransferId === String(id) : entry.warehouseTransferSn === number)) ??
    refuse('单据不存在或已被处理');
  return { ...found, items: found.items ?? [] };
}

/** Moves a plan to the next state. Refused if it isn't in the expected one. */
export function changeState(id: unknown, from: LocalTransferState, status: LocalTransferState): void {
  const found = plans.find(({ warehouseTransferId }) => warehouseTransferId === String(id));
  if (found?.status !== from) throw '单据不存在或已被处理';
  found.status = status;
  // The goods of an expired plan are no longer moved.
  if (status === 'EXPIRED') found.items?.forEach((item) => void (item.expiredQuantity = item.remainingQuantity));
}

/** Moves goods of an approved plan from one location to another. */
export function move(
  { warehouseTransferId, items }: Pick<LocalTransfer, 'warehouseTransferId'> & { items: MovedItem[] },
  userName: string,
  more: Pick<(typeof moves)[number], 'inputWay'> = {},
): void {
  const { status, items: lines, ...facts } = findPlan(warehouseTransferId);
  if (status !== 'APPROVED') throw '移库单未通过审批，不能移库';
  for (const line of lines) {
    const entries = items.filter((item) => item.warehouseTransferProductId === line.warehouseTransferProductId);
    if (math.add(...entries.map(({ transferQuantity }) => transferQuantity)) > Number(line.remainingQuantity)) {
      throw `${line.productName}移库量不能大于${line.remainingQuantity}`;
    }
  }
  const taken = items.map((item) => {
    const line =
      lines.find((other) => other.warehouseTransferProductId === item.warehouseTransferProductId) ?? refuse('商品不在移库计划中');
    const goods = {
      productId: String(line.sourceProductId),
      placeId: String(item.warehouseOutId),
      batch: item.batch ?? '',
      stockType: line.stockType,
      gradeProductId: line.gradeProductId ? String(line.gradeProductId) : undefined,
      quantity: item.transferQuantity,
    };
    return { item, line, goods };
  });
  takeAll(taken.map(({ goods }) => goods));
  const moved = taken.map(({ item, line, goods }) => {
    const { transferQuantity, warehouseOutId: _from, warehouseInputId, batch, ...entry } = item;
    takeStock({ ...goods, placeId: String(warehouseInputId) }, -transferQuantity);
    line.transferQuantity = math.add(line.transferQuantity, transferQuantity);
    line.remainingQuantity = math.subtract(line.remainingQuantity, transferQuantity);
    return { ...line, ...entry, batch: batch ?? undefined, transferQuantity };
  });
  const own = { ...more, warehouseTransferMoveId: nextNumber(), staff: findStaff(userName), createDate: dateTime() };
  moves.unshift({ ...facts, ...own, status: 'MOVE', items: moved });
}

function fill(): void {
  const seed = (status: LocalTransferState, days: number, from: string, to: string, items: LocalTransferItem[]): LocalTransfer => {
    const added = plan('fengli', from, to, items, daysAgo(days, '08:20'));
    const result = status === 'EXPIRED' ? 'Already_Fail' : 'Already_Ratify';
    if (status !== 'PENDING') decide(added.warehouseTransferSn!, approver, result, daysAgo(days, '10:05'));
    return Object.assign(added, { status });
  };
  seed('EXPIRED', 6, '8001', '8005', [{ ...planLine('7104', 60), expiredQuantity: 60 }]);
  const closed = { ...planLine('7600', 40), transferQuantity: 25, remainingQuantity: 15 };
  seed('CLOSING_CASE', 5, '8001', '8003', [closed]);
  // A plan without an author
  Object.assign(seed('APPROVED', 4, '8001', '8006', [planLine('7207', 12, { stockType: 'DEFECTIVE' })]), { staff: undefined });
  // The same product for two customers, and a warehouse with a single location
  const samples = seed('APPROVED', 3, '8001', '8009', [
    planLine('7305', 15, { gradeProductId: '9701', sourceRelationOrderSn: billNumber('XS', 11, daysAgo(6)) }),
    planLine('7305', 20, { gradeProductId: '9701', sourceRelationOrderSn: billNumber('XS', 14, daysAgo(6)) }),
    planLine('7001', 36),
  ]);
  const boxes: MovedItem = {
    warehouseTransferProductId: samples.items!.at(-1)!.warehouseTransferProductId,
    transferQuantity: 12,
    batch: 'B1202',
    warehouseOutId: '8001010101',
    warehouseOutName: 'A区 01架 01位',
    warehouseInputId: '8009010101',
    warehouseInputName: 'A区 01架 01位',
    dispatches: [],
  };
  move({ warehouseTransferId: samples.warehouseTransferId, items: [boxes] }, 'tangguoqiang', { inputWay: 'SCAN' });
  // A warehouse without any location
  seed('APPROVED', 3, '8001', '8008', [planLine('7104', 120), planLine('7001', 60)]);
  // The same pipes on two lines, sorted by length
  seed('APPROVED', 3, '8001', '8003', [
    planLine('7305', 60, { gradeProductId: '9702' }),
    planLine('7305', 40, { gradeProductId: '9701' }),
    planLine('7503', 80.5),
  ]);
  const half = seed('APPROVED', 2, '8001', '8002', [planLine('7002', 90), planLine('7005', 30)]);
  const first: MovedItem = {
    warehouseTransferProductId: half.items![0]!.warehouseTransferProductId,
    transferQuantity: 30,
    batch: 'B1203',
    warehouseOutId: '8001020304',
    warehouseOutName: 'B区 03架 / 04位',
    warehouseInputId: '8002010201',
    warehouseInputName: 'A区 02架 / 01位',
    dispatches: [{ type: 'FORKLIFT', staffId: findStaff('xudayong')!.staffId, staffName: '许大勇' }],
  };
  move({ warehouseTransferId: half.warehouseTransferId, items: [first] }, 'tangguoqiang');
  seed('PENDING', 1, '8001', '8004', [planLine('7001', 400)]);
  seed('PENDING', 0, '8001', '8002', [planLine('7004', 12), planLine('7503', 45.5)]);
}

fill();
