import type { WrittenDate } from '@/core/unit/dates';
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
import { byIndex, byPage, change, get, group, type Id, json, type PageOf, paged, type PageQuery } from './endpoint';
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
  IntangibleQuery,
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

/** The ids of samples or of materials for them, and the page on which something is done with them. */
interface SampleIds {
  ids: (Id | undefined)[];
  moduleId: number;
}
interface SampleApplyIds {
  idList: (Id | undefined)[];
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
    updateListingMyProfile: change<MaterialIds>(),
    deleteMyProfile: change<MaterialIds>(),
    saveMyProfile: change<StudyMaterialEntry>(),
    saveMyProfileBatchSubmit: change<MaterialIds & { pageId: number }>(),
    updateCancelMyProfile: change<MaterialIds>(),
    updateMyProfile: change<StudyMaterialEntry & Pick<StudyMaterial, 'id'>>(),
    updateBatchApprovalProfile: change<MaterialIds & { approvalOperate: string; approvalRemark: string }>(),
    listProfileByTypePage: get(),
    listProfileManagePage: get<{ current?: number; size?: number; profileStatus: MaterialState }, PageOf<StudyMaterial>>(),
    getProfileManageByBillNo: get<{ approveNo?: string }, StudyMaterial | undefined>(
      '/adminCenter/intangibleAssets/profile/app/getProfileManageByBillNo',
    ),
    listProfileNameByTypePage: get(),
    listProfileNameHistoryPage: get<{ needFiltered: true; fileName?: string }, PageOf<{ name?: string }>>(),
    listProfileNameManagePage: get(),
    listProfileStaffByTypePage: get(),
    updateUndercarriageMyProfile: change<MaterialIds>(),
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
  auditTime?: WrittenDate;
  auditState?: string;
  approvalStatus?: string;
  operationStatus?: string;
  /** The approver's remark. */
  approvalRemark?: string;
}

/** A bill with its approval, in the list of the approval centre. */
export interface ApprovalRow {
  id?: Id;
  /** The id of the bill. */
  dispatchId?: Id;
  subOrderId?: Id;
  approvalType?: string;
  approvalTypeName?: string;
  /** The page of the bill, given by the number of its authority. */
  moduleId?: number;
  /** The bill's number. */
  dispatchNo?: string;
  /** The state of the user's own part in the approval. `status` is the state of the whole approval. */
  auditState?: string;
  status?: string;
  /** The approvers. */
  auditSeeDtoList?: { staffName?: string }[];
  /** When the approval was requested, and by whom. */
  dispatchDate?: string;
  createDate?: string;
  createUser?: string;
}

/** Which approvals a list holds: those that wait for the user or for their branch, or what the user has decided. */
export type ApprovalView = 'PersonalWaitAudit' | 'BranchWaitAudit' | 'ApprovaledHistory';

type ApprovalQuery = PageQuery<'pageIndex' | 'pageSize'>;

/** Searches names in the applications for costs: in one state, or in all. */
type ApplicationSearch = { auditState?: ExpenseState };

type Ids = { ids: Id[] };

/** The suppliers in the requests that were asked for. `ClassAnswer` has the classes of goods. */
type SupplierAnswer = { itemList?: PageOf<{ customerName?: string; customerId?: Id }> } | undefined;

type ClassAnswer = { itemList?: PageOf<{ lable?: string; value?: string | number }> } | undefined;

type RuleId = Pick<NumberingRule, 'codeRuleId'>;

type DocumentId = Pick<ManagedDocument, 'managementId'>;

type DocumentIds = { ids: ManagedDocument['managementId'][] };

type ContractIds = { ids: OtherContract['contractId'][] };

export const vodidiControl = {
  ...profiles,
  ...group('vodidiControl', {
    allApprove: change<{ ids: VehicleUse['vehicleBestowId'][]; status: string; approvalRemark: string }>(),
    allClassSearch: byPage<RequestQuery, ClassAnswer>(),
    allCustomerSearch: byPage<RequestQuery, SupplierAnswer>(),
    applicantSearch: byIndex<ApprovalQuery & { type: ApprovalView; staffName?: string }, PageOf<StaffRecord>>(),
    /** The parts of a plan that single employees have to do. */
    staffPlanPage: json<RecordQuery<'id'>, PageOf<StaffPlan>>(),
    approve: change<PlanVerdict>(),
    getAssignedItem: json<AssignedQuery & Pick<AssignedTask, 'id'>, AssignedTask | undefined>(),
    getAssignedPage: json<AssignedQuery, PageOf<AssignedTask>>(),
    updateAssignedStatus: change<{ updateType: 'start' | 'report'; ids: AssignedTask['id'][]; result?: string }>(),
    /** The leaders who have given tasks to the user. */
    getLeaderNamePut: json<PageQuery<'current' | 'size'> & { leaderName?: string }, PageOf<StaffRecord>>(),
    getByCompany: json<object, GroupSetting[] | undefined>(),
    updateBatchSubmitBySampleManager: change<SampleIds>(),
    updateBatchSubmitBySamplePicking: change<SampleIds>(),
    listCardRecharge: json<RecordQuery<'rechargeId'>, PageOf<Recharge>>(),
    submitCardRecharge: change<OwnedSubmission>(),
    cancelCardRecharge: change<Pick<Recharge, 'rechargeId'>>(),
    approvalCardRecharge: change<{ rechargeIds: (Id | undefined)[]; rechargeState: string; approvalRemark: string }>(),
    updateCardRecharge: change<RechargeEntry & Pick<Recharge, 'rechargeId'> & { moduleId: number }>(),
    deleteCardRecharge: change<Pick<Recharge, 'rechargeId'>>(),
    classSearch: byPage<RequestQuery, ClassAnswer>(),
    /** Whether a purchase without a contract has to be tied to another document. */
    checkIsRelated: json<object, boolean | undefined>(),
    saveCodeRule: change<NumberingRuleEntry>(),
    updateApprovalCodeRule: change<RuleId & { approvalOperate: string; approvalRemark: string }>(),
    updateCodeRule: change<NumberingRuleEntry & RuleId>(),
    listCodeRuleByTypeNamePage: json<PageQuery<'current' | 'size'> & RuleQuery, PageOf<NumberingRule>>(),
    listCodeRulePage: json<RuleQuery, PageOf<NumberingRule>>(),
    getCodeRuleById: json<RuleId, NumberingRule | undefined>(),
    updateCodeRuleSubmit: change<{ ids: NumberingRule['codeRuleId'][]; moduleId: number }>(),
    updateCodeRuleByStatus: change<RuleId>(),
    updateCodeRuleRelease: change<{ ids: NumberingRule['codeRuleId'][] }>(),
    updateBatchDeleteCodeRule: change<{ ids: NumberingRule['codeRuleId'][] }>(),
    listConferenceRoom: json<{ dayTimeEnum: BookableDay }, PageOf<MeetingRoom>>(),
    findConferenceRoomDetail: json<Pick<BookedRoom, 'id' | 'dayTime'>, { conferenceRoomDetailList?: Booking[] } | undefined>(),
    listMyConferenceRoomDetail: json<object, PageOf<BookedRoom>>(),
    saveConferenceRoomDetail: change<BookingEntry>(),
    cancelConferenceRoomDetail: change<Pick<Booking, 'conferenceRoomDetailId'>>(),
    saveConsumptionCardRecharge: change<RechargeEntry & { moduleId: number }>(),
    listContractPage: json<OtherContractQuery, PageOf<OtherContract>>(),
    saveContract: change<OtherContractEntry>(),
    updateBatchApprovalContract: change<ContractIds & { approvalOperate: string; approvalRemark: string }>(),
    updateBatchDeleteContract: change<ContractIds>(),
    updateContract: change<OtherContractEntry & Pick<OtherContract, 'contractId'>>(),
    updateContractSubmit: change<ContractIds>(),
    updateContractByState: change<Pick<OtherContract, 'contractId'>>(),
    costApproval: change<ExpenseVerdict & Pick<CostApplication, 'id'>>(),
    costApprovalList: json<ExpenseQuery & { costDepartId?: Id; customerId?: Id }, PageOf<CostApplication>>(),
    costApprovalCancel: change<Pick<CostApplication, 'id'> & { billNo: string }>(),
    costApprovalDelete: change<Pick<CostApplication, 'id'>>(),
    costApprovalSubmit: change<Pick<CostApplication, 'id'>>(),
    costApprovalSubmitCancel: change<Pick<CostApplication, 'id'> & { billNo: string }>(),
    costApprovalSubmitInsert: change<CostEntry>(),
    costApprovalSubmitUpdate: change<CostEntry>(),
    /** The costs for which a counterparty can be paid. */
    costNameListByUnit: byPage<{ unitId?: Id }, PageOf<CostName>>(),
    /** The kinds of departments that may bear a cost. Empty if all may. */
    findDepartsBySubjectName: json<{ subjectName: string }, { value: string }[] | undefined>(),
    costStaffSearch: byPage<ApplicationSearch & { staffName?: string }, { itemList?: PageOf<StaffRecord> }>(),
    costTransportList: json<ExpenseQuery & { transportType?: TransportType }, PageOf<FreightCost>>(),
    costTransportCancel: change<Pick<FreightCost, 'id'>>(),
    costTransportDelete: change<Pick<FreightCost, 'id'>>(),
    costTransportBatchApproval: change<ExpenseVerdict & Ids>(),
    costTransportSubmitUpdate: change<FreightEntry>(),
    costTransportSubmitInsert: change<FreightEntry>(),
    /** The documents by which goods are moved in this type of transport. */
    costTransportNoSearch: byPage<{ transportType?: TransportType; deliveryApplyNo?: string }, PageOf<TransportDocument>>(),
    costOverStandardList: json<ExpenseQuery, PageOf<ExcessCost>>(),
    costOverStandardBatchApproval: change<ExpenseVerdict & Ids>(),
    customerSearch: byPage<
      ApplicationSearch & { customerName?: string },
      { itemList?: PageOf<{ lable?: string; value?: string | number }> }
    >(),
    listCustomerFolderPage: json<object, PageOf<WorkFolder> | undefined>(),
    updateDepartmentStart: change<VehiclePlace>(),
    searchApprovalDetails: json<{ approvalType?: string; dispatchNo: string }, NonContractPurchase | undefined>(),
    searchApprovalDetailsById: json<
      { dispatchNo: string; stateEnum?: string; approvalType: 'NotTreatyPurchase'; classId?: Id },
      NonContractPurchase | undefined
    >(),
    /** The number of the request from which an order was made. */
    dispatchNoByCorrelationOrderNo: json<{ orderNo?: string }, string | undefined>(),
    updateBatchApprovalDocument: change<DocumentIds & { approvalOperate: 'Agree' | 'Refuse' }>(),
    updateBatchDeleteDocument: change<DocumentIds>(),
    getDocumentManagementById: json<DocumentId, ManagedDocument | undefined>(),
    listDocumentManagementPage: json<DocumentQuery, PageOf<ManagedDocument>>(),
    saveDocumentManagement: change<DocumentEntry & { moduleId: number }>(),
    updateDocumentManagement: change<DocumentEntry & DocumentId & { moduleId: number }>(),
    updateDocumentManagementSubmit: change<DocumentIds & { moduleId: number }>(),
    updateDocumentManagementByStatus: change<DocumentId>(),
    updateDocumentRelease: change<DocumentIds>(),
    /** The path where the document's file is stored. */
    updateDocumentUrlById: json<DocumentId, string | undefined>(),
    donationForeignList: json<DonationQuery, PageOf<Donation>>(),
    donationForeignAdd: change<DonationEntry>(),
    donationForeignUpdate: change<DonationEntry>(),
    donationForeignDelete: change<Pick<Donation, 'donationId'>>(),
    donationForeignAuditList: change<Ids & { states: DonationState; approvalRemark: string }>(),
    donationForeignCancel: change<Pick<Donation, 'donationId'>>(),
    donationForeignSubmit: change<Ids & { moduleId: number }>(),
    /** The products that the company can give away, and the parties that can get them. */
    donationForeignProductList: byPage<{ productName?: string }, PageOf<DonatedProduct>>(),
    donationForeignUnitList: byPage<{ unitName?: string }, PageOf<{ unitId: Id; unitName: string }>>(),
    saveFile: change<NewWorkFile>(),
    updateFileName: change<{ fileId: Id; fileName: string }>(),
    appGetFiles: byPage<{ selectData?: string; materialType?: Material }, PageOf<WorkFile> | undefined>(),
    getFileInformation: json<Pick<WorkFile, 'fileId'>, WorkFile | undefined>(),
    saveFileReadLog: change<Pick<WorkFile, 'fileId'>>(),
    getFileCodeByCodeType: json<CodeQuery, IssuedCode | undefined>(),
    removeFileInformation: change<{ folderId?: Id; fileIds: Id[] }>(),
    listFileTypeNamePage: json<PageQuery<'current' | 'size'> & { documentTypeName?: string }, PageOf<DocumentType>>(),
    updateFileViewPermissions: change<{ fileId: Id; fileStatus: FileStatus }>(),
    exportApprovalList: json<{ status: ExportState }, PageOf<ExportRequest>>(),
    exportApprovalDetail: json<Pick<ExportRequest, 'id' | 'exportNo'>, ExportRequest | undefined>(),
    exportBatchApproval: change<{ ids: ExportRequest['id'][]; status: ExportState; approvalRemark: string }>(),
    finishSampleApply: change<SampleApplyIds>(),
    saveFolder: change<FolderEntry>(),
    updateFolder: change<FolderEntry & Pick<WorkFolder, 'folderId'>>(),
    removeFolderSubordinate: change<{ folderId: Id; fileId: Id }>(),
    saveFolderSubordinate: change<{ folderId: Id; fileId: Id }>(),
    listFolderSubordinateByFolderId: json<{ folderId: Id; materialType: Material }, PageOf<WorkFile> | undefined>(),
    approvalSearchChoose: json<object, { approvalEnum?: string } | undefined>(),
    approvalForWaitAuditSearch: byIndex<ApprovalQuery, PageOf<ApprovalRow>>(),
    approvalForHistorySearch: byIndex<ApprovalQuery, PageOf<ApprovalRow>>(),
    approvalForPersonageSearch: byIndex<ApprovalQuery & { type: 'Initiated'; outApprovalTypes: string[] }, PageOf<ApprovalRow>>(),
    approvalForWaitAuditOtherSearch: byIndex<ApprovalQuery, PageOf<ApprovalRow>>(),
    removeFolder: change<Pick<WorkFolder, 'folderId'>>(),
    inspectPage: json<PlanLinesQuery, PageOf<PlanLine>>(),
    getInsuranceNameSelect: byPage<{ state?: string; insuranceName?: string }, PageOf<Insurance> | undefined>(),
    insuranceManagerAudit: change<
      Pick<Insurance, 'insuranceManageId' | 'parentInsuranceManageId' | 'state'> & { approvalRemark: string }
    >(),
    insuranceManagerAdd: change<InsuranceEntry>(),
    insuranceManagerUpdate: change<InsuranceEntry & Pick<Insurance, 'insuranceManageId'>>(),
    insuranceManagerList: json<Pick<Insurance, 'state' | 'insuranceManageId'> & { billNo?: string }, PageOf<Insurance>>(),
    insuranceManagerCancel: change<Pick<Insurance, 'insuranceManageId'>>(),
    insuranceManagerDel: change<Pick<Insurance, 'insuranceManageId'>>(),
    insuranceManagerSubmit: change<{ ids: Insurance['insuranceManageId'][]; moduleId: number }>(),
    insuranceManagerCompensate: change<Pick<Insurance, 'insuranceManageId' | 'compensateMoneySum'>>(),
    insuranceManagerHandle: change<Pick<Insurance, 'insuranceManageId' | 'contractNo'>>(),
    insuranceManagerRenewal: change<InsuranceRenewal>(),
    judgeSetAllDepartmentEmployees: json<Pick<WorkPlan, 'monthlyPlanId'>, boolean>(),
    landAuditBatch: change<OwnedVerdict>(),
    landList: json<OwnedQuery<'landId'>, PageOf<Land>>(),
    landDetail: json<OwnedQuery<'landId'>, Land | undefined>(),
    landTaxList: byPage<{ taxName?: string }, PageOf<TaxCategory>>(),
    landReckonObjectList: byPage<object, TaxObject[] | undefined>(),
    landCancel: change<Pick<Land, 'landId'>>(),
    landDel: change<Pick<Land, 'landId'>>(),
    landSubmit: change<OwnedSubmission>(),
    landUpdate: change<LandEntry>(),
    landAddVersionOne: change<LandEntry>(),
    landBuy: change<LandPayment, LandAnswer>(),
    landCertificate: change<LandCertificate, LandAnswer>(),
    leaseOtherAudit: change<Pick<Lease, 'leaseId' | 'state'> & { approvalRemark: string }>(),
    leaseOtherAdd: change<LeaseEntry>(),
    leaseOtherUpdate: change<LeaseEntry & Pick<Lease, 'leaseId'>>(),
    leaseOtherCancel: change<Pick<Lease, 'leaseId'>>(),
    leaseOtherDel: change<Pick<Lease, 'leaseId'>>(),
    leaseOtherList: json<Pick<Lease, 'state' | 'leaseId'> & { billNo?: string }, PageOf<Lease>>(),
    leaseOtherSubmit: change<{ ids: Lease['leaseId'][]; moduleId: number }>(),
    leaseOtherRenewal: change<Pick<Lease, 'leaseId' | 'leaseEndTime' | 'rentTerm'>>(),
    maintainUpdate: change<MaintenanceApplication>(),
    maintainList: json<{ status: MaintenanceState }, PageOf<VehicleMaintenance>>(),
    maintainDetail: json<Pick<VehicleMaintenance, 'vehicleMaintainId'> & { maintainBillNo?: string }, VehicleMaintenance | undefined>(),
    maintainListUserOneself: paged(json<object, PageOf<VehicleMaintenance>>(), 'current', 'pages'),
    maintainListUserOneselfName: json<
      PageQuery<'current' | 'size'> & { vehiclePlateName?: string },
      PageOf<VehicleMaintenance> | undefined
    >(),
    getMaintainPlateNumber: byPage<{ status?: string; plateNumber?: string }, PageOf<string | null> | undefined>(),
    maintainReportAdd: change<RepairReportEntry>(),
    maintainReportApproval: change<{ approvalEnum: 'Already_Ratify' | 'Already_Fail'; ids: VehicleMaintenance['vehicleMaintainId'][] }>(),
    maintainReportCancel: change<Pick<VehicleMaintenance, 'vehicleMaintainId'>>(),
    maintainReportUpdate: change<RepairReportEntry & Pick<VehicleMaintenance, 'vehicleMaintainId'>>(),
    maintainReportApplyForMaintenance: change<MaintenanceApplication>(),
    maintainUpdateFinishStatus: change<MaintenanceEnd>(),
    maintainUpdateStatus: change<{ maintainId: VehicleMaintenance['vehicleMaintainId']; status: 'ABATE' }>(),
    maintainUpdateStatusList: change<{ status: string; ids: VehicleMaintenance['vehicleMaintainId'][]; approvalRemark: string }>(),
    maintenanceAdd: change<UpkeepEntry>(),
    maintenanceList: json<OwnedQuery<'maintenanceId'> & Pick<Upkeep, 'maintenanceWays'>, PageOf<Upkeep>>(),
    maintenanceDetail: json<OwnedQuery<'maintenanceId'>, Upkeep | undefined>(),
    maintenanceApproveBatch: change<CountedVerdict>(),
    maintenanceCancel: change<Pick<Upkeep, 'maintenanceId'>>(),
    maintenanceSubmit: change<OwnedSubmission>(),
    maintenanceUpdate: change<UpkeepEntry>(),
    maintenanceDispatch: change<{ arrDispatch: Dispatched[] }>(),
    maintenanceFakeDelete: change<Pick<Upkeep, 'maintenanceId'>>(),
    maintenanceFindName: byPage<UpkeepNameQuery, PageOf<Upkeep>>(),
    maintenanceSettlement: change<Pick<Upkeep, 'maintenanceId' | 'settlementAmount'>>(),
    monthlyPlanPage: json<RecordQuery<'monthlyPlanId'>, PageOf<WorkPlan>>(),
    monthlyPlanAdd: change<MonthlyPlanEntry>(),
    monthlyPlanSubmit: change<OwnedSubmission>(),
    monthlyPlanCancel: change<Pick<WorkPlan, 'monthlyPlanId'>>(),
    monthlyPlanApproval: change<PlanVerdict>(),
    monthlyPlanEdit: change<MonthlyPlanEntry & Pick<WorkPlan, 'monthlyPlanId'>>(),
    monthlyPlanInspect: json<PlanLinesQuery, { workPlanProjectDTOPage?: PageOf<PlanLine> } | undefined>(),
    monthlyPlanDelete: change<Pick<WorkPlan, 'monthlyPlanId'>>(),
    listMyFolderPage: json<{ materialType: Material }, PageOf<WorkFolder> | undefined>(),
    findNoticeName: byIndex<{ noticeType?: NoticeType; noticeName?: string; status?: string }, PageOf<Notice>>(),
    listNotice: json<RecordQuery<'noticeId'> & { noticeType?: NoticeType }, PageOf<Notice>>(),
    saveNotice: change<NoticeEntry & { noticeType: NoticeType; moduleId: number }>(),
    updateNotice: change<NoticeEntry & Pick<Notice, 'noticeId'>>(),
    submitNotice: change<OwnedSubmission>(),
    cancelNotice: change<Pick<Notice, 'noticeId'>>(),
    approvalNotice: change<OfficeVerdict>(),
    updateNoticeMakeUse: change<Pick<Notice, 'noticeId'> & { makeUse: 'start' | 'stop' }>(),
    deleteNotice: change<Pick<Notice, 'noticeId'>>(),
    notTreatyBatchApproval: change<RequestVerdict>(),
    notTreatyCustomerSearch: byPage<RequestQuery, SupplierAnswer>(),
    notTreatyPurchaseList: json<RequestQuery, PageOf<NonContractPurchase>>(),
    notTreatyPurchaseCancel: change<Pick<NonContractPurchase, 'id' | 'billNo'> & { auditState: RequestState }>(),
    notTreatyPurchaseDelete: change<Pick<NonContractPurchase, 'id'>>(),
    notTreatyPurchaseSubmit: change<Pick<NonContractPurchase, 'id'>>(),
    notTreatyPurchaseSubmitCancel: change<Pick<NonContractPurchase, 'id' | 'billNo'>>(),
    notTreatyPurchaseSubmitInsert: change<NonContractEntry>(),
    notTreatyPurchaseSubmitUpdate: change<NonContractEntry & Pick<NonContractPurchase, 'id'>>(),
    listOfficeSupplies: json<Pick<OfficeSupplies, 'businessStatus'>, PageOf<OfficeSupplies>>(),
    getOfficeSupplies: json<Pick<OfficeSupplies, 'applyNo'>, OfficeSupplies | undefined>(),
    addOfficeSupplies: change<OfficeEntry>(),
    approveOfficeSupplies: change<SuppliesVerdict>(),
    cancelOfficeSupplies: change<Pick<OfficeSupplies, 'id'>>(),
    deleteOfficeSupplies: change<Pick<OfficeSupplies, 'id'>>(),
    editOfficeSupplies: change<OfficeEntry & Pick<OfficeSupplies, 'id'>>(),
    submitOfficeSupplies: change<{ ids: OfficeSupplies['id'][]; moduleId: number }>(),
    paymentApprovalList: json<SpendingQuery, PageOf<PaymentRequest>>(),
    paymentApprovalUpdateStatus: change<SpendingVerdict>(),
    paymentApprovalCustomerList: byPage<{ customerName?: string }, PageOf<PaymentRequest>>(),
    paymentApprovalStaffList: byPage<{ staffName?: string }, PageOf<StaffRecord>>(),
    prePaymentApprovalList: json<ExpenseQuery & { customerId?: Id }, PageOf<PrepaymentApplication>>(),
    prePaymentApprovalAdd: change<PrepaymentEntry>(),
    prePaymentApprovalUpdate: change<PrepaymentEntry>(),
    prePaymentApprovalBatchSubmit: change<Ids>(),
    prePaymentApprovalSubmitCancel: change<Pick<PrepaymentApplication, 'id'>>(),
    prePaymentApprovalCancel: change<Pick<PrepaymentApplication, 'id'>>(),
    prePaymentApprovalDelete: change<Pick<PrepaymentApplication, 'id'>>(),
    prePaymentBatchApproval: change<ExpenseVerdict & Ids>(),
    projectPlanPage: json<RecordQuery<'projectPlanId'>, PageOf<WorkPlan>>(),
    projectPlanAdd: change<ProjectPlanEntry>(),
    projectPlanSubmit: change<OwnedSubmission>(),
    projectPlanCancel: change<Pick<WorkPlan, 'projectPlanId'>>(),
    projectPlanApproval: change<PlanVerdict>(),
    projectPlanEdit: change<ProjectPlanEntry & Pick<WorkPlan, 'projectPlanId'>>(),
    projectPlanInspect: json<PlanLinesQuery, { page?: PageOf<PlanLine> } | undefined>(),
    projectPlanDelete: change<Pick<WorkPlan, 'projectPlanId'>>(),
    getPropertyRightNameSelect: byPage<IntangibleNameQuery, PageOf<Registration>>(),
    propertyRightBuyAuditBatch: change<OwnedVerdict>(),
    propertyRightBuyList: json<IntangibleQuery, PageOf<IntangiblePurchase>>(),
    propertyRightBuyDetail: json<IntangibleQuery, IntangiblePurchase | undefined>(),
    propertyRightBuyAdd: change<PurchaseEntry & { pageId: number }>(),
    propertyRightBuyUpdate: change<PurchaseEntry & Pick<Registration, 'propertyRightId'>>(),
    propertyRightBuyCancel: change<Pick<Registration, 'propertyRightId'>>(),
    propertyRightBuySubmit: change<OwnedSubmission>(),
    propertyRightBuyBuy: change<Bought>(),
    propertyRightBuyDel: change<Pick<Registration, 'propertyRightId'>>(),
    propertyRightBuyRenew: change<BoughtRenewal>(),
    getPropertyRightNameSelectGm: byPage<IntangibleNameQuery, PageOf<IntangiblePurchase>>(),
    propertyRightRegisterAuditBatch: change<OwnedVerdict>(),
    propertyRightRegisterList: json<IntangibleQuery, PageOf<Registration>>(),
    propertyRightRegisterDetail: json<IntangibleQuery, Registration | undefined>(),
    propertyRightRegisterAdd: change<RegistrationEntry & { pageId: number }>(),
    propertyRightRegisterUpdate: change<RegistrationEntry & Pick<Registration, 'propertyRightId'>>(),
    propertyRightRegisterCancel: change<Pick<Registration, 'propertyRightId'>>(),
    propertyRightRegisterDel: change<Pick<Registration, 'propertyRightId'>>(),
    propertyRightRegisterSubmit: change<OwnedSubmission>(),
    propertyRightRegisterRegister: change<Certificate>(),
    propertyRightRegisterRenew: change<Renewal>(),
    purchaseApprovalList: json<SpendingQuery, PageOf<PurchaseRequest>>(),
    purchaseApprovalUpdateStatus: change<SpendingVerdict>(),
    purchaseApprovalStaffList: byPage<{ staffName?: string }, PageOf<StaffRecord>>(),
    receiveAdd: change<MaterialRequisitionEntry>(),
    receiveApprovalList: json<RequestQuery, PageOf<Requisition>>(),
    receiveApprovalDetail: json<Pick<Requisition, 'id' | 'receiveNo'>, Requisition | undefined>(),
    receiveApprovalCancel: change<Pick<Requisition, 'id'>>(),
    receiveApprovalDelete: change<Pick<Requisition, 'id'>>(),
    receiveList: json<RequisitionQuery, PageOf<MaterialRequisition>>(),
    receiveDetail: json<RequisitionQuery, MaterialRequisition | undefined>(),
    /** The work in progress for which material can be requested, and the material. */
    receiveComeNoList: byPage<{ comeNo?: string }, PageOf<Upkeep>>(),
    receiveGoodsList: byPage<{ productName?: string }, PageOf<UpkeepMaterial>>(),
    receiveApprovalSubmit: change<Pick<Requisition, 'id'>>(),
    receiveApprovalSubmitCancel: change<Pick<Requisition, 'id'> & { billNo: string }>(),
    receiveApprovalSubmitUpdate: change<RequisitionEntry & Pick<Requisition, 'id'>>(),
    receiveBatchApproval: change<RequestVerdict>(),
    receiveCancel: change<{ receiveId?: Id }>(),
    receiveSubmit: change<OwnedSubmission>(),
    receiveUpdate: change<MaterialRequisitionEntry>(),
    receiveApprovalSubmitInsert: change<RequisitionEntry>(),
    receiveFakeDelete: change<{ receiveId?: Id }>(),
    listReportDelayRule: json<RecordQuery<'delayRuleId'>, PageOf<DelayRule>>(),
    saveReportDelayRule: change<DelayRuleEntry & { moduleId: number }>(),
    updateReportDelayRule: change<DelayRuleEntry & Pick<DelayRule, 'delayRuleId'>>(),
    submitReportDelayRule: change<OwnedSubmission>(),
    cancelReportDelayRule: change<Pick<DelayRule, 'delayRuleId'>>(),
    approvalReportDelayRule: change<OfficeVerdict>(),
    deleteReportDelayRule: change<Pick<DelayRule, 'delayRuleId'>>(),
    rentAuditBatch: change<OwnedVerdict>(),
    rentList: json<OwnedQuery<'rentId'>, PageOf<Rent>>(),
    rentDetail: json<OwnedQuery<'rentId'>, Rent | undefined>(),
    rentAdd: change<RentEntry & { pageId: number }>(),
    rentUpdate: change<RentEntry>(),
    rentCancel: change<Pick<Rent, 'rentId'>>(),
    rentSubmit: change<OwnedSubmission>(),
    rentConfirm: change<Pick<Rent, 'rentId'>>(),
    rentTakeBack: change<TakingBack>(),
    saleAuditBatch: change<OwnedVerdict>(),
    saleList: json<OwnedQuery<'saleId'>, PageOf<Sale>>(),
    saleDetail: json<OwnedQuery<'saleId'>, Sale | undefined>(),
    saleAdd: change<SaleEntry & { pageId: number }>(),
    saleUpdate: change<SaleEntry>(),
    saleCancel: change<Pick<Sale, 'saleId'>>(),
    saleDel: change<Pick<Sale, 'saleId'>>(),
    saleSubmit: change<OwnedSubmission>(),
    saleConfirm: change<Pick<Sale, 'saleId'>>(),
    approvalSampleApply: change<
      SampleApplyIds & { stateEnum: 'PASS_APPROVE' | 'EXPIRE' | 'ALREADY_REJECT'; approvalRemark: string; moduleId: number }
    >(),
    listSampleApplyPage: json<
      SampleQuery<CustomerSample, 'id' | 'billNo' | 'status' | 'customerName' | 'productName'>,
      PageOf<CustomerSample>
    >(),
    saveSampleApply: change<CustomerSampleEntry & { moduleId: number }>(),
    updateSampleApply: change<CustomerSampleEntry & { moduleId: number } & Pick<CustomerSample, 'id'>>(),
    listSampleCustomerPage: json<SampleQuery<SampledCustomer, 'customerName'>, PageOf<SampledCustomer> | undefined>(),
    listSampleProductPage: json<SampleQuery<SampledProduct, 'productName'>, PageOf<SampledProduct> | undefined>(),
    listSampleBomPage: json<SampleQuery<SampledProduct, 'productId'>, PageOf<SampleBom> | undefined>(),
    listSampleDrawingPage: json<SampleQuery<SampledProduct, 'productId'>, PageOf<SampleDrawing> | undefined>(),
    cancelSampleApply: change<SampleApplyIds>(),
    deleteSampleApply: change<SampleApplyIds>(),
    deleteBatchSamples: change<SampleIds>(),
    listSamplesPage: json<
      SampleQuery<RegisteredSample, 'sampleId' | 'sampleNo' | 'status' | 'customerName' | 'productName'>,
      PageOf<RegisteredSample>
    >(),
    saveSamples: change<RegisteredSampleEntry & { moduleId: number }>(),
    updateSamples: change<RegisteredSampleEntry & { moduleId: number } & Pick<RegisteredSample, 'sampleId'>>(),
    updateBatchApprovalSamples: change<SampleIds & SampleVerdict>(),
    updateSamplesByInvalid: change<Pick<RegisteredSample, 'sampleId'> & { moduleId: number }>(),
    deleteSamplesPicking: change<SampleIds>(),
    listSamplesPickingPage: json<SampleQuery<SamplePicking, 'useId' | 'billNo' | 'status' | 'sampleNo'>, PageOf<SamplePicking>>(),
    listSamplesPickingMaterialPage: json<
      SampleQuery<SampleMaterial, 'productId'> & { materialName?: string },
      PageOf<SampleMaterial> | undefined
    >(),
    saveSamplesPicking: change<SamplePickingEntry>(),
    updateBatchApprovalSamplesPicking: change<SampleIds & SampleVerdict>(),
    updateSamplesPicking: change<SamplePickingEntry & Pick<SamplePicking, 'useId'>>(),
    updateSamplesPickingCancel: change<Pick<SamplePicking, 'useId'> & { moduleId: number }>(),
    updateSamplesPickingClosed: change<Pick<SamplePicking, 'useId'> & { moduleId: number }>(),
    scrapApprovalList: json<{ status: ScrapState }, PageOf<ScrapRequest>>(),
    scrapApprovalDetail: json<Pick<ScrapRequest, 'id' | 'scrapNo'>, ScrapRequest | undefined>(),
    scrapBatchApproval: change<{ ids: ScrapRequest['id'][]; status: ScrapState; approvalRemark: string }>(),
    approvalSealInfo: change<SealStep>(),
    approvalSealInfoBatch: change<SealVerdict>(),
    cancelSealInfo: change<SealStep>(),
    deleteSeal: change<Pick<SealUse, 'sealApprovalId'> & { deleteFlag: 'INVALID'; approvalState: 'Invalid' }>(),
    sealApprovalList: json<SealQuery, PageOf<SealUse>>(),
    sealApprovalAdd: change<SealUseEntry>(),
    sealApprovalSubmit: change<{ ids: SealUse['sealApprovalId'][]; moduleId: number }>(),
    /** The kinds of seals, and the purposes for which they are used. */
    sealTypeList: byPage<SealWordQuery, PageOf<SealWord>>(),
    sealUseInfoList: byPage<SealWordQuery, PageOf<SealWord>>(),
    updateSeal: change<SealUseEntry & Pick<SealUse, 'approvalState' | 'sealApprovalId' | 'sqBillNo'>>(),
    getSelfishVehicleName: byPage<VehicleQuery & { vehicleName?: string }, PageOf<string> | undefined>(),
    selfishVehicleAdd: change<VehiclePurchase>(),
    selfishVehicleDelete: change<Pick<OwnVehicle, 'selfishVehicleId'>>(),
    selfishVehicleList: json<VehicleQuery, PageOf<OwnVehicle>>(),
    selfishVehicleManageListSearch: byPage<{ type?: string; vehicleName?: string }, PageOf<OwnVehicle> | undefined>(),
    selfishVehicleStart: change<VehicleStart>(),
    selfishVehicleUpdateApplicationStatus: change<Pick<OwnVehicle, 'selfishVehicleId'> & { applicationStatus: 'ABATE' }>(),
    selfishVehicleUpdatePlateNumber: change<Pick<OwnVehicle, 'selfishVehicleId' | 'plateNumber'>>(),
    getSpeedScope: json<Pick<PlanItem, 'concreteTasksItemId'>, { least?: number; most?: number } | undefined>(),
    auditStaffSearch: json<{ billNo?: string; approvalType?: string }, ApprovalStep[] | undefined>(),
    technologyCustomerSampleSubmit: change<SampleApplyIds & { moduleId: number }>(),
    submitTransport: change<{ dispatchNos: FreightCost['dispatchNo'][]; moduleId: number }>(),
    /** Rejects if a claim has wrong data about the costs of a trip. */
    checkTravelCostApproval: json<{ dispatchNos: CostApplication['dispatchNo'][] }, void>(),
    travelCostApprovalList: json<ExpenseQuery, PageOf<TravelClaim>>(),
    travelCostBatchApproval: change<ExpenseVerdict & Ids>(),
    getTravelCostbyDepart: json<{ depart?: string | number }, { itemList?: CostItem[] } | undefined>(),
    valuationDel: change<Pick<Rent, 'rentId'>>(),
    vehicleBestowAdd: change<VehicleUseEntry>(),
    vehicleBestowDelete: change<Pick<VehicleUse, 'vehicleBestowId'>>(),
    vehicleBestowList: json<{ status?: UseState; vehicleBestowId?: VehicleUse['vehicleBestowId']; billNo?: string }, PageOf<VehicleUse>>(),
    vehicleBestowSubmit: change<{ ids: VehicleUse['vehicleBestowId'][]; moduleId: number }>(),
    vehicleBestowUpdate: change<VehicleUseEntry & Pick<VehicleUse, 'vehicleBestowId'>>(),
    vehicleBestowUpdateStatus: change<Pick<VehicleUse, 'vehicleBestowId'> & { status: 'ABATE' }>(),
    vehiclePurchaseUpdate: change<VehiclePurchaseChange>(),
    addVehicleRefuelingReimbursement: change<RefuellingEntry>(),
    approvalVehicleRefuelingReimbursement: change<RefuellingVerdict>(),
    cancelVehicleRefuelingReimbursement: change<RefuellingMove>(),
    deleteVehicleRefuelingReimbursement: change<RefuellingMove>(),
    updateVehicleRefuelingReimbursement: change<RefuellingEntry & Pick<Refuelling, 'id'>>(),
    vehicleRefuelingReimbursementSubmit: change<{ ids: Refuelling['id'][]; moduleId: number }>(),
    vehicleRefuelingReimbursementList: json<{ status?: RefuellingState; id?: Refuelling['id']; billNo?: string }, PageOf<Refuelling>>(),
    waitSuperiorBatch: change<CountedVerdict>(),
    listWorkbenchesFilePage: json<WorkFileQuery, PageOf<WorkFile> | undefined>(),
    workPlanPageItem: json<{ type: PlanType } & Pick<PlanItem, 'concreteTasksItemId'>, PlanItem | undefined>(),
    workPlanPageList: json<{ type: PlanType }, PageOf<PlanItem>>(),
    workPlanSubmit: change<
      Pick<PlanItem, 'workExecutionId'> & {
        concreteTasksItemReportList: (Pick<PlanItem, 'concreteTasksItemId'> & Pick<PlanReport, 'debriefing' | 'speed'>)[];
      }
    >(),
    workPlanStart: change<Pick<PlanItem, 'workExecutionId' | 'concreteTasksItemId'>>(),
    /** The staff who are responsible for a plan. */
    staffPull: json<PageQuery<'current' | 'size'> & { state: 'Wait_Audit'; staffName?: string }, PageOf<StaffRecord>>(),
    updateWriteFileInformation: change<RewrittenFile>(),
  }),
};
