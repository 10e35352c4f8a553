import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { CharacterReport, ScannedPiece } from '@/api/records/mom/packages';
import { isNumber } from '@/vocabulary/quantities';
import type { ScanMode } from '../../kit/useCodes';

/** The first and the last piece of a package. */
export interface PackageEnds {
  first?: ScannedPiece;
  last?: ScannedPiece;
}

/** The ends after another scan. Each scan after the first one sets the last piece. Throws if a code doesn't fit. */
export function holdPiece({ first, last }: PackageEnds, found: ScannedPiece, mode: ScanMode): PackageEnds {
  if (mode === 'scan') return first?.productId ? { first, last: found } : { first: found };
  if (!found.productId) return { first, last };
  if (![first, last].some((piece) => piece && piece.productId === found.productId)) {
    if (first && last) throw '已扫的首件码和此码不一致';
    if (first) throw '已扫的码和此码不一致';
  }
  return {};
}

/** The package as it is sent. `quantity` is the text of the field. Throws what is missing. */
export function characterReport(row: LineProcedureRow, { first, last }: PackageEnds, quantity: string): CharacterReport {
  if (!first?.productId) throw '请扫首件码';
  if (!last?.productId) throw '请扫末件码';
  if (!quantity) throw '请输入包装量';
  if (!isNumber(quantity, { decimals: 0 })) throw '包装量请输入正整数';
  if (Number(quantity) > (row.waitProductionQuantity ?? 0)) throw '包装量不能大于待包装量';
  // The pieces between two different products would be reported as the wrong product.
  if (first.productId !== last.productId) throw '首件码和末件码不是同一产品，请重新扫末件码';
  const { productId, productName, unitName, pageUnitName, finalCodeDate, finalCodeScanDate, finalCode, number, codeMark } = last;
  const { firstCodeDate, firstCodeScanDate, firstCode } = first;
  return {
    manufactureOrderId: row.lineManufactureOrderId,
    procedureAttributeId: row.procedureAttributeId,
    productId,
    productName,
    unitName,
    pageUnitName,
    firstCodeDate,
    firstCodeScanDate,
    firstCode,
    finalCodeDate,
    finalCodeScanDate,
    finalCode,
    number,
    quantity,
    codeMark,
  };
}
