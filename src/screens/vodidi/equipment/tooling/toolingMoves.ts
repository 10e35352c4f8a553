import type { LoanLine, ToolingIssue, ToolingLoan, ToolingPiece, ToolingReturn } from '@/api/records/equipment/tooling';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { isSamePiece, type PieceChoice, piecesIn } from './tooling';
import { linesOf, type Place } from './toolingPlaces';

/** The values for pieces that leave the stock, or come back. */
export interface MoveValues {
  warehouse?: Place;
  /** The area, and a location in it. */
  areaLocation?: Choice;
  pieces?: Choice;
  /** The pieces that can be issued. */
  offered?: ToolingPiece[];
}

export const wayOf = ({ areaLocation }: MoveValues): Place[] => areaLocation?.value ?? [];

function placeOf(values: MoveValues) {
  const { warehouse } = values;
  const last = wayOf(values).at(-1);
  if (!warehouse?.value) throw '请选择仓库名称';
  if (!last) throw '请选择库区库位';
  return { warehouseId: warehouse.value, warehouseName: warehouse.label, warehouseOutId: last.value, warehouseOutName: last.label };
}

const pieceOf = ({ frockProductId, productName, classId, className, unitName, frockProductNo }: PieceChoice) => ({
  frockProductId: frockProductId ?? '',
  productName: productName ?? '',
  frockProductNo: frockProductNo ?? '',
  classId: classId ?? '',
  className: className ?? '',
  unitName: unitName ?? '',
});

/**
 * The lines of a loan that are still without a piece, if it was planned for products. If all lines have a piece from the start, those
 * whose piece cannot be issued any more come last: they may have been served already.
 */
export function openLines(loan: ToolingLoan, offered: ToolingPiece[] = []): LoanLine[] {
  const lines = linesOf(loan);
  const open = lines.filter(({ frockProductNo }) => !frockProductNo);
  if (open.length) return open;
  const isOffered = (line: LoanLine): boolean => offered.some((piece) => isSamePiece(piece, line));
  return [...lines.filter(isOffered), ...lines.filter((line) => !isOffered(line))];
}

/** The line for each piece: its own, or the next one of its product. */
function linesFor(pieces: PieceChoice[], open: LoanLine[]): LoanLine[] {
  return pieces.map((piece) => {
    const own = open.findIndex((line) => isSamePiece(line, piece));
    const place = own < 0 ? open.findIndex(({ frockProductId }) => isSame(frockProductId, piece.frockProductId)) : own;
    const [line] = place < 0 ? [] : open.splice(place, 1);
    if (!line) throw '出库所选工装错误';
    return line;
  });
}

export function issueOf(loan: ToolingLoan, values: MoveValues): ToolingIssue {
  const place = placeOf(values);
  const pieces = piecesIn(values.pieces);
  if (!pieces.length) throw '请选择出库工装';
  if (pieces.length > (loan.pendingOutNum ?? Infinity)) throw '出库数量不能大于待出库量';
  const lines: { id?: string }[] = loan.dateSource ? linesFor(pieces, openLines(loan, values.offered)) : pieces;
  const names = [place.warehouseName, ...wayOf(values).map(({ label }) => label)].filter(Boolean);
  return {
    id: loan.id,
    ...place,
    warehouseName: [...new Set(names)].join(' '),
    frockBorrowMamagerItemProductEntities: pieces.map((piece, index) => ({ ...pieceOf(piece), sourceFromId: lines[index]?.id })),
  };
}

export function returnOf({ id: itemId }: ToolingLoan, values: MoveValues): ToolingReturn {
  const pieces = piecesIn(values.pieces);
  const place = placeOf(values);
  if (!pieces.length) throw '请选择归还工装';
  return { itemId, ...place, frockBorrowMamagerItemProductEntities: pieces.map((piece) => ({ ...pieceOf(piece), id: piece.id ?? '' })) };
}

/** Returned pieces as single returns, since they were scanned one by one. */
export const singly = (returned: ToolingReturn): { storageFrockBorrowManagerReturns: ToolingReturn[] } => ({
  storageFrockBorrowManagerReturns: returned.frockBorrowMamagerItemProductEntities.map((piece) => ({
    ...returned,
    frockBorrowMamagerItemProductEntities: [piece],
  })),
});
