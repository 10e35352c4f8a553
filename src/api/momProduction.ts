import { group, json, type Page, type PageQuery } from './endpoint';
import type { CirculatedPackage, CirculatingPiece, Circulation, CirculationAsked } from './records/mom/loadings';
import type {
  ComponentNumbers,
  ComponentOption,
  RecordSubmission,
  RecordTemplate,
  StoredField,
  WorkRecord,
  WorkRecordState,
} from './records/mom/workRecords';
import type { ProductionReport } from './records/mom/productionReports';
import type { HourApproval, HourVerdict } from './records/mom/hourApprovals';
import type { CharacterReport, CodeAsked, PackageReport, PackedItem, ScannedPackage, ScannedPiece } from './records/mom/packages';
import type { CheckItem, ContainerContents, ProcedureTooling } from './records/mom/inspections';
import type { LineProcedureRow, LineProcedureSearch } from './records/mom/lineProcedures';
import type {
  DefectDispatch,
  DefectQuery,
  LineDefect,
  LineTeam,
  ProcedureDefect,
  ReworkResult,
  TeamMember,
  TeamProcedure,
  UnfinishedInspection,
} from './records/mom/rework';
import type {
  ImportAsked,
  ImportedComponent,
  NamedProcedure,
  ProcedureReportBody,
  ProductAsked,
  ReportedHours,
  ReportedItem,
  ReportNamed,
} from './records/mom/procedureReports';
import type { InspectedPiece, SavedSelfInspection, SelfInspectionBody } from './records/mom/selfInspections';
import type { Collection, CollectionBody, CollectState } from './records/mom/collections';
import type { Feed, FeedingAsked, FeedingLine, FeedingRecord, FeedingState, PackedMaterial, ScannedFeed } from './records/mom/feeding';
import type { LineDevice } from './records/mom/equipment';
import type { Changeover, SwitchStation } from './records/mom/changeovers';
import type { Handover, HandoverState, LineDispatch, LineFault, LineStart, SceneCall, ScheduledItem } from './records/mom/lineShifts';
import type { OrderSort, ScheduledProduct, SortedOrder } from './records/mom/lineSorting';
import type {
  AcceptanceBody,
  AcceptanceTest,
  Delivery,
  DeliveryInspection,
  DeliveryReview,
  DeliverySheet,
  DeliveryState,
  SavedDelivery,
} from './records/mom/deliveries';

type Pages = PageQuery<'pageIndex' | 'pageSize'>;
type HoursAsked = { departmentId?: string; prodLineId?: string };
type ReportsAsked = Pages & LineProcedureSearch & { characterCodeState?: 'YES' | 'NO'; assemblyState?: 'YES'; prodTipEnum?: string };

/** The look-ups of a form in which defective pieces are collected. */
type CollectAsked = Pages & { collectState?: CollectState; productName?: string; groupName?: string; sortNo?: string };

/** What lists of lines and their shifts can be narrowed down to. */
type OfLine = Pages & Pick<LineProcedureSearch, 'departmentId' | 'prodLineId'>;

export const momProduction = group('momProduction', {
  add: json<Partial<SceneCall> & { attrSceneCallId?: string }, void>(),
  getAlreadyPackageCirculation: json<CirculationAsked, Page<CirculatedPackage> | undefined>(),
  selectAlreadyReportItem: json<ReportNamed, ReportedItem[] | undefined>(),
  alreadySwitchList: json<OfLine, Page<Changeover> | undefined>(),
  getAlreadyTipRecord: json<ReportsAsked, Page<LineProcedureRow> | undefined>(),
  getAppProdLineSchedulingNew: json<
    Pages & { prodLineId?: string; jobDate?: string; manufactureSn?: string },
    Page<{ manufactureSn?: string | null; manufactureId?: string }> | undefined
  >(),
  getAppProdLineSchedulingByZl: json<{ manufactureSn?: string | null }, { orderSn?: string | null }[] | undefined>(),
  getAttrSceneCallPage: json<Pages & { callTypeName: string }, Page<{ id?: string; callTypeName?: string | null }> | undefined>(),
  queryListByProdProcessHourApproval: json<Pages & HoursAsked & { approvelState?: string }, Page<HourApproval> | undefined>(),
  getCharacterPageReportItemByCharacter: json<{ id?: string }, PackedItem[] | null | undefined>(),
  getCirculateSortNo: json<
    ProductAsked & Pick<LineProcedureRow, 'goodsId' | 'manufactureOrderId' | 'procedureAttributeId' | 'firstProcedure'>,
    { sortNoList?: string[] | null; circulateSn?: string | null } | undefined
  >(),
  selectCollectGroupName: json<CollectAsked & { productId?: string }, Page<{ groupId?: string; groupName?: string | null }> | undefined>(),
  selectCollectProcedureName: json<
    CollectAsked & { groupId?: string; productId?: string; procedureName?: string },
    Page<TeamProcedure> | undefined
  >(),
  selectCollectProductName: json<
    CollectAsked,
    Page<Pick<Collection, 'productId' | 'productName' | 'baseUnitName' | 'unitType'>> | undefined
  >(),
  selectCollectSortNo: json<
    CollectAsked & { productId?: string; procedureName?: string | null; groupId?: string },
    Page<{ sortNo?: string | null }> | undefined
  >(),
  selectCollectStaff: json<{ groupId?: string; collectState?: CollectState }, TeamMember[] | undefined>(),
  saveCompleteDeliveryInspection: json<SavedDelivery, void>(),
  selectCompleteDeliveryInspection: json<{ id?: string }, DeliverySheet | null | undefined>(),
  getComponentNumber: json<PageQuery & Pick<WorkRecord, 'id' | 'prodLineId' | 'productId'>, ComponentOption[] | undefined>(),
  getComponentMaterialProduct: json<
    Pick<WorkRecord, 'sortNo' | 'procedureAttributeId'> & { manufactureOrderId?: string; materialProductId?: string },
    ComponentNumbers | undefined
  >(),
  confirm: json<{ id?: string; lineSchedulingId?: string; handoverEnum: 'APPROVED' }, void>(),
  defectiveDeal: json<ReworkResult, void>(),
  defectiveDealSelect: json<DefectQuery, CheckItem[] | undefined>(),
  defectiveSelectByGroupName: json<
    Pages & { groupName?: string; status?: string },
    Page<{ groupName?: string | null; groupId?: string }> | undefined
  >(),
  differentProductSortList: json<OfLine & { switchStatus: 'PRODUCTION' }, Page<SwitchStation> | undefined>(),
  getEquiInfoList: json<Pages & { lineMasterIdList: unknown[]; equiName?: string }, Page<LineDevice> | undefined>(),
  selectEqui: json<Pages & { spotCheckEnum: string; equiName?: string }, Page<LineDevice> | undefined>(),
  feedingByManual: json<Feed | ScannedFeed, void>(),
  getFeedingManagementOrderPage: json<FeedingAsked, FeedingRecord | undefined>(),
  getFeedingManagementRecordPage: json<FeedingAsked, FeedingRecord | undefined>(),
  getcharacterCharacterPageReport: json<ReportsAsked, Page<LineProcedureRow> | undefined>(),
  getreportCharacterPageReport: json<ReportsAsked, Page<LineProcedureRow> | undefined>(),
  handover: json<{ id?: string; otherInfo: string }, void>(),
  removeHandover: json<{ id?: string; lineSchedulingId?: string; handoverEnum: 'EXPIRED' }, void>(),
  getImportMachiningSort: json<
    Pages & ImportAsked,
    (Page<{ id?: string; sortNo?: string | null }> & { circulateSn?: string | null }) | undefined
  >(),
  selectImportModelName: json<{ manufactureOrderId: string }, { modelName?: string | null } | undefined>(),
  inspectSubmit: json<DeliveryInspection, void>(),
  queryLineProcedureDetailByOrder: json<
    LineProcedureSearch & { lineNodeId?: string; manufactureOrderId?: string },
    LineProcedureRow | undefined
  >(),
  list: json<
    PageQuery & { lineName?: string; departmentId?: string },
    Page<{ id?: string | number; lineName?: string | null }> | undefined
  >(),
  getMaterialByBarcodeCode: json<{ barcodeNum: string }, PackedMaterial | undefined>(),
  selectBatchNo: json<Pages & ProductAsked, Page<{ batchNo?: string | null }> | undefined>(),
  oneToManyLineProductBranchSort: json<OrderSort, void>(),
  getOneToManyLineProductSortItem: json<
    { prodLineSchedulingProductId?: string; lineSchedulingId?: string },
    { branchList?: { orderList?: SortedOrder[] | null }[] | null } | undefined
  >(),
  oneToManyLineProductSortPageList: json<OfLine, Page<ScheduledProduct> | undefined>(),
  getOutMomPlanQuantity: json<{ manufacturingSn?: string | null }, Record<string, number | null> | undefined>(),
  packageCirculation: json<Circulation, void>(),
  approveProcessHours: json<HourVerdict, void>(),
  queryListProc: json<Pages & HoursAsked & { approveState?: 'WAIT_APPROVAL' | 'APPROVED' }, Page<HourApproval> | undefined>(),
  selectProcedureDefective: json<
    Pages & { status?: string; groupId?: string; startDate?: string; endDate?: string },
    Page<ProcedureDefect> | undefined
  >(),
  procedureDefectiveDispatch: json<DefectDispatch, void>(),
  selectProcedureReportTooling: json<
    { prodLineId?: string; productId?: string; processId?: string; type: 'PROCESS' },
    ProcedureTooling[] | undefined
  >(),
  getProcedureTipRecord: json<ReportsAsked, Page<LineProcedureRow> | undefined>(),
  getProdContainerMonitor: json<
    { collectSn: string; procedureAttributeId?: string; manufactureOrderId?: string | null },
    ContainerContents | undefined
  >(),
  selectProdImportMaterial: json<NamedProcedure & { productSortNo: string }, ImportedComponent[] | undefined>(),
  getProdSceneCallPage: json<Pages, Page<SceneCall> | undefined>(),
  saveProdSelfInspectionItem: json<UnfinishedInspection, void>(),
  selectProdSelfInspectionItem: json<{ id?: string }, UnfinishedInspection | undefined>(),
  selectLineDefective: json<Pages & { status?: string; departmentId?: string; prodLineId?: string }, Page<LineDefect> | undefined>(),
  lineDefectiveDeal: json<Pick<ReworkResult, 'id' | 'rejectsEnum' | 'defectiveReworkQuantity'>, void>(),
  getProductList: json<{ prodLineId?: string; manufactureSn?: string | null; orderSn?: string | null }, ScheduledItem[] | undefined>(),
  selectProductName: json<CollectAsked, Page<Pick<Collection, 'productId' | 'productName'>> | undefined>(),
  saveRejectsCollect: json<CollectionBody, void>(),
  updateRejectsCollect: json<CollectionBody, void>(),
  remember: json<Pick<WorkRecord, 'reportName' | 'reportId'>, RecordTemplate | undefined>(),
  reportProcedure: json<ProcedureReportBody, void>(),
  reportSelfInspectionProcedure: json<SelfInspectionBody, void>(),
  saveSelfInspectionProcedure: json<SelfInspectionBody, void>(),
  reportWorkHour: json<ProcedureReportBody, void>(),
  review: json<{ id?: string }, void>(),
  rejectRecord: json<{ id?: string }, void>(),
  reviewSubmit: json<DeliveryReview, void>(),
  getSameDayGroupIdAdnScheduingId: json<
    { prodLineSchedulingId?: string; prodLineId?: string; orderDate?: string },
    LineTeam[] | undefined
  >(),
  getSameDayProdLineLineschedulingId: json<
    { prodLineSchedulingId?: string },
    { prodLineId?: string; prodLineName?: string | null }[] | undefined
  >(),
  sameProductSortPageList: json<OfLine, Page<ScheduledProduct> | undefined>(),
  sameProductSortDepartmentPull: json<
    Pages & { departmentName?: string },
    Page<{ departmentName?: string | null; departmentId?: string }> | undefined
  >(),
  sameProductSortProductionList: json<
    { lineSchedulingProductId?: string; lineSchedulingId?: string; viewFlag: boolean },
    { orderList?: SortedOrder[] | null } | undefined
  >(),
  scanCharacterPageCode: json<CodeAsked & { firstCodeState: boolean }, ScannedPiece | null | undefined>(),
  scanCharacterPageReport: json<CharacterReport, void>(),
  scanCodeAccumulate: json<ProcedureReportBody, void>(),
  scanPageCode: json<CodeAsked, ScannedPackage | null | undefined>(),
  scanPageReport: json<PackageReport, void>(),
  selectSelfInspectionList: json<InspectedPiece, SavedSelfInspection | undefined>(),
  submit: json<RecordSubmission, void>(),
  subMitProdTipRecord: json<ProductionReport, void>(),
  switchProduct: json<{ switchId?: string; initDate?: string | null }, void>(),
  toView: json<{ id?: string }, StoredField[] | undefined>(),
  workRecordPage: json<Pages & { taskStatus: WorkRecordState; reportName?: string }, Page<WorkRecord> | undefined>(),
  getWaitPackageCirculation: json<CirculationAsked, Page<CirculatingPiece> | undefined>(),
  selectWorkHourAlreadyReportItem: json<{ procedureAttributeId?: string; manufactureOrderId?: string | null }, ReportedHours | undefined>(),
  getFeedingManagementPage: json<
    Pages & { feedingState?: FeedingState; departmentId?: string; prodLineId?: string },
    Page<FeedingLine> | undefined
  >(),
  startFeedingManagement: json<{ id?: string }, void>(),
  closeFeedingManagement: json<{ id?: string }, void>(),
  selectRejectsCollect: json<
    Pages & { collectState?: CollectState; productId?: string; startTime?: string; endTime?: string },
    Page<Collection> | undefined
  >(),
  cancelRejectsCollect: json<{ id?: string }, void>(),
  removeRejectsCollect: json<{ id?: string }, void>(),
  getHandoverPage: json<OfLine & { handoverEnum: HandoverState }, Page<Handover> | undefined>(),
  getProdLineStartPage: json<OfLine & { startStatus: '0' | '1' }, Page<LineStart> | undefined>(),
  startProdLine: json<{ id?: string }, void>(),
  stopProdLine: json<{ id?: string }, void>(),
  getProdLineFaultPage: json<OfLine & { faultType?: string }, Page<LineFault> | undefined>(),
  getProdLineDispatchPage: json<OfLine, Page<LineDispatch> | undefined>(),
  dispatchProdLine: json<{ prodLineSchedulingId?: string; prodLineId?: string; groupId?: string; lineSchedulingId?: string }, void>(),
  completeDeliveryInspectionPage: json<
    Pages & { completeInspectionState: DeliveryState; productName?: string; procedureName?: string },
    Page<Delivery> | undefined
  >(),
  getCompleteDeliveryInspectionItem: json<{ id?: string }, Delivery | undefined>(),
  acceptanceTestPage: json<
    Pages & { acceptanceTestState: 'WAIT_INSPECT' | 'ALREADY_REVIEW'; productName?: string; sortNo?: string },
    Page<AcceptanceTest> | undefined
  >(),
  getAcceptanceTestItem: json<{ id?: string }, AcceptanceTest | undefined>(),
  acceptanceTestSubmit: json<AcceptanceBody, void>(),
});
