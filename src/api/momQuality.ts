import { group, json, type Page, type PageQuery } from './endpoint';
import type { LineOee, LineProgress, LineQuality, LineQuery, LineTasks } from './records/mom/monitors';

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
  getProduceDrawing: json(),
  selectProductName: json(),
  ProductionLineMonitoring: json<LineQuery, Page<LineProgress> | undefined>(),
  productionLineMonitoringHistory: json<LineQuery, Page<LineProgress> | undefined>(),
  addQualityDiscreteProcessInspection: json(),
  queryQualityDiscreteProcessInspectionItem: json(),
  selectQualityDiscreteProcessInspectionStep: json(),
  selectQualityProcessInspectionStep: json(),
  selectQualityProcessInspectionStepDetails: json(),
  selectQualityTooling: json(),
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
});
