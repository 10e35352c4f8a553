/*
 * Handles the inspections that workers make of their own pieces, from a saved draft to the final
 * report. Drafts lie in unfinished and reported inspections in selfInspections, and both are found
 * by the procedure and the first sort number. Reporting books the pieces, sends a failed one to a
 * review where its line demands it, and then moves the inspection from the first list to the
 * second.
 */
import type { CheckItem, NumberedItem } from '@/api/records/mom/inspections';
import type { SelfInspectionBody } from '@/api/records/mom/selfInspections';
import { findProcedure, procedures, report, type StoredProcedure } from '../../world/mom/production';
import { putToReview } from '../../world/mom/review';
import { failedGoTo, isOf, ownItems, selfInspections, unfinished } from '../../world/mom/selfInspections';
import { type Handlers, refuse } from '../handler';

/** The data of an inspection that the server stores. */
const kept = ({ procedureAttributeId = '', modelName, sortNo, picList, ...found }: SelfInspectionBody) => ({
  procedureAttributeId,
  modelName,
  sortNo,
  picList,
  prodSelfInspectionDataDtoList: found.prodSelfInspectionDataDtoList,
  procedureReportToolingDtoList: found.procedureReportToolingDtoList,
});

function forget({ procedureAttributeId, sortNo }: SelfInspectionBody): void {
  // Only the first sort number identifies the draft, and an empty text takes its place if there is
  // none.
  const place = unfinished.findIndex(isOf(procedureAttributeId, sortNo?.[0] ?? ''));
  // The check is needed because findIndex gives -1 when there is no draft, and splice(-1, 1) would
  // remove the last draft of another piece.
  if (place >= 0) unfinished.splice(place, 1);
}

/** An item's readings as separate entries, as reviews need them. */
const readingsOf = ({ inspectResult, isColorStyle, ...item }: NumberedItem, place: number): CheckItem[] => {
  // Collects up to five measured values, each paired with its own mark for a failure. Empty values
  // are skipped, so an item with values 1 and 3 gives two readings.
  const numbers = ([1, 2, 3, 4, 5] as const).flatMap((nth) =>
    item[`inspectResult${nth}`] ? [[item[`inspectResult${nth}`], item[`isColorStyle${nth}`]] as const] : [],
  );
  // An item that is not measured fails if it is marked, or if its text begins with 不合格.
  const isBad = isColorStyle || inspectResult?.startsWith('不合格');
  const readings = item.inspectIndicatorType === 'QUANTITATIVE' ? numbers : [[inspectResult, isBad] as const];
  // The id joins the place of the item with that of the reading, both from 0. The second reading
  // of the first item is "0-1", also when it was value 3 on the form, as skipped values are not
  // counted.
  return readings.map(([inspectionValue, isFailed], index) => ({
    ...item,
    id: `${place}-${index}`,
    inspectionValue,
    selfResult: isFailed ? 'UN_QUALIFIED' : 'QUALIFIED',
  }));
};

/** Sends a failed piece to a review if this is the rule for its line. */
function reviewFailed(procedure: StoredProcedure, inspection: SelfInspectionBody, userName: string): void {
  const { inspectionResult, sortNo, prodSelfInspectionDataDtoList: items, picList } = inspection;
  // The rule depends on the name of the production line. A line without an entry in failedGoTo
  // never leads to a review from here.
  if (inspectionResult !== 'UN_QUALIFIED' || failedGoTo[procedure.productionLineName ?? ''] !== 'UNQUALIFIED_REVIEW') return;
  putToReview({
    inspectionTypeEnum: 'DISPERSED_INSPECTION',
    procedure,
    userName,
    staffIds: inspection.replaceStaffIds,
    sortNoList: sortNo ?? [],
    items: (items ?? []).flatMap(readingsOf),
    pictures: picList ?? [],
  });
}

/** Inspections by the people who made the pieces. */
export const momSelfInspections = {
  momCommon: {
    getProcedureSelfInspectionList: ({ procedureAttributeId }) => ownItems(findProcedure(procedureAttributeId)),
    checkSelfInspectionList: ({ procedureAttributeId, sortNo }) => unfinished.some(isOf(procedureAttributeId, sortNo)),
  },
  momProduction: {
    // The model name is a fixed one and is given only if a procedure of the order has the type
    // ZADUR_IMPORT. Otherwise the answer is undefined.
    selectImportModelName: ({ manufactureOrderId }) => {
      const isImported = procedures.some((each) => each.lineManufactureOrderId === manufactureOrderId && each.orderType === 'ZADUR_IMPORT');
      return isImported ? { modelName: 'ZD-320' } : undefined;
    },
    selectSelfInspectionList: ({ procedureAttributeId, sortNo }) => {
      const { picList, ...saved } = unfinished.find(isOf(procedureAttributeId, sortNo)) ?? {};
      // The test for the key tells a found draft from the empty fallback object. It works even for
      // a draft without a number, because kept always sets the key sortNo, if only to undefined.
      return { getProcedureSelfInspectionDto: 'sortNo' in saved ? saved : undefined, picList };
    },
    saveSelfInspectionProcedure: (inspection) => {
      // The old draft must go before the new one is added, otherwise the same piece would have two
      // and the older would be found first.
      forget(inspection);
      unfinished.push(kept(inspection));
    },
    reportSelfInspectionProcedure: (inspection, userName) => {
      const procedure = findProcedure(inspection.procedureAttributeId);
      if (!inspection.prodSelfInspectionDataDtoList?.length) refuse('请先填写自检结果');
      const isDone = selfInspections.some(isOf(inspection.procedureAttributeId, inspection.sortNo?.[0] ?? ''));
      // Repeated reports are refused only for numbered pieces. Without sort numbers, the same
      // procedure can be reported several times.
      if (inspection.sortNo?.length && isDone) refuse('该序列号已报产');
      // The report comes first, so if it throws, no review is made, the draft stays and the
      // inspection is not listed as done.
      report(procedure, inspection, userName);
      reviewFailed(procedure, inspection, userName);
      forget(inspection);
      // Only the stored part of the inspection is kept, with the result added, and this entry is
      // what blocks a second report of the same number.
      selfInspections.push({ ...kept(inspection), result: inspection.inspectionResult });
    },
  },
  momQuality: {
    // A piece that an inspector has refused is always reviewed.
    getByProdLineIdAndProcedureId: ({ procedureId, type }) =>
      type === 'PROCESS_INSPECTION' ? 'UNQUALIFIED_REVIEW' : failedGoTo[findProcedure(procedureId).productionLineName ?? ''],
  },
} satisfies Handlers;
