import type { FedProduct, PackRequest, ScannedProduct } from '@/api/records/production/sorting';
import { unit } from '@/core/unit';
import { isNumber } from '@/vocabulary/quantities';

/** A fed product, with what was scanned since. */
export interface FedRow extends FedProduct {
  /** What is left to be packed. */
  rightNumber: number;
  /** What is packed. */
  leftNumber: number;
  dtoItems: Pick<ScannedProduct, 'barcodeNum' | 'scanQuantity'>[];
}

/** A row of the pack dialog: how much of it is packed now, as it was typed. */
export interface PackRow extends FedRow {
  numberInput: string;
}

const toRow = (product: FedProduct): FedRow => ({
  ...product,
  rightNumber: Number(product.unPackMoveQuantity) || 0,
  leftNumber: Number(product.packQuantity) || 0,
  dtoItems: [{ barcodeNum: product.barcodeNum, scanQuantity: product.unPackMoveQuantity }],
});

/** Those of which something is left come first. */
export function toRows(products: FedProduct[]): FedRow[] {
  const rows = products.map(toRow);
  return [...rows.filter(({ rightNumber }) => rightNumber), ...rows.filter(({ rightNumber }) => !rightNumber)];
}

export const holdsCode = ({ dtoItems }: FedRow, code?: string): boolean => dtoItems.some(({ barcodeNum }) => barcodeNum === code);

/** With what was scanned. Throws why it does not count. */
export function feed(rows: FedRow[], { gradeId, itemId, barcodeNum, scanQuantity }: ScannedProduct): FedRow[] {
  const fitting = rows.filter((row) => String(row.gradeId) === String(gradeId) && String(row.itemId) === String(itemId));
  const [first] = fitting;
  if (!first) throw '扫码产品不在已上料中！';
  if (fitting.some((row) => holdsCode(row, barcodeNum))) throw '扫码产品已上料中！';
  const rightNumber = unit.math.add(first.rightNumber, Number(scanQuantity) || 0);
  const fed = { ...first, rightNumber, dtoItems: [...first.dtoItems, { barcodeNum, scanQuantity: scanQuantity ?? 0 }] };
  return rows.map((row) => (row === first ? fed : row));
}

/** Rows that were read again, with what was scanned onto them before. What a colleague has fed or taken off meanwhile is left out. */
export const feedAgain = (rows: FedRow[], scanned: ScannedProduct[]): FedRow[] =>
  scanned.reduce((fed, product) => {
    try {
      return feed(fed, product);
    } catch {
      return fed;
    }
  }, rows);

/** What was scanned onto goods that were left for another pack. */
export const unpacked = (scanned: ScannedProduct[], packed: PackRequest['items']): ScannedProduct[] =>
  scanned.filter(({ barcodeNum }) => !packed.some(({ barcodeNums }) => barcodeNums.some((code) => code === barcodeNum)));

/** Something was scanned onto it since it was read. */
export const wasScanned = ({ dtoItems }: FedRow): boolean => dtoItems.length > 1;

/** As a rule everything is packed. */
export const toPackRow = (row: FedRow): PackRow => ({ ...row, numberInput: String(row.rightNumber || 0) });

const isSameFed = (one: FedRow, other: FedRow): boolean =>
  one.gradeId === other.gradeId && one.itemId === other.itemId && one.barcodeNum === other.barcodeNum;

/** The rows as they are now. What was typed stays. Where nothing was, all that is left is packed. */
export const leftToPack = (held: PackRow[], now: FedRow[]): PackRow[] =>
  held.flatMap((row) => {
    const left = now.find((other) => isSameFed(other, row));
    if (!left) return [];
    const isTyped = row.numberInput !== toPackRow(row).numberInput;
    return [{ ...toPackRow(left), ...(isTyped && { numberInput: row.numberInput }) }];
  });

export interface PackChoices {
  packName?: string;
  isPrinted: boolean;
  printerId?: string;
}

const quantityOf = ({ numberInput }: PackRow): string => numberInput.trim() || '0';

/** As the server takes it. Throws what is wrong. */
export function packRequest(taskId: PackRequest['taskId'], rows: PackRow[], { packName, isPrinted, printerId }: PackChoices): PackRequest {
  const unread = rows.findLast((row) => !isNumber(quantityOf(row), { decimals: 4, from0: true }));
  if (unread) throw `${unread.productName ?? ''}输入的包装数量应该大于等于0，支持保留4位小数`;
  const excessive = rows.findLast((row) => Number(quantityOf(row)) > row.rightNumber);
  if (excessive) throw `${excessive.productName ?? ''}输入的包装数量不能大于剩余包装数量`;
  const packed = rows.filter((row) => Number(quantityOf(row)));
  if (!rows.length) throw '产品信息不能为空';
  if (!packed.length) throw '产品信息包装数量不能都为空';
  if (!packName) throw '包装单位不能为空';
  if (isPrinted && printerId === undefined) throw '选择打印机不能为空';
  return {
    taskId,
    packName,
    printerConnectionId: isPrinted ? printerId! : '',
    items: packed.map((row) => ({
      gradeId: row.gradeId,
      itemId: row.itemId,
      quantity: quantityOf(row),
      barcodeNums: row.dtoItems.flatMap(({ barcodeNum }) => barcodeNum || []),
    })),
  };
}

/** What tells it from others of its name. */
export const traitsOf = ({ diameterRangeStr, lengthRangeStr, batchNo }: FedProduct): string[] =>
  [diameterRangeStr, lengthRangeStr, batchNo && `批号：${batchNo}`].flatMap((text) => text || []);
