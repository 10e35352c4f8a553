import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { PackageReport, ScannedPackage } from '@/api/records/mom/packages';
import type { ScanMode } from '../../kit/useCodes';

/** A package, and how often its code was counted. */
export interface CountedPackage extends ScannedPackage {
  count: number;
}

const has = (found: ScannedPackage) => (entry: CountedPackage) => entry.scanCode === found.scanCode;

const withCount = (entries: CountedPackage[], found: ScannedPackage, count: number): CountedPackage[] =>
  entries.map((entry) => (has(found)(entry) ? { ...entry, quantity: found.quantity, count } : entry));

/** The packages after another scan. Throws if the scan doesn't count. */
export function countPackage(entries: CountedPackage[], found: ScannedPackage, mode: ScanMode): CountedPackage[] {
  const known = entries.find(has(found));
  if (mode === 'recoil') {
    if (!known) throw '这是一条非法指令,请核实后再扫';
    if (known.count <= 0) throw '作业量为0不可反冲';
    return withCount(entries, found, known.count - 1);
  }
  // The first scan always counts, even if the package takes no more.
  if (!known) return [...entries, { ...found, count: 1 }];
  if (known.count + 1 > (found.quantity ?? 0)) throw '扫码作业量已超待包装量';
  return withCount(entries, found, known.count + 1);
}

/** Whether the last scan has filled its package. A package that is full after its first scan is not sent automatically. */
export const fillsPackage = (before: CountedPackage[], entries: CountedPackage[], found: ScannedPackage): boolean =>
  before.some(has(found)) && entries.find(has(found))?.count === found.quantity;

/** The packages as they are sent. Throws if none was counted. */
export function packageReport(
  { lineManufactureOrderId, procedureAttributeId }: LineProcedureRow,
  entries: CountedPackage[],
): PackageReport {
  const counted = entries.filter(({ count }) => count > 0);
  if (!counted.length) throw '请先扫包装信息';
  return {
    manufactureOrderId: lineManufactureOrderId ?? '',
    procedureAttributeId,
    appScanPageCodeDtoList: counted.map(({ productId, productName, unitName, pageUnitName, scanCode, quantity, count }) => ({
      productId,
      productName,
      unitName,
      pageUnitName,
      scanCode,
      quantity,
      number: count,
    })),
  };
}
