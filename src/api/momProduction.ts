import type { WrittenDate } from '@/core/unit/dates';
import { byIndex, byPage, change, group, type Id, json, type PageOf, type PageQuery } from './endpoint';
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

/** Searches for the choices of the form in which defective pieces are collected. */
type CollectAsked = Pages & { collectState?: CollectState; productName?: string; groupName?: string; sortNo?: string };

/** The department or production line to which a list is limited. */
type OfLine = Pages & Pick<LineProcedureSearch, 'departmentId' | 'prodLineId'>;

export const momProduction = group('momProduction', {
  add: change<Partial<SceneCall> & { attrSceneCallId?: string }>(),
  getAlreadyPackageCirculation: byIndex<CirculationAsked, PageOf<CirculatedPackage> | undefined>(),
  selectAlreadyReportItem: json<ReportNamed, ReportedItem[] | undefined>(),
  alreadySwitchList: byIndex<OfLine, PageOf<Changeover> | undefined>(),
  getAlreadyTipRecord: byIndex<ReportsAsked, PageOf<LineProcedureRow> | undefined>(),
  getAppProdLineSchedulingNew: byIndex<
    { prodLineId?: string; jobDate?: string; manufactureSn?: string },
    PageOf<{ manufactureSn?: string; manufactureId?: string }> | undefined
  >(),
  getAppProdLineSchedulingByZl: byPage<{ manufactureSn?: string }, { orderSn?: string }[] | undefined>(),
  getAttrSceneCallPage: byIndex<{ callTypeName: string }, PageOf<{ id?: string; callTypeName?: string }> | undefined>(),
  queryListByProdProcessHourApproval: byIndex<HoursAsked & { approvelState?: string }, PageOf<HourApproval> | undefined>(),
  getCharacterPageReportItemByCharacter: json<{ id?: string }, PackedItem[] | undefined>(),
  getCirculateSortNo: json<
    ProductAsked & Pick<LineProcedureRow, 'goodsId' | 'manufactureOrderId' | 'procedureAttributeId' | 'firstProcedure'>,
    { sortNoList?: string[]; circulateSn?: string } | undefined
  >(),
  selectCollectGroupName: byIndex<CollectAsked & { productId?: string }, PageOf<{ groupId?: string; groupName?: string }> | undefined>(),
  selectCollectProcedureName: byIndex<
    CollectAsked & { groupId?: string; productId?: string; procedureName?: string },
    PageOf<TeamProcedure> | undefined
  >(),
  selectCollectProductName: byIndex<
    CollectAsked,
    PageOf<Pick<Collection, 'productId' | 'productName' | 'baseUnitName' | 'unitType'>> | undefined
  >(),
  selectCollectSortNo: byIndex<
    CollectAsked & { productId?: string; procedureName?: string; groupId?: string },
    PageOf<{ sortNo?: string }> | undefined
  >(),
  selectCollectStaff: byIndex<{ groupId?: string; collectState?: CollectState }, TeamMember[] | undefined>(),
  saveCompleteDeliveryInspection: change<SavedDelivery>(),
  selectCompleteDeliveryInspection: json<{ id?: string }, DeliverySheet | undefined>(),
  getComponentNumber: byPage<Pick<WorkRecord, 'id' | 'prodLineId' | 'productId'>, ComponentOption[] | undefined>(),
  getComponentMaterialProduct: json<
    Pick<WorkRecord, 'sortNo' | 'procedureAttributeId'> & { manufactureOrderId?: string; materialProductId?: string },
    ComponentNumbers | undefined
  >(),
  confirm: change<{ id?: string; lineSchedulingId?: string; handoverEnum: 'APPROVED' }>(),
  defectiveDeal: change<ReworkResult>(),
  defectiveDealSelect: json<DefectQuery, CheckItem[] | undefined>(),
  defectiveSelectByGroupName: byIndex<
    { groupName?: string; status?: string },
    PageOf<{ groupName?: string; groupId?: string }> | undefined
  >(),
  differentProductSortList: byIndex<OfLine & { switchStatus: 'PRODUCTION' }, PageOf<SwitchStation> | undefined>(),
  getEquiInfoList: byIndex<{ lineMasterIdList: unknown[]; equiName?: string }, PageOf<LineDevice> | undefined>(),
  selectEqui: byIndex<{ spotCheckEnum: string; equiName?: string }, PageOf<LineDevice> | undefined>(),
  feedingByManual: change<Feed | ScannedFeed>(),
  getFeedingManagementOrderPage: json<FeedingAsked, FeedingRecord | undefined>(),
  getFeedingManagementRecordPage: json<FeedingAsked, FeedingRecord | undefined>(),
  getcharacterCharacterPageReport: byIndex<ReportsAsked, PageOf<LineProcedureRow> | undefined>(),
  getreportCharacterPageReport: byIndex<ReportsAsked, PageOf<LineProcedureRow> | undefined>(),
  handover: change<{ id?: string; otherInfo: string }>(),
  removeHandover: change<{ id?: string; lineSchedulingId?: string; handoverEnum: 'EXPIRED' }>(),
  getImportMachiningSort: byIndex<ImportAsked, (PageOf<{ id?: string; sortNo?: string }> & { circulateSn?: string }) | undefined>(),
  selectImportModelName: json<{ manufactureOrderId: string }, { modelName?: string } | undefined>(),
  inspectSubmit: change<DeliveryInspection>(),
  queryLineProcedureDetailByOrder: json<
    LineProcedureSearch & { lineNodeId?: string; manufactureOrderId?: string },
    LineProcedureRow | undefined
  >(),
  list: byIndex<{ lineName?: string; departmentId?: string }, PageOf<{ id?: Id; lineName?: string }> | undefined>(),
  getMaterialByBarcodeCode: json<{ barcodeNum: string }, PackedMaterial | undefined>(),
  selectBatchNo: byIndex<ProductAsked, PageOf<{ batchNo?: string }> | undefined>(),
  oneToManyLineProductBranchSort: change<OrderSort>(),
  getOneToManyLineProductSortItem: json<
    { prodLineSchedulingProductId?: string; lineSchedulingId?: string },
    { branchList?: { orderList?: SortedOrder[] }[] } | undefined
  >(),
  oneToManyLineProductSortPageList: byIndex<OfLine, PageOf<ScheduledProduct> | undefined>(),
  getOutMomPlanQuantity: json<{ manufacturingSn?: string }, Record<string, number> | undefined>(),
  packageCirculation: change<Circulation>(),
  approveProcessHours: change<HourVerdict>(),
  queryListProc: byIndex<HoursAsked & { approveState?: 'WAIT_APPROVAL' | 'APPROVED' }, PageOf<HourApproval> | undefined>(),
  selectProcedureDefective: byIndex<
    { status?: string; groupId?: string; startDate?: string; endDate?: string },
    PageOf<ProcedureDefect> | undefined
  >(),
  procedureDefectiveDispatch: change<DefectDispatch>(),
  selectProcedureReportTooling: json<
    { prodLineId?: string; productId?: string; processId?: string; type: 'PROCESS' },
    ProcedureTooling[] | undefined
  >(),
  getProcedureTipRecord: byIndex<ReportsAsked, PageOf<LineProcedureRow> | undefined>(),
  getProdContainerMonitor: json<
    { collectSn: string; procedureAttributeId?: string; manufactureOrderId?: string },
    ContainerContents | undefined
  >(),
  selectProdImportMaterial: json<NamedProcedure & { productSortNo: string }, ImportedComponent[] | undefined>(),
  getProdSceneCallPage: byIndex<object, PageOf<SceneCall> | undefined>(),
  saveProdSelfInspectionItem: change<UnfinishedInspection>(),
  selectProdSelfInspectionItem: json<{ id?: string }, UnfinishedInspection | undefined>(),
  selectLineDefective: byIndex<{ status?: string; departmentId?: string; prodLineId?: string }, PageOf<LineDefect> | undefined>(),
  lineDefectiveDeal: change<Pick<ReworkResult, 'id' | 'rejectsEnum' | 'defectiveReworkQuantity'>>(),
  getProductList: byPage<{ prodLineId?: string; manufactureSn?: string; orderSn?: string }, ScheduledItem[] | undefined>(),
  selectProductName: byIndex<CollectAsked, PageOf<Pick<Collection, 'productId' | 'productName'>> | undefined>(),
  saveRejectsCollect: change<CollectionBody>(),
  updateRejectsCollect: change<CollectionBody>(),
  remember: json<Pick<WorkRecord, 'reportName' | 'reportId'>, RecordTemplate | undefined>(),
  reportProcedure: change<ProcedureReportBody>(),
  reportSelfInspectionProcedure: change<SelfInspectionBody>(),
  saveSelfInspectionProcedure: change<SelfInspectionBody>(),
  reportWorkHour: change<ProcedureReportBody>(),
  review: change<{ id?: string }>(),
  rejectRecord: change<{ id?: string }>(),
  reviewSubmit: change<DeliveryReview>(),
  getSameDayGroupIdAdnScheduingId: byPage<
    { prodLineSchedulingId?: string; prodLineId?: string; orderDate?: string },
    LineTeam[] | undefined
  >(),
  getSameDayProdLineLineschedulingId: byPage<
    { prodLineSchedulingId?: string },
    { prodLineId?: string; prodLineName?: string }[] | undefined
  >(),
  sameProductSortPageList: byIndex<OfLine, PageOf<ScheduledProduct> | undefined>(),
  sameProductSortDepartmentPull: byIndex<
    { departmentName?: string },
    PageOf<{ departmentName?: string; departmentId?: string }> | undefined
  >(),
  sameProductSortProductionList: json<
    { lineSchedulingProductId?: string; lineSchedulingId?: string; viewFlag: boolean },
    { orderList?: SortedOrder[] } | undefined
  >(),
  scanCharacterPageCode: json<CodeAsked & { firstCodeState: boolean }, ScannedPiece | undefined>(),
  scanCharacterPageReport: change<CharacterReport>(),
  scanCodeAccumulate: change<ProcedureReportBody>(),
  scanPageCode: json<CodeAsked, ScannedPackage | undefined>(),
  scanPageReport: change<PackageReport>(),
  selectSelfInspectionList: json<InspectedPiece, SavedSelfInspection | undefined>(),
  submit: change<RecordSubmission>(),
  subMitProdTipRecord: change<ProductionReport>(),
  switchProduct: change<{ switchId?: string; initDate?: WrittenDate }>(),
  toView: json<{ id?: string }, StoredField[] | undefined>(),
  workRecordPage: byIndex<{ taskStatus: WorkRecordState; reportName?: string }, PageOf<WorkRecord> | undefined>(),
  getWaitPackageCirculation: byIndex<CirculationAsked, PageOf<CirculatingPiece> | undefined>(),
  selectWorkHourAlreadyReportItem: json<{ procedureAttributeId?: string; manufactureOrderId?: string }, ReportedHours | undefined>(),
  getFeedingManagementPage: byIndex<
    { feedingState?: FeedingState; departmentId?: string; prodLineId?: string },
    PageOf<FeedingLine> | undefined
  >(),
  startFeedingManagement: change<{ id?: string }>(),
  closeFeedingManagement: change<{ id?: string }>(),
  selectRejectsCollect: byIndex<
    { collectState?: CollectState; productId?: string; startTime?: string; endTime?: string },
    PageOf<Collection> | undefined
  >(),
  cancelRejectsCollect: change<{ id?: string }>(),
  removeRejectsCollect: change<{ id?: string }>(),
  getHandoverPage: byIndex<OfLine & { handoverEnum: HandoverState }, PageOf<Handover> | undefined>(),
  getProdLineStartPage: byIndex<OfLine & { startStatus: '0' | '1' }, PageOf<LineStart> | undefined>(),
  startProdLine: change<{ id?: string }>(),
  stopProdLine: change<{ id?: string }>(),
  getProdLineFaultPage: byIndex<OfLine & { faultType?: string }, PageOf<LineFault> | undefined>(),
  getProdLineDispatchPage: byIndex<OfLine, PageOf<LineDispatch> | undefined>(),
  dispatchProdLine: change<{ prodLineSchedulingId?: string; prodLineId?: string; groupId?: string; lineSchedulingId?: string }>(),
  completeDeliveryInspectionPage: byIndex<
    { completeInspectionState: DeliveryState; productName?: string; procedureName?: string },
    PageOf<Delivery> | undefined
  >(),
  getCompleteDeliveryInspectionItem: json<{ id?: string }, Delivery | undefined>(),
  acceptanceTestPage: byIndex<
    { acceptanceTestState: 'WAIT_INSPECT' | 'ALREADY_REVIEW'; productName?: string; sortNo?: string },
    PageOf<AcceptanceTest> | undefined
  >(),
  getAcceptanceTestItem: json<{ id?: string }, AcceptanceTest | undefined>(),
  acceptanceTestSubmit: change<AcceptanceBody>(),
});
