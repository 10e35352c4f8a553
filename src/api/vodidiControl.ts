import type {
  CustomerSample,
  CustomerSampleEntry,
  RegisteredSample,
  RegisteredSampleEntry,
  SampleBom,
  SampleDrawing,
  SampledCustomer,
  SampledProduct,
  SampleMaterial,
  SamplePicking,
  SamplePickingEntry,
} from './records/equipment/samples';
import type { MaterialState, StudyMaterial, StudyMaterialEntry } from './records/people/studyMaterials';
import type { CostItem } from './records/people/trips';
import type { CodeQuery, IssuedCode } from './records/saleProjects/contracts';
import type { PaymentRequest, PurchaseRequest, SpendingQuery, SpendingVerdict } from './records/people/spendings';
import { byIndex, byPage, get, group, type Id, json, type Page, paged, type PageQuery } from './endpoint';
import type { StaffRecord } from './records/people/staff';
import type { AssignedState, AssignedTask, PlanItem, PlanReport, PlanType } from './records/people/plans';
import type {
  FileStatus,
  FolderEntry,
  Material,
  NewWorkFile,
  RewrittenFile,
  WorkFile,
  WorkFileQuery,
  WorkFolder,
} from './records/people/workFiles';
import type { Insurance, InsuranceEntry, InsuranceRenewal } from './records/administration/insurance';
import type { Lease, LeaseEntry } from './records/administration/leases';
import type {
  MaintenanceApplication,
  MaintenanceEnd,
  MaintenanceState,
  OwnVehicle,
  Refuelling,
  RefuellingEntry,
  RefuellingMove,
  RefuellingState,
  RefuellingVerdict,
  RepairReportEntry,
  UseState,
  VehicleMaintenance,
  VehiclePlace,
  VehiclePurchase,
  VehiclePurchaseChange,
  VehicleQuery,
  VehicleStart,
  VehicleUse,
  VehicleUseEntry,
} from './records/administration/vehicles';
import type {
  Bought,
  BoughtRenewal,
  Certificate,
  IntangibleNameQuery,
  IntangiblePurchase,
  PurchaseEntry,
  Registration,
  RegistrationEntry,
  Renewal,
} from './records/administration/intangibles';
import type { Land, LandAnswer, LandCertificate, LandEntry, LandPayment, TaxCategory, TaxObject } from './records/administration/land';
import type { CountedVerdict, OwnedQuery, OwnedSubmission, OwnedVerdict } from './records/administration/owned';
import type { Rent, RentEntry, Sale, SaleEntry, TakingBack } from './records/administration/realEstate';
import type {
  Dispatched,
  MaterialRequisition,
  MaterialRequisitionEntry,
  RequisitionQuery,
  Upkeep,
  UpkeepEntry,
  UpkeepMaterial,
  UpkeepNameQuery,
} from './records/administration/upkeep';
import type { BookableDay, BookedRoom, Booking, BookingEntry, MeetingRoom } from './records/administration/rooms';
import type {
  DelayRule,
  DelayRuleEntry,
  MonthlyPlanEntry,
  Notice,
  NoticeEntry,
  NoticeType,
  OfficeVerdict,
  PlanLine,
  PlanLinesQuery,
  PlanVerdict,
  ProjectPlanEntry,
  Recharge,
  RechargeEntry,
  StaffPlan,
  WorkPlan,
} from './records/administration/office';
import type { RecordQuery } from './records/people/hrRecord';
import type { Donation, DonationEntry, DonationQuery, DonationState, DonatedProduct } from './records/administration/donations';
import type {
  CostApplication,
  CostEntry,
  CostName,
  ExcessCost,
  ExpenseQuery,
  ExpenseVerdict,
  FreightCost,
  FreightEntry,
  PrepaymentApplication,
  PrepaymentEntry,
  TransportDocument,
  TransportType,
  TravelClaim,
  ExpenseState,
} from './records/administration/expenses';
import type { ExportRequest, ExportState, ScrapRequest, ScrapState } from './records/administration/approvals';
import type {
  NonContractEntry,
  NonContractPurchase,
  OfficeEntry,
  OfficeSupplies,
  SuppliesVerdict,
  RequestQuery,
  RequestState,
  RequestVerdict,
} from './records/administration/purchases';
import type { Requisition, RequisitionEntry } from './records/administration/requisitions';
import type { NumberingRule, NumberingRuleEntry, RuleQuery } from './records/administration/codeRules';
import type { OtherContract, OtherContractEntry, OtherContractQuery } from './records/administration/contracts';
import type { DocumentEntry, DocumentQuery, DocumentType, ManagedDocument } from './records/administration/documents';
import type { SealQuery, SealStep, SealUse, SealUseEntry, SealVerdict, SealWord, SealWordQuery } from './records/administration/seals';

/** What is done with samples and the materials for them, under the page on which it is. */
interface SampleIds {
  ids: (string | number | undefined)[];
  moduleId: number;
}
interface SampleApplyIds {
  idList: (string | number | undefined)[];
}
type SampleVerdict = { approvalOperate: 'Agree' | 'Refuse' | 'ALREADY_REJECT'; approvalRemark: string };
type SampleQuery<Doc, Names extends keyof Doc> = PageQuery<'current' | 'size'> & Partial<Pick<Doc, Names>>;

interface MaterialIds {
  ids: StudyMaterial['id'][];
  sysId: string;
}

const profiles = group(
  'vodidiControl',
  {
    updateListingMyProfile: json<MaterialIds, void>(),
    deleteMyProfile: json<MaterialIds, void>(),
    saveMyProfile: json<StudyMaterialEntry, void>(),
    saveMyProfileBatchSubmit: json<MaterialIds & { pageId: number }, void>(),
    updateCancelMyProfile: json<MaterialIds, void>(),
    updateMyProfile: json<StudyMaterialEntry & Pick<StudyMaterial, 'id'>, void>(),
    updateBatchApprovalProfile: json<MaterialIds & { approvalOperate: string; approvalRemark: string }, void>(),
    listProfileByTypePage: get(),
    listProfileManagePage: get<{ current?: number; size?: number; profileStatus: MaterialState }, Page<StudyMaterial>>(),
    getProfileManageByBillNo: get<{ approveNo?: string }, StudyMaterial | undefined>(
      '/adminCenter/intangibleAssets/profile/app/getProfileManageByBillNo',
    ),
    listProfileNameByTypePage: get(),
    listProfileNameHistoryPage: get<{ needFiltered: true; fileName?: string }, Page<{ name?: string }>>(),
    listProfileNameManagePage: get(),
    listProfileStaffByTypePage: get(),
    updateUndercarriageMyProfile: json<MaterialIds, void>(),
  },
  'adminCenter/intangibleAssets/profile/app/',
);

/** The server finds a task by its state only. */
interface AssignedQuery {
  assignedStatus: AssignedState;
  assignedType: 'IMPLEMENTATION';
}

/** A company's switch for one group of the quick menu. */
export interface GroupSetting {
  type: string;
  status?: string;
}

/** One step in the approval of a record. */
export interface ApprovalStep {
  staffName?: string;
  departmentName?: string;
  auditTime?: string | number;
  auditState?: string;
  approvalStatus?: string;
  operationStatus?: string;
  /** What was said to it. */
  approvalRemark?: string;
}

/** A bill in somebody's approval, as the approval centre lists it. */
export interface ApprovalRow {
  id?: string | number;
  /** Of the bill. */
  dispatchId?: string | number;
  subOrderId?: string | number;
  approvalType?: string;
  approvalTypeName?: string;
  /** The page of the bill, by the number of its authority. */
  moduleId?: number;
  /** The bill's number. */
  dispatchNo?: string;
  /** How far the user's own part in its approval is, and the whole of it. */
  auditState?: string;
  status?: string;
  /** Who decides. */
  auditSeeDtoList?: { staffName?: string }[];
  /** When it was applied for, and by whom. */
  dispatchDate?: string;
  createDate?: string;
  createUser?: string;
}

/** Which approvals a list holds: those that wait for the user or for their branch, or what the user has decided. */
export type ApprovalView = 'PersonalWaitAudit' | 'BranchWaitAudit' | 'ApprovaledHistory';

type ApprovalQuery = PageQuery<'pageIndex' | 'pageSize'>;

/** Those of one state, or of all, who stand in the applications for costs. */
type ApplicationSearch = { auditState?: ExpenseState };

type Ids = { ids: (string | number)[] };

/** From whom the requests that are asked for buy, and goods of which class. */
type SupplierAnswer = { itemList?: Page<{ customerName?: string; customerId?: string | number }> } | undefined;

type ClassAnswer = { itemList?: Page<{ lable?: string; value?: string | number }> } | undefined;

type RuleId = Pick<NumberingRule, 'codeRuleId'>;

type DocumentId = Pick<ManagedDocument, 'managementId'>;

type DocumentIds = { ids: ManagedDocument['managementId'][] };

type ContractIds = { ids: OtherContract['contractId'][] };

export const vodidiControl = {
  ...profiles,
  ...group('vodidiControl', {
    allApprove: json<{ ids: VehicleUse['vehicleBestowId'][]; status: string; approvalRemark: string }, void>(),
    allClassSearch: byPage<RequestQuery, ClassAnswer>(),
    allCustomerSearch: byPage<RequestQuery, SupplierAnswer>(),
    applicantSearch: byIndex<ApprovalQuery & { type: ApprovalView; staffName?: string }, Page<StaffRecord>>(),
    /** What single members of the staff are to do of a plan. */
    staffPlanPage: json<RecordQuery<'id'>, Page<StaffPlan>>(),
    approve: json<PlanVerdict, void>(),
    getAssignedItem: json<AssignedQuery & Pick<AssignedTask, 'id'>, AssignedTask | undefined>(),
    getAssignedPage: json<AssignedQuery, Page<AssignedTask>>(),
    updateAssignedStatus: json<{ updateType: 'start' | 'report'; ids: AssignedTask['id'][]; result?: string }, void>(),
    /** Those who have handed tasks to the user. */
    getLeaderNamePut: json<PageQuery<'current' | 'size'> & { leaderName?: string }, Page<StaffRecord>>(),
    getByCompany: json<object, GroupSetting[] | undefined>(),
    updateBatchSubmitBySampleManager: json<SampleIds, void>(),
    updateBatchSubmitBySamplePicking: json<SampleIds, void>(),
    listCardRecharge: json<RecordQuery<'rechargeId'>, Page<Recharge>>(),
    submitCardRecharge: json<OwnedSubmission, void>(),
    cancelCardRecharge: json<Pick<Recharge, 'rechargeId'>, void>(),
    approvalCardRecharge: json<{ rechargeIds: (Id | undefined)[]; rechargeState: string; approvalRemark: string }, void>(),
    updateCardRecharge: json<RechargeEntry & Pick<Recharge, 'rechargeId'> & { moduleId: number }, void>(),
    deleteCardRecharge: json<Pick<Recharge, 'rechargeId'>, void>(),
    classSearch: byPage<RequestQuery, ClassAnswer>(),
    /** Whether a purchase without a contract has to be tied to another document. */
    checkIsRelated: json<object, boolean | undefined>(),
    saveCodeRule: json<NumberingRuleEntry, void>(),
    updateApprovalCodeRule: json<RuleId & { approvalOperate: string; approvalRemark: string }, void>(),
    updateCodeRule: json<NumberingRuleEntry & RuleId, void>(),
    listCodeRuleByTypeNamePage: json<PageQuery<'current' | 'size'> & RuleQuery, Page<NumberingRule>>(),
    listCodeRulePage: json<RuleQuery, Page<NumberingRule>>(),
    getCodeRuleById: json<RuleId, NumberingRule | undefined>(),
    updateCodeRuleSubmit: json<{ ids: NumberingRule['codeRuleId'][]; moduleId: number }, void>(),
    updateCodeRuleByStatus: json<RuleId, void>(),
    updateCodeRuleRelease: json<{ ids: NumberingRule['codeRuleId'][] }, void>(),
    updateBatchDeleteCodeRule: json<{ ids: NumberingRule['codeRuleId'][] }, void>(),
    listConferenceRoom: json<{ dayTimeEnum: BookableDay }, Page<MeetingRoom>>(),
    findConferenceRoomDetail: json<Pick<BookedRoom, 'id' | 'dayTime'>, { conferenceRoomDetailList?: Booking[] } | undefined>(),
    listMyConferenceRoomDetail: json<object, Page<BookedRoom>>(),
    saveConferenceRoomDetail: json<BookingEntry, void>(),
    cancelConferenceRoomDetail: json<Pick<Booking, 'conferenceRoomDetailId'>, void>(),
    saveConsumptionCardRecharge: json<RechargeEntry & { moduleId: number }, void>(),
    listContractPage: json<OtherContractQuery, Page<OtherContract>>(),
    saveContract: json<OtherContractEntry, void>(),
    updateBatchApprovalContract: json<ContractIds & { approvalOperate: string; approvalRemark: string }, void>(),
    updateBatchDeleteContract: json<ContractIds, void>(),
    updateContract: json<OtherContractEntry & Pick<OtherContract, 'contractId'>, void>(),
    updateContractSubmit: json<ContractIds, void>(),
    updateContractByState: json<Pick<OtherContract, 'contractId'>, void>(),
    costApproval: json<ExpenseVerdict & Pick<CostApplication, 'id'>, void>(),
    costApprovalList: json<ExpenseQuery & { costDepartId?: string | number; customerId?: string | number }, Page<CostApplication>>(),
    costApprovalCancel: json<Pick<CostApplication, 'id'> & { billNo: string }, void>(),
    costApprovalDelete: json<Pick<CostApplication, 'id'>, void>(),
    costApprovalSubmit: json<Pick<CostApplication, 'id'>, void>(),
    costApprovalSubmitCancel: json<Pick<CostApplication, 'id'> & { billNo: string }, void>(),
    costApprovalSubmitInsert: json<CostEntry, void>(),
    costApprovalSubmitUpdate: json<CostEntry, void>(),
    /** What a counterparty can be paid for. */
    costNameListByUnit: byPage<{ unitId?: string | number }, Page<CostName>>(),
    /** The kinds of departments that may carry a cost; none are named where all may. */
    findDepartsBySubjectName: json<{ subjectName: string }, { value: string }[] | undefined>(),
    costStaffSearch: byPage<ApplicationSearch & { staffName?: string }, { itemList?: Page<StaffRecord> }>(),
    costTransportList: json<ExpenseQuery & { transportType?: TransportType }, Page<FreightCost>>(),
    costTransportCancel: json<Pick<FreightCost, 'id'>, void>(),
    costTransportDelete: json<Pick<FreightCost, 'id'>, void>(),
    costTransportBatchApproval: json<ExpenseVerdict & Ids, void>(),
    costTransportSubmitUpdate: json<FreightEntry, void>(),
    costTransportSubmitInsert: json<FreightEntry, void>(),
    /** The documents by which goods move in that way. */
    costTransportNoSearch: byPage<{ transportType?: TransportType; deliveryApplyNo?: string }, Page<TransportDocument>>(),
    costOverStandardList: json<ExpenseQuery, Page<ExcessCost>>(),
    costOverStandardBatchApproval: json<ExpenseVerdict & Ids, void>(),
    customerSearch: byPage<
      ApplicationSearch & { customerName?: string },
      { itemList?: Page<{ lable?: string; value?: string | number }> }
    >(),
    listCustomerFolderPage: json<object, Page<WorkFolder> | undefined>(),
    updateDepartmentStart: json<VehiclePlace, void>(),
    searchApprovalDetails: json<{ approvalType?: string; dispatchNo: string }, NonContractPurchase | undefined>(),
    searchApprovalDetailsById: json<
      { dispatchNo: string; stateEnum?: string; approvalType: 'NotTreatyPurchase'; classId?: string | number },
      NonContractPurchase | undefined
    >(),
    /** The request from which an order has come. */
    dispatchNoByCorrelationOrderNo: json<{ orderNo?: string }, string | undefined>(),
    updateBatchApprovalDocument: json<DocumentIds & { approvalOperate: 'Agree' | 'Refuse' }, void>(),
    updateBatchDeleteDocument: json<DocumentIds, void>(),
    getDocumentManagementById: json<DocumentId, ManagedDocument | undefined>(),
    listDocumentManagementPage: json<DocumentQuery, Page<ManagedDocument>>(),
    saveDocumentManagement: json<DocumentEntry & { moduleId: number }, void>(),
    updateDocumentManagement: json<DocumentEntry & DocumentId & { moduleId: number }, void>(),
    updateDocumentManagementSubmit: json<DocumentIds & { moduleId: number }, void>(),
    updateDocumentManagementByStatus: json<DocumentId, void>(),
    updateDocumentRelease: json<DocumentIds, void>(),
    /** Where the document's file is stored. */
    updateDocumentUrlById: json<DocumentId, string | undefined>(),
    donationForeignList: json<DonationQuery, Page<Donation>>(),
    donationForeignAdd: json<DonationEntry, void>(),
    donationForeignUpdate: json<DonationEntry, void>(),
    donationForeignDelete: json<Pick<Donation, 'donationId'>, void>(),
    donationForeignAuditList: json<Ids & { states: DonationState; approvalRemark: string }, void>(),
    donationForeignCancel: json<Pick<Donation, 'donationId'>, void>(),
    donationForeignSubmit: json<Ids & { moduleId: number }, void>(),
    /** What the company can give away, and to whom. */
    donationForeignProductList: byPage<{ productName?: string }, Page<DonatedProduct>>(),
    donationForeignUnitList: byPage<{ unitName?: string }, Page<{ unitId: string | number; unitName: string }>>(),
    saveFile: json<NewWorkFile, void>(),
    updateFileName: json<{ fileId: string | number; fileName: string }, void>(),
    appGetFiles: byPage<{ selectData?: string; materialType?: Material }, Page<WorkFile> | undefined>(),
    getFileInformation: json<Pick<WorkFile, 'fileId'>, WorkFile | undefined>(),
    saveFileReadLog: json<Pick<WorkFile, 'fileId'>, void>(),
    getFileCodeByCodeType: json<CodeQuery, IssuedCode | undefined>(),
    removeFileInformation: json<{ folderId?: string | number; fileIds: (string | number)[] }, void>(),
    listFileTypeNamePage: json<PageQuery<'current' | 'size'> & { documentTypeName?: string }, Page<DocumentType>>(),
    updateFileViewPermissions: json<{ fileId: string | number; fileStatus: FileStatus }, void>(),
    exportApprovalList: json<{ status: ExportState }, Page<ExportRequest>>(),
    exportApprovalDetail: json<Pick<ExportRequest, 'id' | 'exportNo'>, ExportRequest | undefined>(),
    exportBatchApproval: json<{ ids: ExportRequest['id'][]; status: ExportState; approvalRemark: string }, void>(),
    finishSampleApply: json<SampleApplyIds, void>(),
    saveFolder: json<FolderEntry, void>(),
    updateFolder: json<FolderEntry & Pick<WorkFolder, 'folderId'>, void>(),
    removeFolderSubordinate: json<{ folderId: string | number; fileId: string | number }, void>(),
    saveFolderSubordinate: json<{ folderId: string | number; fileId: string | number }, void>(),
    listFolderSubordinateByFolderId: json<{ folderId: string | number; materialType: Material }, Page<WorkFile> | undefined>(),
    approvalSearchChoose: json<object, { approvalEnum?: string } | undefined>(),
    approvalForWaitAuditSearch: byIndex<ApprovalQuery, Page<ApprovalRow>>(),
    approvalForHistorySearch: byIndex<ApprovalQuery, Page<ApprovalRow>>(),
    approvalForPersonageSearch: byIndex<ApprovalQuery & { type: 'Initiated'; outApprovalTypes: string[] }, Page<ApprovalRow>>(),
    approvalForWaitAuditOtherSearch: byIndex<ApprovalQuery, Page<ApprovalRow>>(),
    removeFolder: json<Pick<WorkFolder, 'folderId'>, void>(),
    inspectPage: json<PlanLinesQuery, Page<PlanLine>>(),
    getInsuranceNameSelect: byPage<{ state?: string; insuranceName?: string }, Page<Insurance> | undefined>(),
    insuranceManagerAudit: json<
      Pick<Insurance, 'insuranceManageId' | 'parentInsuranceManageId' | 'state'> & { approvalRemark: string },
      void
    >(),
    insuranceManagerAdd: json<InsuranceEntry, void>(),
    insuranceManagerUpdate: json<InsuranceEntry & Pick<Insurance, 'insuranceManageId'>, void>(),
    insuranceManagerList: json<Pick<Insurance, 'state' | 'insuranceManageId'> & { billNo?: string }, Page<Insurance>>(),
    insuranceManagerCancel: json<Pick<Insurance, 'insuranceManageId'>, void>(),
    insuranceManagerDel: json<Pick<Insurance, 'insuranceManageId'>, void>(),
    insuranceManagerSubmit: json<{ ids: Insurance['insuranceManageId'][]; moduleId: number }, void>(),
    insuranceManagerCompensate: json<Pick<Insurance, 'insuranceManageId' | 'compensateMoneySum'>, void>(),
    insuranceManagerHandle: json<Pick<Insurance, 'insuranceManageId' | 'contractNo'>, void>(),
    insuranceManagerRenewal: json<InsuranceRenewal, void>(),
    judgeSetAllDepartmentEmployees: json<Pick<WorkPlan, 'monthlyPlanId'>, boolean>(),
    landAuditBatch: json<OwnedVerdict, void>(),
    landList: json<OwnedQuery<'landId'>, Page<Land>>(),
    landDetail: json<OwnedQuery<'landId'>, Land | undefined>(),
    landTaxList: byPage<{ taxName?: string }, Page<TaxCategory>>(),
    landReckonObjectList: byPage<object, TaxObject[] | undefined>(),
    landCancel: json<Pick<Land, 'landId'>, void>(),
    landDel: json<Pick<Land, 'landId'>, void>(),
    landSubmit: json<OwnedSubmission, void>(),
    landUpdate: json<LandEntry, void>(),
    landAddVersionOne: json<LandEntry, void>(),
    landBuy: json<LandPayment, LandAnswer>(),
    landCertificate: json<LandCertificate, LandAnswer>(),
    leaseOtherAudit: json<Pick<Lease, 'leaseId' | 'state'> & { approvalRemark: string }, void>(),
    leaseOtherAdd: json<LeaseEntry, void>(),
    leaseOtherUpdate: json<LeaseEntry & Pick<Lease, 'leaseId'>, void>(),
    leaseOtherCancel: json<Pick<Lease, 'leaseId'>, void>(),
    leaseOtherDel: json<Pick<Lease, 'leaseId'>, void>(),
    leaseOtherList: json<Pick<Lease, 'state' | 'leaseId'> & { billNo?: string }, Page<Lease>>(),
    leaseOtherSubmit: json<{ ids: Lease['leaseId'][]; moduleId: number }, void>(),
    leaseOtherRenewal: json<Pick<Lease, 'leaseId' | 'leaseEndTime' | 'rentTerm'>, void>(),
    maintainUpdate: json<MaintenanceApplication, void>(),
    maintainList: json<{ status: MaintenanceState }, Page<VehicleMaintenance>>(),
    maintainDetail: json<Pick<VehicleMaintenance, 'vehicleMaintainId'> & { maintainBillNo?: string }, VehicleMaintenance | undefined>(),
    maintainListUserOneself: paged(json<object, Page<VehicleMaintenance>>(), 'current', 'pages'),
    maintainListUserOneselfName: json<
      PageQuery<'current' | 'size'> & { vehiclePlateName?: string },
      Page<VehicleMaintenance> | undefined
    >(),
    getMaintainPlateNumber: byPage<{ status?: string; plateNumber?: string }, Page<string | null> | undefined>(),
    maintainReportAdd: json<RepairReportEntry, void>(),
    maintainReportApproval: json<
      { approvalEnum: 'Already_Ratify' | 'Already_Fail'; ids: VehicleMaintenance['vehicleMaintainId'][] },
      void
    >(),
    maintainReportCancel: json<Pick<VehicleMaintenance, 'vehicleMaintainId'>, void>(),
    maintainReportUpdate: json<RepairReportEntry & Pick<VehicleMaintenance, 'vehicleMaintainId'>, void>(),
    maintainReportApplyForMaintenance: json<MaintenanceApplication, void>(),
    maintainUpdateFinishStatus: json<MaintenanceEnd, void>(),
    maintainUpdateStatus: json<{ maintainId: VehicleMaintenance['vehicleMaintainId']; status: 'ABATE' }, void>(),
    maintainUpdateStatusList: json<{ status: string; ids: VehicleMaintenance['vehicleMaintainId'][]; approvalRemark: string }, void>(),
    maintenanceAdd: json<UpkeepEntry, void>(),
    maintenanceList: json<OwnedQuery<'maintenanceId'> & Pick<Upkeep, 'maintenanceWays'>, Page<Upkeep>>(),
    maintenanceDetail: json<OwnedQuery<'maintenanceId'>, Upkeep | undefined>(),
    maintenanceApproveBatch: json<CountedVerdict, void>(),
    maintenanceCancel: json<Pick<Upkeep, 'maintenanceId'>, void>(),
    maintenanceSubmit: json<OwnedSubmission, void>(),
    maintenanceUpdate: json<UpkeepEntry, void>(),
    maintenanceDispatch: json<{ arrDispatch: Dispatched[] }, void>(),
    maintenanceFakeDelete: json<Pick<Upkeep, 'maintenanceId'>, void>(),
    maintenanceFindName: byPage<UpkeepNameQuery, Page<Upkeep>>(),
    maintenanceSettlement: json<Pick<Upkeep, 'maintenanceId' | 'settlementAmount'>, void>(),
    monthlyPlanPage: json<RecordQuery<'monthlyPlanId'>, Page<WorkPlan>>(),
    monthlyPlanAdd: json<MonthlyPlanEntry, void>(),
    monthlyPlanSubmit: json<OwnedSubmission, void>(),
    monthlyPlanCancel: json<Pick<WorkPlan, 'monthlyPlanId'>, void>(),
    monthlyPlanApproval: json<PlanVerdict, void>(),
    monthlyPlanEdit: json<MonthlyPlanEntry & Pick<WorkPlan, 'monthlyPlanId'>, void>(),
    monthlyPlanInspect: json<PlanLinesQuery, { workPlanProjectDTOPage?: Page<PlanLine> } | undefined>(),
    monthlyPlanDelete: json<Pick<WorkPlan, 'monthlyPlanId'>, void>(),
    listMyFolderPage: json<{ materialType: Material }, Page<WorkFolder> | undefined>(),
    findNoticeName: byIndex<{ noticeType?: NoticeType; noticeName?: string; status?: string }, Page<Notice>>(),
    listNotice: json<RecordQuery<'noticeId'> & { noticeType?: NoticeType }, Page<Notice>>(),
    saveNotice: json<NoticeEntry & { noticeType: NoticeType; moduleId: number }, void>(),
    updateNotice: json<NoticeEntry & Pick<Notice, 'noticeId'>, void>(),
    submitNotice: json<OwnedSubmission, void>(),
    cancelNotice: json<Pick<Notice, 'noticeId'>, void>(),
    approvalNotice: json<OfficeVerdict, void>(),
    updateNoticeMakeUse: json<Pick<Notice, 'noticeId'> & { makeUse: 'start' | 'stop' }, void>(),
    deleteNotice: json<Pick<Notice, 'noticeId'>, void>(),
    notTreatyBatchApproval: json<RequestVerdict, void>(),
    notTreatyCustomerSearch: byPage<RequestQuery, SupplierAnswer>(),
    notTreatyPurchaseList: json<RequestQuery, Page<NonContractPurchase>>(),
    notTreatyPurchaseCancel: json<Pick<NonContractPurchase, 'id' | 'billNo'> & { auditState: RequestState }, void>(),
    notTreatyPurchaseDelete: json<Pick<NonContractPurchase, 'id'>, void>(),
    notTreatyPurchaseSubmit: json<Pick<NonContractPurchase, 'id'>, void>(),
    notTreatyPurchaseSubmitCancel: json<Pick<NonContractPurchase, 'id' | 'billNo'>, void>(),
    notTreatyPurchaseSubmitInsert: json<NonContractEntry, void>(),
    notTreatyPurchaseSubmitUpdate: json<NonContractEntry & Pick<NonContractPurchase, 'id'>, void>(),
    listOfficeSupplies: json<Pick<OfficeSupplies, 'businessStatus'>, Page<OfficeSupplies>>(),
    getOfficeSupplies: json<Pick<OfficeSupplies, 'applyNo'>, OfficeSupplies | undefined>(),
    addOfficeSupplies: json<OfficeEntry, void>(),
    approveOfficeSupplies: json<SuppliesVerdict, void>(),
    cancelOfficeSupplies: json<Pick<OfficeSupplies, 'id'>, void>(),
    deleteOfficeSupplies: json<Pick<OfficeSupplies, 'id'>, void>(),
    editOfficeSupplies: json<OfficeEntry & Pick<OfficeSupplies, 'id'>, void>(),
    submitOfficeSupplies: json<{ ids: OfficeSupplies['id'][]; moduleId: number }, void>(),
    paymentApprovalList: json<SpendingQuery, Page<PaymentRequest>>(),
    paymentApprovalUpdateStatus: json<SpendingVerdict, void>(),
    paymentApprovalCustomerList: byPage<{ customerName?: string }, Page<PaymentRequest>>(),
    paymentApprovalStaffList: byPage<{ staffName?: string }, Page<StaffRecord>>(),
    prePaymentApprovalList: json<ExpenseQuery & { customerId?: string | number }, Page<PrepaymentApplication>>(),
    prePaymentApprovalAdd: json<PrepaymentEntry, void>(),
    prePaymentApprovalUpdate: json<PrepaymentEntry, void>(),
    prePaymentApprovalBatchSubmit: json<Ids, void>(),
    prePaymentApprovalSubmitCancel: json<Pick<PrepaymentApplication, 'id'>, void>(),
    prePaymentApprovalCancel: json<Pick<PrepaymentApplication, 'id'>, void>(),
    prePaymentApprovalDelete: json<Pick<PrepaymentApplication, 'id'>, void>(),
    prePaymentBatchApproval: json<ExpenseVerdict & Ids, void>(),
    projectPlanPage: json<RecordQuery<'projectPlanId'>, Page<WorkPlan>>(),
    projectPlanAdd: json<ProjectPlanEntry, void>(),
    projectPlanSubmit: json<OwnedSubmission, void>(),
    projectPlanCancel: json<Pick<WorkPlan, 'projectPlanId'>, void>(),
    projectPlanApproval: json<PlanVerdict, void>(),
    projectPlanEdit: json<ProjectPlanEntry & Pick<WorkPlan, 'projectPlanId'>, void>(),
    projectPlanInspect: json<PlanLinesQuery, { page?: Page<PlanLine> } | undefined>(),
    projectPlanDelete: json<Pick<WorkPlan, 'projectPlanId'>, void>(),
    getPropertyRightNameSelect: byPage<IntangibleNameQuery, Page<Registration>>(),
    propertyRightBuyAuditBatch: json<OwnedVerdict, void>(),
    propertyRightBuyList: json<OwnedQuery<'propertyRightId'>, Page<IntangiblePurchase>>(),
    propertyRightBuyDetail: json<OwnedQuery<'propertyRightId'>, IntangiblePurchase | undefined>(),
    propertyRightBuyAdd: json<PurchaseEntry & { pageId: number }, void>(),
    propertyRightBuyUpdate: json<PurchaseEntry & Pick<Registration, 'propertyRightId'>, void>(),
    propertyRightBuyCancel: json<Pick<Registration, 'propertyRightId'>, void>(),
    propertyRightBuySubmit: json<OwnedSubmission, void>(),
    propertyRightBuyBuy: json<Bought, void>(),
    propertyRightBuyDel: json<Pick<Registration, 'propertyRightId'>, void>(),
    propertyRightBuyRenew: json<BoughtRenewal, void>(),
    getPropertyRightNameSelectGm: byPage<IntangibleNameQuery, Page<IntangiblePurchase>>(),
    propertyRightRegisterAuditBatch: json<OwnedVerdict, void>(),
    propertyRightRegisterList: json<OwnedQuery<'propertyRightId'>, Page<Registration>>(),
    propertyRightRegisterDetail: json<OwnedQuery<'propertyRightId'>, Registration | undefined>(),
    propertyRightRegisterAdd: json<RegistrationEntry & { pageId: number }, void>(),
    propertyRightRegisterUpdate: json<RegistrationEntry & Pick<Registration, 'propertyRightId'>, void>(),
    propertyRightRegisterCancel: json<Pick<Registration, 'propertyRightId'>, void>(),
    propertyRightRegisterDel: json<Pick<Registration, 'propertyRightId'>, void>(),
    propertyRightRegisterSubmit: json<OwnedSubmission, void>(),
    propertyRightRegisterRegister: json<Certificate, void>(),
    propertyRightRegisterRenew: json<Renewal, void>(),
    purchaseApprovalList: json<SpendingQuery, Page<PurchaseRequest>>(),
    purchaseApprovalUpdateStatus: json<SpendingVerdict, void>(),
    purchaseApprovalStaffList: byPage<{ staffName?: string }, Page<StaffRecord>>(),
    receiveAdd: json<MaterialRequisitionEntry, void>(),
    receiveApprovalList: json<RequestQuery, Page<Requisition>>(),
    receiveApprovalDetail: json<Pick<Requisition, 'id' | 'receiveNo'>, Requisition | undefined>(),
    receiveApprovalCancel: json<Pick<Requisition, 'id'>, void>(),
    receiveApprovalDelete: json<Pick<Requisition, 'id'>, void>(),
    receiveList: json<RequisitionQuery, Page<MaterialRequisition>>(),
    receiveDetail: json<RequisitionQuery, MaterialRequisition | undefined>(),
    /** The work under way that material can be asked for, and the material. */
    receiveComeNoList: byPage<{ comeNo?: string }, Page<Upkeep>>(),
    receiveGoodsList: byPage<{ productName?: string }, Page<UpkeepMaterial>>(),
    receiveApprovalSubmit: json<Pick<Requisition, 'id'>, void>(),
    receiveApprovalSubmitCancel: json<Pick<Requisition, 'id'> & { billNo: string }, void>(),
    receiveApprovalSubmitUpdate: json<RequisitionEntry & Pick<Requisition, 'id'>, void>(),
    receiveBatchApproval: json<RequestVerdict, void>(),
    receiveCancel: json<{ receiveId?: string | number }, void>(),
    receiveSubmit: json<OwnedSubmission, void>(),
    receiveUpdate: json<MaterialRequisitionEntry, void>(),
    receiveApprovalSubmitInsert: json<RequisitionEntry, void>(),
    receiveFakeDelete: json<{ receiveId?: string | number }, void>(),
    listReportDelayRule: json<RecordQuery<'delayRuleId'>, Page<DelayRule>>(),
    saveReportDelayRule: json<DelayRuleEntry & { moduleId: number }, void>(),
    updateReportDelayRule: json<DelayRuleEntry & Pick<DelayRule, 'delayRuleId'>, void>(),
    submitReportDelayRule: json<OwnedSubmission, void>(),
    cancelReportDelayRule: json<Pick<DelayRule, 'delayRuleId'>, void>(),
    approvalReportDelayRule: json<OfficeVerdict, void>(),
    deleteReportDelayRule: json<Pick<DelayRule, 'delayRuleId'>, void>(),
    rentAuditBatch: json<OwnedVerdict, void>(),
    rentList: json<OwnedQuery<'rentId'>, Page<Rent>>(),
    rentDetail: json<OwnedQuery<'rentId'>, Rent | undefined>(),
    rentAdd: json<RentEntry & { pageId: number }, void>(),
    rentUpdate: json<RentEntry, void>(),
    rentCancel: json<Pick<Rent, 'rentId'>, void>(),
    rentSubmit: json<OwnedSubmission, void>(),
    rentConfirm: json<Pick<Rent, 'rentId'>, void>(),
    rentTakeBack: json<TakingBack, void>(),
    saleAuditBatch: json<OwnedVerdict, void>(),
    saleList: json<OwnedQuery<'saleId'>, Page<Sale>>(),
    saleDetail: json<OwnedQuery<'saleId'>, Sale | undefined>(),
    saleAdd: json<SaleEntry & { pageId: number }, void>(),
    saleUpdate: json<SaleEntry, void>(),
    saleCancel: json<Pick<Sale, 'saleId'>, void>(),
    saleDel: json<Pick<Sale, 'saleId'>, void>(),
    saleSubmit: json<OwnedSubmission, void>(),
    saleConfirm: json<Pick<Sale, 'saleId'>, void>(),
    approvalSampleApply: json<
      SampleApplyIds & { stateEnum: 'PASS_APPROVE' | 'EXPIRE' | 'ALREADY_REJECT'; approvalRemark: string; moduleId: number },
      void
    >(),
    listSampleApplyPage: json<
      SampleQuery<CustomerSample, 'id' | 'billNo' | 'status' | 'customerName' | 'productName'>,
      Page<CustomerSample>
    >(),
    saveSampleApply: json<CustomerSampleEntry & { moduleId: number }, void>(),
    updateSampleApply: json<CustomerSampleEntry & { moduleId: number } & Pick<CustomerSample, 'id'>, void>(),
    listSampleCustomerPage: json<SampleQuery<SampledCustomer, 'customerName'>, Page<SampledCustomer> | undefined>(),
    listSampleProductPage: json<SampleQuery<SampledProduct, 'productName'>, Page<SampledProduct> | undefined>(),
    listSampleBomPage: json<SampleQuery<SampledProduct, 'productId'>, Page<SampleBom> | undefined>(),
    listSampleDrawingPage: json<SampleQuery<SampledProduct, 'productId'>, Page<SampleDrawing> | undefined>(),
    cancelSampleApply: json<SampleApplyIds, void>(),
    deleteSampleApply: json<SampleApplyIds, void>(),
    deleteBatchSamples: json<SampleIds, void>(),
    listSamplesPage: json<
      SampleQuery<RegisteredSample, 'sampleId' | 'sampleNo' | 'status' | 'customerName' | 'productName'>,
      Page<RegisteredSample>
    >(),
    saveSamples: json<RegisteredSampleEntry & { moduleId: number }, void>(),
    updateSamples: json<RegisteredSampleEntry & { moduleId: number } & Pick<RegisteredSample, 'sampleId'>, void>(),
    updateBatchApprovalSamples: json<SampleIds & SampleVerdict, void>(),
    updateSamplesByInvalid: json<Pick<RegisteredSample, 'sampleId'> & { moduleId: number }, void>(),
    deleteSamplesPicking: json<SampleIds, void>(),
    listSamplesPickingPage: json<SampleQuery<SamplePicking, 'useId' | 'billNo' | 'status' | 'sampleNo'>, Page<SamplePicking>>(),
    listSamplesPickingMaterialPage: json<
      SampleQuery<SampleMaterial, 'productId'> & { materialName?: string },
      Page<SampleMaterial> | undefined
    >(),
    saveSamplesPicking: json<SamplePickingEntry, void>(),
    updateBatchApprovalSamplesPicking: json<SampleIds & SampleVerdict, void>(),
    updateSamplesPicking: json<SamplePickingEntry & Pick<SamplePicking, 'useId'>, void>(),
    updateSamplesPickingCancel: json<Pick<SamplePicking, 'useId'> & { moduleId: number }, void>(),
    updateSamplesPickingClosed: json<Pick<SamplePicking, 'useId'> & { moduleId: number }, void>(),
    scrapApprovalList: json<{ status: ScrapState }, Page<ScrapRequest>>(),
    scrapApprovalDetail: json<Pick<ScrapRequest, 'id' | 'scrapNo'>, ScrapRequest | undefined>(),
    scrapBatchApproval: json<{ ids: ScrapRequest['id'][]; status: ScrapState; approvalRemark: string }, void>(),
    approvalSealInfo: json<SealStep, void>(),
    approvalSealInfoBatch: json<SealVerdict, void>(),
    cancelSealInfo: json<SealStep, void>(),
    deleteSeal: json<Pick<SealUse, 'sealApprovalId'> & { deleteFlag: 'INVALID'; approvalState: 'Invalid' }, void>(),
    sealApprovalList: json<SealQuery, Page<SealUse>>(),
    sealApprovalAdd: json<SealUseEntry, void>(),
    sealApprovalSubmit: json<{ ids: SealUse['sealApprovalId'][]; moduleId: number }, void>(),
    /** Which seals there are, and for what they are used. */
    sealTypeList: byPage<SealWordQuery, Page<SealWord>>(),
    sealUseInfoList: byPage<SealWordQuery, Page<SealWord>>(),
    updateSeal: json<SealUseEntry & Pick<SealUse, 'approvalState' | 'sealApprovalId' | 'sqBillNo'>, void>(),
    getSelfishVehicleName: byPage<VehicleQuery & { vehicleName?: string }, Page<string> | undefined>(),
    selfishVehicleAdd: json<VehiclePurchase, void>(),
    selfishVehicleDelete: json<Pick<OwnVehicle, 'selfishVehicleId'>, void>(),
    selfishVehicleList: json<VehicleQuery, Page<OwnVehicle>>(),
    selfishVehicleManageListSearch: byPage<{ type?: string; vehicleName?: string }, Page<OwnVehicle> | undefined>(),
    selfishVehicleStart: json<VehicleStart, void>(),
    selfishVehicleUpdateApplicationStatus: json<Pick<OwnVehicle, 'selfishVehicleId'> & { applicationStatus: 'ABATE' }, void>(),
    selfishVehicleUpdatePlateNumber: json<Pick<OwnVehicle, 'selfishVehicleId' | 'plateNumber'>, void>(),
    getSpeedScope: json<Pick<PlanItem, 'concreteTasksItemId'>, { least?: number; most?: number } | undefined>(),
    auditStaffSearch: json<{ billNo?: string; approvalType?: string }, ApprovalStep[] | undefined>(),
    technologyCustomerSampleSubmit: json<SampleApplyIds & { moduleId: number }, void>(),
    submitTransport: json<{ dispatchNos: FreightCost['dispatchNo'][]; moduleId: number }, void>(),
    /** Refuses those that say something wrong of what a trip has cost. */
    checkTravelCostApproval: json<{ dispatchNos: CostApplication['dispatchNo'][] }, void>(),
    travelCostApprovalList: json<ExpenseQuery, Page<TravelClaim>>(),
    travelCostBatchApproval: json<ExpenseVerdict & Ids, void>(),
    getTravelCostbyDepart: json<{ depart?: string | number }, { itemList?: CostItem[] } | undefined>(),
    valuationDel: json<Pick<Rent, 'rentId'>, void>(),
    vehicleBestowAdd: json<VehicleUseEntry, void>(),
    vehicleBestowDelete: json<Pick<VehicleUse, 'vehicleBestowId'>, void>(),
    vehicleBestowList: json<{ status?: UseState; vehicleBestowId?: VehicleUse['vehicleBestowId']; billNo?: string }, Page<VehicleUse>>(),
    vehicleBestowSubmit: json<{ ids: VehicleUse['vehicleBestowId'][]; moduleId: number }, void>(),
    vehicleBestowUpdate: json<VehicleUseEntry & Pick<VehicleUse, 'vehicleBestowId'>, void>(),
    vehicleBestowUpdateStatus: json<Pick<VehicleUse, 'vehicleBestowId'> & { status: 'ABATE' }, void>(),
    vehiclePurchaseUpdate: json<VehiclePurchaseChange, void>(),
    addVehicleRefuelingReimbursement: json<RefuellingEntry, void>(),
    approvalVehicleRefuelingReimbursement: json<RefuellingVerdict, void>(),
    cancelVehicleRefuelingReimbursement: json<RefuellingMove, void>(),
    deleteVehicleRefuelingReimbursement: json<RefuellingMove, void>(),
    updateVehicleRefuelingReimbursement: json<RefuellingEntry & Pick<Refuelling, 'id'>, void>(),
    vehicleRefuelingReimbursementSubmit: json<{ ids: Refuelling['id'][]; moduleId: number }, void>(),
    vehicleRefuelingReimbursementList: json<{ status?: RefuellingState; id?: Refuelling['id']; billNo?: string }, Page<Refuelling>>(),
    waitSuperiorBatch: json<CountedVerdict, void>(),
    listWorkbenchesFilePage: json<WorkFileQuery, Page<WorkFile> | undefined>(),
    workPlanPageItem: json<{ type: PlanType } & Pick<PlanItem, 'concreteTasksItemId'>, PlanItem | undefined>(),
    workPlanPageList: json<{ type: PlanType }, Page<PlanItem>>(),
    workPlanSubmit: json<
      Pick<PlanItem, 'workExecutionId'> & {
        concreteTasksItemReportList: (Pick<PlanItem, 'concreteTasksItemId'> & Pick<PlanReport, 'debriefing' | 'speed'>)[];
      },
      void
    >(),
    workPlanStart: json<Pick<PlanItem, 'workExecutionId' | 'concreteTasksItemId'>, void>(),
    /** Those who are in charge of something that is planned. */
    staffPull: json<PageQuery<'current' | 'size'> & { state: 'Wait_Audit'; staffName?: string }, Page<StaffRecord>>(),
    updateWriteFileInformation: json<RewrittenFile, void>(),
  }),
};
