import type { QuickTransfer, SortedTransfer } from '@/api/records/scanning/scannedTransfers';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findLabel, type LabelledGoods, labelled, moveLabels, refuseTwice } from './labels';
import { customers } from '../partners';
import { findStaff } from '../staff';
import { takeAll, takeStock } from '../stock';

/** Goods that were moved by scanning: without an order, or sorted for one. */
export const quickTransfers: QuickTransfer[] = [];
export const sortedTransfers: SortedTransfer[] = [];

let lastNumber = 0;

/** The goods of one product under these codes. */
export const goodsOn = (codes: string[] = [], productId: unknown): LabelledGoods[] =>
  codes.flatMap((code) => findLabel(code)?.goods ?? []).filter((goods) => goods.productId === String(productId));

/** The location of scanned goods. Refused if they were moved since the scan, perhaps by the same request. */
export function placeOf({ placeId }: LabelledGoods, scannedAt: unknown): string {
  if (!placeId || placeId !== String(scannedAt)) throw '货品已不在扫码时的库位，请重新扫码';
  return placeId;
}

/** Moves goods without an order. */
export function moveQuickly(transfer: QuickTransfer, date = new Date()): void {
  const { inputWarehouseTopId, inputMidWarehouseId, inputWarehouseId, warehouseTransferLogProductList } = transfer;
  const placeId = String(inputWarehouseId || inputMidWarehouseId || inputWarehouseTopId || '');
  if (!placeId) throw '请选择移入仓库';
  const items = warehouseTransferLogProductList ?? [];
  refuseTwice(items.flatMap(({ barcodeNums = [] }) => barcodeNums));
  const taken = items.flatMap(({ productId, barcodeNums, outWarehouseId }) =>
    goodsOn(barcodeNums, productId).map((goods) => ({ ...goods, placeId: placeOf(goods, outWarehouseId), quantity: goods.num })),
  );
  takeAll(taken);
  taken.forEach((goods) => takeStock({ ...goods, placeId }, -goods.num));
  items.forEach(({ productId, barcodeNums = [] }) => moveLabels(barcodeNums, { placeId }, String(productId)));
  lastNumber += 1;
  quickTransfers.unshift({ ...transfer, warehouseTransferLogSn: billNumber('KY', lastNumber, date), createDate: dateTime(date) });
}

export const noteSorted = (transfer: SortedTransfer, date = new Date()): void =>
  void sortedTransfers.unshift({ createDate: dateTime(date), ...transfer });

/** A transfer of the goods with one code, as the client sends it. */
function moved(code: string, more: Partial<QuickTransfer> = {}): QuickTransfer {
  const goods = findLabel(code)!.goods.map((entry) => labelled(entry));
  return {
    inputWarehouseTopId: '8001',
    inputWarehouseTopName: '成品仓',
    inputMidWarehouseId: '800103',
    inputMidWarehouseName: 'C区',
    inputWarehouseId: '8001030102',
    inputWarehouseName: '01架 02位',
    warehouseTransferLogProductList: goods.map(({ num, batch: _batch, ...entry }) => ({
      ...entry,
      quantity: num,
      barcodeNums: [code],
      sourceFromSn: entry.sourceFromSN,
      outWarehouseTopId: entry.warehouseTopId,
      outWarehouseTopName: entry.warehouseTopName,
      outMidWarehouseId: entry.midWarehouseId,
      outMidWarehouseName: entry.midWarehouseName,
      outWarehouseId: entry.warehouseId,
      outWarehouseName: entry.warehouseName,
    })),
    ...more,
  };
}

function fill(): void {
  const driver = findStaff('xudayong')!;
  const dispatches = [{ type: 'FORKLIFT', staffId: driver.staffId, staffName: driver.staffName }];
  moveQuickly(moved('BX7104-4', { warehouseTransferLogDispatchList: dispatches }), daysAgo(2, '14:20'));
  // This warehouse has no areas, and no people are named.
  const small = { inputWarehouseTopId: '8008', inputWarehouseTopName: '临时仓' };
  const nowhere = {
    inputMidWarehouseId: undefined,
    inputMidWarehouseName: undefined,
    inputWarehouseId: undefined,
    inputWarehouseName: undefined,
  };
  moveQuickly(moved('BX7005-4', { ...small, ...nowhere, warehouseTransferLogDispatchList: undefined }), daysAgo(1, '09:40'));
  const goods = labelled({ productId: '7305', num: 20, batch: 'B1201', placeId: '8001010101', gradeProductId: '9701' });
  const item = { ...goods, outCount: 20, outWarehouseName: `${goods.midWarehouseName} ${goods.warehouseName}` };
  const customer = { checkingSn: billNumber('TY', 12, daysAgo(5)), customerName: customers[0]!.companyName };
  noteSorted(
    { moveSn: billNumber('BY', 388, daysAgo(3)), ...customer, moveItemList: [{ ...item, orderSn: billNumber('XS', 6, daysAgo(9)) }] },
    daysAgo(3, '11:05'),
  );
  // Goods for the stock, without a customer
  noteSorted(
    {
      moveSn: billNumber('BY', 391, daysAgo(1)),
      checkingSn: undefined,
      customerName: undefined,
      moveItemList: [{ ...item, batch: undefined }],
    },
    daysAgo(1, '16:30'),
  );
}

fill();
