import type { FedProduct, PackRequest, ScannedProduct } from '@/api/records/production/sorting';
import { unit } from '@/core/unit';
import { isNumber } from '@/vocabulary/quantities';

/** A product of the task, with the scanned quantities. */
export interface FedRow extends FedProduct {
  /** The quantity that isn't packed yet. */
  rightNumber: number;
  /** The packed quantity. */
  leftNumber: number;
  dtoItems: Pick<ScannedProduct, 'barcodeNum' | 'scanQuantity'>[];
}

/** A row of the pack dialog, with the packed quantity as it was typed. */
export interface PackRow extends FedRow {
  numberInput: string;
}

const toRow = (product: FedProduct): FedRow => ({
  ...product,
  rightNumber: Number(product.unPackMoveQuantity) || 0,
  leftNumber: Number(product.packQuantity) || 0,
  dtoItems: [{ barcodeNum: product.barcodeNum, scanQuantity: product.unPackMoveQuantity }],
});

/** The products as rows. Those that aren't completely packed come first. */
export function toRows(products: FedProduct[]): FedRow[] {
  const rows = products.map(toRow);
  return [...rows.filter(({ rightNumber }) => rightNumber), ...rows.filter(({ rightNumber }) => !rightNumber)];
}

export const holdsCode = ({ dtoItems }: FedRow, code?: string): boolean => dtoItems.some(({ barcodeNum }) => barcodeNum === code);

/** The refusal of a code that counts already. */
export const alreadyFed = '扫码产品已上料中！';

/** The rows with a scanned product. Throws why it cannot be added. */
export function feed(rows: FedRow[], { gradeId, itemId, barcodeNum, scanQuantity }: ScannedProduct): FedRow[] {
  const fitting = rows.filter((row) => String(row.gradeId) === String(gradeId) && String(row.itemId) === String(itemId));
  const [first] = fitting;
  if (!first) throw '扫码产品不在已上料中！';
  if (fitting.some((row) => holdsCode(row, barcodeNum))) throw alreadyFed;
  const rightNumber = unit.math.add(first.rightNumber, Number(scanQuantity) || 0);
  const fed = { ...first, rightNumber, dtoItems: [...first.dtoItems, { barcodeNum, scanQuantity: scanQuantity ?? 0 }] };
  return rows.map((row) => (row === first ? fed : row));
}

/** The rows after they were read again, with the earlier scans. Those that no longer fit after a colleague's change are left out. */
export const feedAgain = (rows: FedRow[], scanned: ScannedProduct[]): FedRow[] =>
  scanned.reduce((fed, product) => {
    try {
      return feed(fed, product);
    } catch {
      return fed;
    }
  }, rows);

/** The scans of goods that were not packed this time. */
export const unpacked = (scanned: ScannedProduct[], packed: PackRequest['items']): ScannedProduct[] =>
  scanned.filter(({ barcodeNum }) => !packed.some(({ barcodeNums }) => barcodeNums.some((code) => code === barcodeNum)));

/** Whether something was scanned for this row since it was read. */
export const wasScanned = ({ dtoItems }: FedRow): boolean => dtoItems.length > 1;

/** A row of the pack dialog. The whole rest is proposed. */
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

/** The pack as the server takes it. Throws what is wrong. */
export function packRequest(taskId: PackRequest['taskId'], rows: PackRow[], { packName, isPrinted, printerId }: PackChoices): PackRequest {
  const unread = rows.findLast((row) => !isNumber(quantityOf(row), { decimals: 4, from0: true, wholes: [row.rightNumber] }));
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

/** The facts that make a product different from others with the same name. */
export const traitsOf = ({ diameterRangeStr, lengthRangeStr, batchNo }: FedProduct): string[] =>
  [diameterRangeStr, lengthRangeStr, batchNo && `批号：${batchNo}`].flatMap((text) => text || []);
