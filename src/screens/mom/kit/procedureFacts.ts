import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { math } from '@/core/unit/money';
import { unit } from '@/core/unit';
import type { Drawing, Fact } from '@/documents/kind';
import { readSortNo } from '@/vocabulary/manufacturing';
import { withUnitName } from '@/vocabulary/quantities';
import { orderCaption } from './caption';
import { lineNameOf, procedureOf, shiftOf, stationOf } from './rows';

/** Where a procedure is done, for what and when. */
export const placeOf = (row: LineProcedureRow): Fact[] => [
  [orderCaption(), row.manufactureSn],
  // An order that is reported with its whole line has neither procedure nor station.
  ...(procedureOf(row) ? [['工序名称', procedureOf(row)] as Fact, ['工位', stationOf(row)] as Fact] : []),
  ['生产线名称', lineNameOf(row)],
  ['班次时间', shiftOf(row)],
];

/** A procedure that waits for its turn, or for its report. */
export const procedureDrawing: Drawing<LineProcedureRow> = {
  caption: ({ productName }) => ({ left: productName || '-' }),
  sum: ({ waitProductionQuantity, unitName }) => `待加工量：${waitProductionQuantity ?? 0}${unitName ?? ''}`,
  facts: (row) => [...placeOf(row), ['已加工量', withUnitName(row.productionQuantity ?? 0, row.unitName)]],
};

/** Which pieces were reported, and of which grade. */
export const piecesOf = ({ sortNo, gradeAttributeList }: LineProcedureRow): Fact[] => [
  ...(sortNo?.length ? [['序列号', sortNo.map((text) => readSortNo(text).serialNo).join('、')] as Fact] : []),
  ...(gradeAttributeList ?? []).map(({ typeName, attributeValue }): Fact => [typeName || '等级', attributeValue]),
];

/** How much was reported of each quality, as far as the report tells them apart. */
export function madeOf(
  { productionQuantity, unitName }: LineProcedureRow,
  qualities: [title: string, quantity?: number][],
): [title: string, quantity: string][] {
  const known = qualities.filter(([, quantity]) => quantity !== undefined);
  const made = known.length ? known : [['已加工量', productionQuantity] as const];
  return made.map(([title, quantity]) => [title, withUnitName(quantity, unitName) ?? '-']);
}

/** The approver's verdict about hours, if there is one. */
export const hoursVerdict = ({ approvalResult, approvalRemark }: Pick<LineProcedureRow, 'approvalResult' | 'approvalRemark'>): Fact[] =>
  approvalResult
    ? [
        ['审批结果', approvalResult === 'Already_Ratify' ? '同意' : '不同意'],
        ['审批意见', approvalRemark],
      ]
    : [];

/** The card of a procedure's report. */
export const reportDrawing: Drawing<LineProcedureRow> = {
  caption: procedureDrawing.caption,
  facts: (row) => [
    ...placeOf(row),
    ...madeOf(row, [
      ['合格品', row.qualifiedQuantity],
      ['不合格品', row.scrapQuantity === undefined ? row.defectiveQuantity : math.add(row.defectiveQuantity, row.scrapQuantity)],
    ]),
    ...piecesOf(row),
    ['报产人', row.staffName],
    ['报产时间', unit.formatDate(row.operateDate, 'YYYY.MM.DD HH:mm')],
  ],
};
