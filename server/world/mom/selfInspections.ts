import type { CheckItem } from '@/api/records/mom/inspections';
import type { QualityRoute, SelfInspection } from '@/api/records/mom/selfInspections';
import { checkItems } from './inspection';
import { isOneByOne, piecesOf, procedures, type StoredProcedure } from './production';

/** What whoever makes a piece has found about it. */

interface StoredInspection extends SelfInspection {
  procedureAttributeId: string;
  picList?: string[];
}

/** Of pieces that are not reported yet. */
export const unfinished: StoredInspection[] = [];

/** Of those that are. */
export const selfInspections: (StoredInspection & { result?: string })[] = [];

// Pieces that go one by one are inspected on one line, and are not on the others.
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

/** They have no ids of their own. Imported pieces have nothing that takes time. */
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

/** Where pieces of a line go that have failed; nobody has said it for the others. */
export const failedGoTo: Record<string, QualityRoute | undefined> = { 一号线: 'UNQUALIFIED_REVIEW', 装配线: 'SCRAP' };
