import { byIndex, byPage, change, group, json, type PageOf, type PageQuery } from './endpoint';
import type { LineOee, LineProgress, LineQuality, LineQuery, LineTasks } from './records/mom/monitors';
import type {
  CheckItem,
  DiscreteInspection,
  InspectedProcedure,
  InspectionRecord,
  UsedTooling,
  NumberedItem,
} from './records/mom/inspections';
import type { FiledProcedure } from './records/mom/procedureReports';
import type {
  Circulation,
  CirculationBody,
  CollectApproval,
  ReasonCode,
  RejectedQuantities,
  Review,
  ReviewApproval,
  ReviewCourse,
  ReviewSheet,
} from './records/mom/reviews';
import type { TeamMember } from './records/mom/rework';
import type { QualityRoute } from './records/mom/selfInspections';
import type {
  ArticleInspection,
  FlowInspection,
  InspectedPieceRecord,
  InspectionWork,
  PatrolInspection,
  PatrolItem,
  PatrolResult,
  ProductInspection,
  ProductRecord,
  ProductWork,
} from './records/mom/processInspections';

type QualityQuery = Omit<LineQuery, 'prodLineName'> & { className?: string };
type TasksQuery = Omit<LineQuery, 'pageIndex'> & PageQuery<'currentPage'>;

type Pages = PageQuery<'pageIndex' | 'pageSize'>;
/** The search conditions for reviews. */
type ReviewQuery = Pages & {
  startTime?: string;
  endTime?: string;
  procedureName?: string;
  procedureProductId?: string;
  procedureProductName?: string;
};
/** Searches for the choices of the form in which pieces are passed on. */
type CirculationQuery = Pages & { circulationState?: string; productId?: string };

/** Asks for records of one production line in a period. */
type LineAsked = Pages & { prodLineId?: string; startDate?: string; endDate?: string };

export const momQuality = group('momQuality', {
  selectApproval: byIndex<{ id?: string }, ReviewSheet | undefined>(),
  getCirculationOrderSn: byIndex<CirculationQuery & { prodLineId?: string; orderSn?: string }, PageOf<{ orderSn?: string }> | undefined>(),
  getCirculationProcedureName: byIndex<
    CirculationQuery & { prodLineId?: string; procedureName?: string },
    PageOf<{ procedureName?: string; procedureNo?: string; procedureAttributeId?: string }> | undefined
  >(),
  getCirculationProdLine: byIndex<
    CirculationQuery & { prodLineName?: string },
    PageOf<{ prodLineName?: string; prodLineId?: string } | null> | undefined
  >(),
  getCirculationStaffName: byPage<{ groupId?: string; procedureAttributeId?: string }, TeamMember[] | undefined>(),
  getHeadTailInspectionPage: byIndex<
    { type?: string; departmentId?: string; productionLineId?: string },
    PageOf<ArticleInspection> | undefined
  >(),
  getHeadTailInspectionProjectPage: json<
    Pick<ArticleInspection, 'prodLineNodeId' | 'productionLineId' | 'productId' | 'procedureName'> & { type?: string },
    CheckItem[] | undefined
  >(),
  inspectionRecordItem: byIndex<{ ids?: string[] }, PageOf<ProductRecord> | ProductRecord[] | undefined>(),
  saveInspectionResultItem: change<PatrolResult>(),
  selectItem: json<Pick<ProductWork, 'productId' | 'prodLineId' | 'lineManufactureOrderId'>, CheckItem[] | undefined>(),
  lineMasterOee: byIndex<LineQuery, PageOf<LineOee> | undefined>(),
  lineMasterOeeHistory: byIndex<LineQuery, PageOf<LineOee> | undefined>(),
  approvalProcess: json<{ id?: string }, ReviewCourse | undefined>(),
  /** Ends a review of bad pieces, however they were found. */
  approvalRejects: change<ReviewApproval>(),
  getProduceDrawing: json<FiledProcedure & { lineNodeId?: string }, { produceDrawingUrl?: string } | undefined>(),
  selectProductName: byIndex<
    { approvalStatus?: string; procedureProductName?: string },
    PageOf<{ procedureProductName?: string; procedureProductId?: string }> | undefined
  >(),
  ProductionLineMonitoring: byIndex<LineQuery, PageOf<LineProgress> | undefined>(),
  productionLineMonitoringHistory: byIndex<LineQuery, PageOf<LineProgress> | undefined>(),
  addQualityDiscreteProcessInspection: change<DiscreteInspection>(),
  queryQualityDiscreteProcessInspectionItem: byIndex<object, PageOf<InspectedPieceRecord> | undefined>(),
  selectQualityDiscreteProcessInspectionStep: json<
    InspectedProcedure & { prodLineNodeId?: string; procedureName?: string },
    CheckItem[] | undefined
  >(),
  selectQualityProcessInspectionStep: json<
    Pick<InspectionWork, 'prodLineNodeId' | 'procedureName' | 'productId' | 'prodLineId'>,
    CheckItem[] | undefined
  >(),
  selectQualityProcessInspectionStepDetails: byIndex<{ id?: string; lineSchedulingId?: string }, PageOf<InspectionRecord> | undefined>(),
  selectQualityTooling: json<{ id?: string }, UsedTooling[] | undefined>(),
  selectReasonCode: byIndex<{ rejectsReason?: string }, PageOf<ReasonCode> | undefined>(),
  getRejectApprovalCirculation: byIndex<ReviewQuery & { circulationState?: string }, PageOf<Circulation> | undefined>(),
  rejectApprovalCirculation: change<CirculationBody>(),
  rejectCollectApproval: change<CollectApproval>(),
  selectRejectsApproval: byIndex<ReviewQuery & { approvalStatus?: string; otherState?: 'YES' | 'NO' }, PageOf<Review> | undefined>(),
  getApprovalRejectsQuantity: json<{ id?: string }, RejectedQuantities | undefined>(),
  scanCode: json<{ collectSn: string }, Review | undefined>(),
  searchScheduledTaskMonitoring: byPage<TasksQuery, LineTasks[] | undefined>(),
  scheduledTaskMonitoringHistory: byPage<TasksQuery, LineTasks[] | undefined>(),
  todayQualityMonitoringByLine: byIndex<QualityQuery, PageOf<LineQuality> | undefined>(),
  todayQualityMonitoringByLineHistory: byIndex<QualityQuery, PageOf<LineQuality> | undefined>(),
  getByProdLineIdAndProcedureId: json<{ prodLineId: string; type: string; procedureId: string }, QualityRoute | undefined>(),
  queryQualityDiscreteProcessInspection: byIndex<LineAsked, PageOf<InspectionWork> | undefined>(),
  queryQualityDiscreteProcessInspectionPiece: byIndex<{ id?: string }, PageOf<InspectionWork> | undefined>(),
  queryQualityFlowProcessInspection: byIndex<
    LineAsked & { inspectState: 'WAIT_INSPECT' | 'ALREADY_REVIEW' },
    PageOf<InspectionWork> | undefined
  >(),
  addQualityFlowProcessInspection: change<FlowInspection>(),
  queryQualityProductInspection: byIndex<LineAsked, PageOf<ProductWork> | undefined>(),
  queryQualityProductInspectionItem: byIndex<{ startDate?: string; endDate?: string }, PageOf<ProductWork> | undefined>(),
  addQualityProductInspection: change<ProductInspection>(),
  queryQualityMutualProcessInspection: byIndex<LineAsked, PageOf<InspectionWork> | undefined>(),
  queryQualityMutualProcessInspectionItem: byIndex<object, PageOf<InspectedPieceRecord> | undefined>(),
  selectQualityMutualProcessInspectionStep: json<
    InspectedProcedure & { prodLineNodeId?: string; procedureName?: string },
    CheckItem[] | undefined
  >(),
  addQualityMutualProcessInspection: change<DiscreteInspection>(),
  getPatrolInspectionPage: byIndex<LineAsked & { inspectState: 'WAIT_INSPECT' | 'ALREADY_REVIEW' }, PageOf<PatrolInspection> | undefined>(),
  getPatrolInspectionItem: json<{ id?: string }, PatrolItem[] | undefined>(),
  addHeadTailInspection: change<ArticleInspection & { type?: string; picList: string[]; items: NumberedItem[] }>(),
  getHeadTailInspectionRecord: json<{ id?: string }, { items?: NumberedItem[]; picList?: (string | null)[] } | undefined>(),
});
