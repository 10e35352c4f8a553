import type { CirculatedPackage, CirculatingPiece } from '@/api/records/mom/loadings';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import { orderCaption } from '@/screens/mom/kit/caption';

/** A piece that waits. `isChosen`: it goes into the next package. */
export interface Piece extends CirculatingPiece {
  isChosen: boolean;
}

/** Ticks a piece, or removes its tick. If two pieces have the same number, only the first one changes. */
export function withTouched(pieces: Piece[], sortNo: CirculatingPiece['sortNo']): Piece[] {
  const place = pieces.findIndex((piece) => piece.sortNo === sortNo);
  return pieces.map((piece, index) => (index === place ? { ...piece, isChosen: !piece.isChosen } : piece));
}

export const timeOf = (time: CirculatingPiece['businessTime']): string => (time ? unit.formatDate(time, 'YYYY.MM.DD HH:mm:ss') : '--');

/** The facts about a package. Many of them come from its first piece. */
export function packageFacts({ startWorkTime, endWorkTime }: LineProcedureRow, entry: CirculatedPackage): Fact[] {
  const pieces = entry.prodAccumulateWaitCirculateDtoList ?? [];
  const [first] = pieces;
  const shift = [startWorkTime, endWorkTime].filter(Boolean).map((time) => unit.formatDate(time, 'YYYY-MM-DD HH:mm'));
  return [
    ['单号', entry.circulateSn],
    ['员工姓名', `${first?.procedureName ?? ''}${first?.staffName ?? ''}`],
    ['设备名称', first?.equipName],
    ['数量', String(pieces.length)],
    ['生产线名称', first?.prodLineName],
    [orderCaption(), first?.manufactureSn],
    ['订单号', first?.orderSn],
    ['班次时间', shift.join('~')],
  ];
}

export interface Circulating {
  row: LineProcedureRow;
  /** The number of the next package. */
  circulateSn: string;
  readWaiting: () => Promise<Piece[]>;
  readPackages: () => Promise<CirculatedPackage[]>;
}
