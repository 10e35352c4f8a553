import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { timeUnitName } from '@/vocabulary/manufacturing';
import { madeOf } from '../../kit/procedureFacts';
import { isByHours } from '../../kit/rows';

/** A figure in a row, with its title. */
export type Figure = [title: string, value: string];

const counted = (value: number | string | undefined, unitName?: string): string => `${value || 0}${unitName ?? ''}`;

/** The waiting and the finished quantity. If hours are reported, the hours follow, so that the figures stand two by two. */
export function figuresOf(row: LineProcedureRow): Figure[] {
  const { waitProductionQuantity, productionQuantity, workingHours, reportWorkTime, unitName, timeUnit } = row;
  const quantities: Figure[] = [
    ['待加工量', counted(waitProductionQuantity, unitName)],
    ['已加工量', counted(productionQuantity, unitName)],
  ];
  if (!isByHours(row)) return quantities;
  const hours = timeUnitName(timeUnit);
  return [...quantities, ['额定工时', counted(workingHours, hours)], ['已报工时', counted(reportWorkTime, hours)]];
}

/** The quantities and the hours of a report. */
export function reportedFigures(row: LineProcedureRow): Figure[] {
  const { qualifiedQuantity, defectiveQuantity, scrapQuantity, reportWorkTime, timeUnit } = row;
  const quantities = madeOf(row, [
    ['合格数量', qualifiedQuantity],
    ['不合格数量', defectiveQuantity],
    ['报废数量', scrapQuantity],
  ]);
  return isByHours(row) ? [...quantities, ['已报工时', counted(reportWorkTime, timeUnitName(timeUnit))]] : quantities;
}
