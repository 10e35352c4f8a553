import { group, json, type Page, type PageQuery } from './endpoint';
import type { LineOee, LineProgress, LineQuality, LineQuery, LineTasks } from './records/mom/monitors';
import type { CheckItem, DiscreteInspection, InspectedProcedure, InspectionRecord, UsedTooling } from './records/mom/inspections';
import type { FiledProcedure } from './records/mom/procedureReports';
import type { QualityRoute } from './records/mom/selfInspections';

type QualityQuery = Omit<LineQuery, 'prodLineName'> & { className?: string };
type TasksQuery = Omit<LineQuery, 'pageIndex'> & PageQuery<'currentPage'>;

export const momQuality = group('momQuality', {
  selectApproval: json(),
  getCirculationOrderSn: json(),
  getCirculationProcedureName: json(),
  getCirculationProdLine: json(),
  getCirculationStaffName: json(),
  getHeadTailInspectionPage: json(),
  getHeadTailInspectionProjectPage: json(),
  inspectionRecordItem: json(),
  saveInspectionResultItem: json(),
  selectItem: json(),
  lineMasterOee: json<LineQuery, Page<LineOee> | undefined>(),
  lineMasterOeeHistory: json<LineQuery, Page<LineOee> | undefined>(),
  approvalProcess: json(),
  getProduceDrawing: json<FiledProcedure & { lineNodeId?: string }, { produceDrawingUrl?: string | null } | undefined>(),
  selectProductName: json(),
  ProductionLineMonitoring: json<LineQuery, Page<LineProgress> | undefined>(),
  productionLineMonitoringHistory: json<LineQuery, Page<LineProgress> | undefined>(),
  addQualityDiscreteProcessInspection: json<DiscreteInspection, void>(),
  queryQualityDiscreteProcessInspectionItem: json(),
  selectQualityDiscreteProcessInspectionStep: json<
    InspectedProcedure & { prodLineNodeId?: string; procedureName?: string },
    CheckItem[] | undefined
  >(),
  selectQualityProcessInspectionStep: json(),
  selectQualityProcessInspectionStepDetails: json<
    PageQuery<'pageIndex' | 'pageSize'> & { id?: string; lineSchedulingId?: string },
    Page<InspectionRecord> | undefined
  >(),
  selectQualityTooling: json<{ id?: string }, UsedTooling[] | undefined>(),
  selectReasonCode: json(),
  getRejectApprovalCirculation: json(),
  rejectApprovalCirculation: json(),
  rejectCollectApproval: json(),
  selectRejectsApproval: json(),
  getApprovalRejectsQuantity: json(),
  scanCode: json(),
  searchScheduledTaskMonitoring: json<TasksQuery, LineTasks[] | undefined>(),
  scheduledTaskMonitoringHistory: json<TasksQuery, LineTasks[] | undefined>(),
  todayQualityMonitoringByLine: json<QualityQuery, Page<LineQuality> | undefined>(),
  todayQualityMonitoringByLineHistory: json<QualityQuery, Page<LineQuality> | undefined>(),
  getByProdLineIdAndProcedureId: json<{ prodLineId: string; type: string; procedureId: string }, QualityRoute | null | undefined>(),
});
