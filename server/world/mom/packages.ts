import type { CharacterReport, PackageReport, PackedItem, ScannedPackage, ScannedPiece } from '@/api/records/mom/packages';
import { math } from '@/core/unit/money';
import { dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { findProcedure, procedures, report, reports, type StoredProcedure } from './production';
import { idsAfter, refuse } from '../record';

/**
 * Packages at the end of a line. Their codes name the product: "BZ7002-1" is the first package of product 7002, and "ZF7002-012" its
 * twelfth piece.
 */

interface StoredPackage extends ScannedPackage {
  scanCode: string;
  quantity: number;
  productId: string;
}

const packNameOf = (productId: string): string => findGoods(productId)?.packings[0]?.bigUnitName ?? '箱';

const productOf = ({ productId, productName, unitName }: StoredProcedure) => ({
  productId,
  productName,
  unitName,
  pageUnitName: packNameOf(productId),
});

const packed = (by: 'package' | 'character'): StoredProcedure[] => procedures.filter(({ reportedBy }) => reportedBy === by);

/** Packages that need three pieces, one piece, four, and more than there are. */
const packages: StoredPackage[] = [...new Map(packed('package').map((each) => [each.productId, each])).values()].flatMap((procedure) =>
  [3, 1, 4, 60].map((quantity, index) => ({ ...productOf(procedure), scanCode: `BZ${procedure.productId}-${index + 1}`, quantity })),
);

export function findPackage(code: string, procedureAttributeId: unknown): StoredPackage {
  const found = packages.find(({ scanCode }) => scanCode === code) ?? refuse('包装码不存在');
  if (found.productId !== findProcedure(procedureAttributeId).productId) refuse('该包装码不是当前工序的产品');
  return found;
}

export function reportPackages({ procedureAttributeId, appScanPageCodeDtoList: list }: PackageReport, userName: string): void {
  const found = list.map(({ scanCode, number }) => ({ pack: findPackage(String(scanCode), procedureAttributeId), number }));
  if (found.some(({ pack, number }) => number > pack.quantity)) refuse('作业量超过待包装量，请重新扫码');
  report(findProcedure(procedureAttributeId), { qualifiedQuantity: math.add(...found.map(({ number }) => number)) }, userName);
  for (const { pack, number } of found) pack.quantity = Math.max(0, pack.quantity - number);
}

/** The packages with the codes of their pieces, and their reports. */
const items: (PackedItem & { reportId: string })[] = [];
const nextItem = idsAfter(168_000);

const pieceCode = (productId: string, place: number): string => `ZF${productId}-${String(place).padStart(3, '0')}`;

// The first reports also have packages.
for (const entry of reports.filter(({ procedure }) => procedure.reportedBy === 'character')) {
  const count = Math.floor((entry.qualifiedQuantity ?? 0) / 2);
  [0, 1].forEach((half) => {
    const date = entry.operateDate;
    items.push({
      ...productOf(entry.procedure),
      id: nextItem(),
      reportId: entry.id,
      staffName: entry.staffName,
      operateDate: date,
      firstCode: pieceCode(entry.procedure.productId, 900 + half * count),
      finalCode: pieceCode(entry.procedure.productId, 899 + (half + 1) * count),
      firstCodeDate: half ? undefined : date,
      finalCodeDate: date,
      number: count,
      quantity: count,
    });
  });
}

/** The piece that was scanned first for a package, by procedure. */
const firstPieces = new Map<string, number>();

const read = (code: string): { productId: string; place: number } => {
  const [, productId = '', place = ''] = /^ZF(\d+)-(\d{3})$/.exec(code) ?? refuse('字符码不存在');
  if (!packed('character').some((each) => each.productId === productId)) refuse('字符码不存在');
  return { productId, place: Number(place) };
};

/** Whether a package holds a piece, or any of the pieces up to another one. */
const isPacked = (first: string, last = first): boolean =>
  items.some(({ firstCode = '', finalCode = '' }) => firstCode <= last && first <= finalCode);

export function findPiece(code: string, procedureAttributeId: unknown, isFirst: boolean, userName: string): ScannedPiece {
  const { productId, place } = read(code);
  if (isPacked(code)) refuse('该产品已包装');
  const procedure = findProcedure(procedureAttributeId);
  const made = { date: dateTime(daysAgo(0, '08:10')), scanned: dateTime() };
  if (isFirst) {
    if (productId !== procedure.productId) refuse('该字符码不是当前工序的产品');
    firstPieces.set(userName, place);
    return { ...productOf(procedure), firstCode: code, firstCodeDate: made.date, firstCodeScanDate: made.scanned };
  }
  const number = Math.max(0, place - (firstPieces.get(userName) ?? place) + 1);
  return {
    ...productOf(procedure),
    productId,
    finalCode: code,
    finalCodeDate: made.date,
    finalCodeScanDate: made.scanned,
    number,
    quantity: number,
    codeMark: 'ZF',
  };
}

export function reportPieces(body: CharacterReport, userName: string): void {
  const { procedureAttributeId, quantity, manufactureOrderId: _order, ...pieces } = body;
  if (pieces.productId !== findProcedure(procedureAttributeId).productId) refuse('该字符码不是当前工序的产品');
  if (pieces.firstCode! > pieces.finalCode!) refuse('末件码不能在首件码之前');
  if (isPacked(pieces.firstCode!, pieces.finalCode)) refuse('该产品已包装');
  const entry = report(findProcedure(procedureAttributeId), { qualifiedQuantity: quantity }, userName);
  const { staffName, operateDate } = entry;
  items.push({ ...pieces, id: nextItem(), reportId: entry.id, quantity: Number(quantity), staffName, operateDate });
}

export const itemsOf = (reportId: unknown): PackedItem[] => items.filter((item) => item.reportId === reportId);
