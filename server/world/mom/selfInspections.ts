import type { CheckItem } from '@/api/records/mom/inspections';
import type { QualityRoute, SelfInspection } from '@/api/records/mom/selfInspections';
import { checkItems } from './inspection';
import { isOneByOne, piecesOf, procedures, type StoredProcedure } from './production';

/** Inspections by the people who make the pieces. */

interface StoredInspection extends SelfInspection {
  procedureAttributeId: string;
  picList?: string[];
}

/** Inspections of pieces that are not reported yet. */
export const unfinished: StoredInspection[] = [];

/** Inspections of reported pieces. */
export const selfInspections: (StoredInspection & { result?: string })[] = [];

// Pieces that are reported one by one are only inspected on one line.
const oneByOne = procedures.find((procedure) => isOneByOne(procedure) && procedure.reportedBy === 'procedure')!;
procedures.push({
  ...oneByOne,
  id: '168011',
  lineManufactureOrderId: '16801',
  procedureAttributeId: '168011',
  manufactureOrderId: 'Z16801',
  selfInspectionFlag: true,
  waitProductionQuantity: 6,
  productionQuantity: 0,
  planQuantity: 6,
  sortNo: piecesOf(oneByOne.productId, 6, 'B1209'),
});

/** The items for a procedure, without ids. Imported pieces have no items for durations. */
export const ownItems = (procedure: StoredProcedure): CheckItem[] =>
  procedure.selfInspectionFlag
    ? checkItems(procedure.procedureAttributeId, procedure.orderType === 'ZADUR_IMPORT' ? 'short' : 'all', 'upTo').map(
        ({ id: _id, ...item }) => item,
      )
    : [];

export const isOf =
  (procedureAttributeId: unknown, sortNo: string) =>
  (inspection: StoredInspection): boolean =>
    inspection.procedureAttributeId === String(procedureAttributeId) && (inspection.sortNo?.[0] ?? '') === sortNo;

/** The further way of failed pieces, by line. For other lines, it is undefined. */
export const failedGoTo: Record<string, QualityRoute | undefined> = { 一号线: 'UNQUALIFIED_REVIEW', 装配线: 'SCRAP' };
