import type {
  FedKeys,
  FedProduct,
  PackRequest,
  ScannedProduct,
  SortedPack,
  SortingState,
  SortingTask,
} from '@/api/records/production/sorting';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { customers } from '../partners';
import { workingLines } from './lines';
import { idsAfter, refuse } from '../record';

export interface StoredTask extends SortingTask {
  id: string;
  productId: string;
  customerId: string;
  productionLineId: string;
  fed: FedProduct[];
}

export interface StoredPack extends SortedPack {
  productId: string;
  customerId: string;
  productionLineId: string;
}

const nextId = idsAfter(77_000);

const fedOf = (productId: string, gradeId: string, quantity: number, more: FedProduct = {}): FedProduct => ({
  gradeId,
  itemId: `I${productId}`,
  productName: findGoods(productId)!.productName,
  batchNo: 'B1210',
  barcodeNum: `FJ${productId}-${gradeId}-0`,
  unPackMoveQuantity: quantity,
  packQuantity: 0,
  ...more,
});

function seed(productId: string, place: number, days: number, fed: FedProduct[]): StoredTask {
  const id = nextId();
  const { productName, baseUnitName: unitName } = findGoods(productId)!;
  const { companyId: customerId, companyName: customerName } = customers[place]!;
  const { productionLineId, productionLineName } = workingLines()[place % 3]!;
  return {
    id,
    taskNo: billNumber('FJ', id, daysAgo(days)),
    createDate: dateTime(daysAgo(days)),
    orderSn: billNumber('XS', id, daysAgo(days + 5)),
    productId,
    productName,
    unitName,
    customerId,
    customerName,
    productionLineId,
    productionLineName,
    fed,
  };
}

export const tasks: StoredTask[] = [
  seed('7001', 0, 0, [
    fedOf('7001', 'G1', 4, { diameterRangeStr: '边长 599mm~601mm', lengthRangeStr: '厚 9mm~10mm' }),
    // The same goods under another label
    fedOf('7001', 'G1', 6, { barcodeNum: 'FJ7001-G1-1', batchNo: 'B1211' }),
    fedOf('7002', 'G2', 0, { packQuantity: 12 }),
    fedOf('7003', 'G1', 12.5, { barcodeNum: undefined, batchNo: undefined }),
    fedOf('7104', 'G3', 30, { productName: '大理石瓷砖 900×1800 连纹亮面一级品（出口加厚包装，每箱附编号卡）' }),
  ]),
  seed('7005', 1, 1, [fedOf('7005', 'G1', 240)]),
  // Nothing was fed for this task yet.
  seed('7004', 2, 1, []),
  seed('7002', 3, 6, [fedOf('7002', 'G1', 90)]),
];

export const findTask = (id: unknown): StoredTask => tasks.find((task) => task.id === String(id)) ?? refuse('分拣任务不存在或已完成');

const sum = (fed: FedProduct[], name: 'unPackMoveQuantity' | 'packQuantity'): number =>
  math.add(0, ...fed.map((product) => Number(product[name]) || 0));

/** A task with its remaining quantity. It is finished when nothing is left. */
export function shownTask({ fed, ...task }: StoredTask): SortingTask & { status: SortingState } {
  const [unPackMoveQuantity, packQuantity] = [sum(fed, 'unPackMoveQuantity'), sum(fed, 'packQuantity')];
  return { ...task, unPackMoveQuantity, packQuantity, status: packQuantity && !unPackMoveQuantity ? 'SORTED' : 'WAIT_SORTING' };
}

/** The quantity that each label stands for. */
const labelQuantity = 3;

/** Reads a label. "FJ7001-G1-7" is the seventh label for product 7001 of the first grade. */
export function scan(code: string): ScannedProduct | undefined {
  const [, productId, gradeId] = /^FJ(\d+)-(G\d)-\d+$/.exec(code.trim()) ?? refuse('条码不存在');
  return findGoods(productId) ? { gradeId, itemId: `I${productId}`, barcodeNum: code.trim(), scanQuantity: labelQuantity } : undefined;
}

export const packs: StoredPack[] = [];

const isSame = (product: FedProduct, { gradeId, itemId }: FedProduct): boolean => product.gradeId === gradeId && product.itemId === itemId;

/** Packs goods of a task. Labels that were scanned meanwhile are fed, too. */
export function pack({ taskId, packName, items }: PackRequest): void {
  const task = findTask(taskId);
  const { taskNo, customerId, customerName, productionLineId, productionLineName } = task;
  const packed = items.map(({ gradeId, itemId, quantity, barcodeNums }) => {
    // If several rows are equal, the labels show which one is meant.
    const fitting = task.fed.filter((product) => isSame(product, { gradeId, itemId }));
    const product =
      fitting.find(({ barcodeNum }) => barcodeNum && barcodeNums.includes(barcodeNum)) ?? fitting[0] ?? refuse('产品不在已上料中');
    const scanned = barcodeNums.filter((code) => !fitting.some(({ barcodeNum }) => barcodeNum === code));
    // How much is left unpacked
    return { itemId, quantity, product, rest: math.subtract(scanned.length * labelQuantity, Number(quantity)) };
  });
  const restOf = (product: FedProduct): number =>
    math.add(Number(product.unPackMoveQuantity) || 0, ...packed.filter((line) => line.product === product).map(({ rest }) => rest));
  // A colleague may have packed the goods.
  if (packed.some(({ product }) => restOf(product) < 0)) refuse('包装数量大于剩余数量，请刷新后重试');
  for (const { itemId, quantity, product, rest } of packed) {
    Object.assign(product, {
      unPackMoveQuantity: math.add(Number(product.unPackMoveQuantity) || 0, rest),
      packQuantity: math.add(Number(product.packQuantity) || 0, Number(quantity)),
    });
    const { productName, diameterRangeStr, lengthRangeStr, batchNo } = product;
    const packId = nextId();
    const productId = String(itemId).slice(1);
    packs.unshift({
      packId,
      barcodeNum: `BZ${packId}`,
      packName,
      quantity,
      unitName: findGoods(productId)?.baseUnitName,
      createDate: dateTime(),
      productId,
      productName,
      diameterRangeStr,
      lengthRangeStr,
      batchNo,
      taskNo,
      customerId,
      customerName,
      productionLineId,
      productionLineName,
    });
  }
}

export function takeOff({ taskId, gradeId, itemId, barcodeNum }: FedKeys): void {
  const { fed } = findTask(taskId);
  const place = fed.findIndex((product) => isSame(product, { gradeId, itemId }) && (product.barcodeNum ?? '') === (barcodeNum ?? ''));
  if (place < 0) refuse('产品不在已上料中');
  const product = fed[place]!;
  // Packed goods stay in the list.
  if (Number(product.packQuantity)) product.unPackMoveQuantity = 0;
  else fed.splice(place, 1);
}

function fill(): void {
  const [, , , done] = tasks;
  for (let count = 0; count < 12; count += 1) {
    pack({
      taskId: done!.id,
      packName: count % 3 ? '箱' : '托',
      printerConnectionId: '',
      items: [{ gradeId: 'G1', itemId: 'I7002', quantity: '7.5', barcodeNums: [] }],
    });
    Object.assign(packs[0]!, { createDate: dateTime(daysAgo(5, `${10 + count}:10`)) });
  }
  for (const each of packs.slice(8))
    Object.assign(each, { shipmentSn: billNumber('CH', 31, daysAgo(3)), shipmentDate: dateTime(daysAgo(3)) });
  // The platform leaves out empty fields.
  Object.assign(packs[7]!, { productName: undefined, batchNo: undefined, customerName: undefined, productionLineName: undefined });
}
fill();
