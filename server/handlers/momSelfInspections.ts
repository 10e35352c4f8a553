import type { SelfInspectionBody } from '@/api/records/mom/selfInspections';
import { findProcedure, procedures, report } from '../world/momProduction';
import { failedGoTo, isOf, ownItems, selfInspections, unfinished } from '../world/momSelfInspections';
import { type Handlers, refuse } from './handler';

/** What is kept of an inspection. */
const kept = ({ procedureAttributeId = '', modelName, sortNo, picList, ...found }: SelfInspectionBody) => ({
  ...{ procedureAttributeId, modelName, sortNo, picList },
  ...{
    prodSelfInspectionDataDtoList: found.prodSelfInspectionDataDtoList,
    procedureReportToolingDtoList: found.procedureReportToolingDtoList,
  },
});

function forget({ procedureAttributeId, sortNo }: SelfInspectionBody): void {
  const place = unfinished.findIndex(isOf(procedureAttributeId, sortNo?.[0] ?? ''));
  if (place >= 0) unfinished.splice(place, 1);
}

/** Pieces are inspected by whoever makes them. */
export const momSelfInspections = {
  momCommon: {
    getProcedureSelfInspectionList: ({ procedureAttributeId }) => ownItems(findProcedure(procedureAttributeId)),
    checkSelfInspectionList: ({ procedureAttributeId, sortNo }) => unfinished.some(isOf(procedureAttributeId, sortNo)),
  },
  momProduction: {
    selectImportModelName: ({ manufactureOrderId }) => {
      const isImported = procedures.some((each) => each.lineManufactureOrderId === manufactureOrderId && each.orderType === 'ZADUR_IMPORT');
      return isImported ? { modelName: 'ZD-320' } : undefined;
    },
    selectSelfInspectionList: ({ procedureAttributeId, sortNo }) => {
      const { picList, ...saved } = unfinished.find(isOf(procedureAttributeId, sortNo)) ?? {};
      return { getProcedureSelfInspectionDto: 'sortNo' in saved ? saved : undefined, picList };
    },
    saveSelfInspectionProcedure: (inspection) => {
      forget(inspection);
      unfinished.push(kept(inspection));
    },
    reportSelfInspectionProcedure: (inspection, userName) => {
      const procedure = findProcedure(inspection.procedureAttributeId);
      if (!inspection.prodSelfInspectionDataDtoList?.length) refuse('请先填写自检结果');
      const isDone = selfInspections.some(isOf(inspection.procedureAttributeId, inspection.sortNo?.[0] ?? ''));
      if (inspection.sortNo?.length && isDone) refuse('该序列号已报产');
      report(procedure, inspection, userName);
      forget(inspection);
      selfInspections.push({ ...kept(inspection), result: inspection.inspectionResult });
    },
  },
  momQuality: {
    getByProdLineIdAndProcedureId: ({ procedureId }) => failedGoTo[findProcedure(procedureId).productionLineName ?? ''],
  },
} satisfies Handlers;
