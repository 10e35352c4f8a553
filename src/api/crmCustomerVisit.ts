import { byPage, change, group, type Id, json, type PageOf, paged, type PageQuery } from './endpoint';
import type { CrmCustomer, NewTracking, TrackedCustomer } from './records/crm/customers';
import type { CrmMessage, EmployeeRecord, MessageQuery } from './records/crm/messages';
import type {
  CustomerVisit,
  GroupedBy,
  OutVisit,
  RecordTemplate,
  RoleHolder,
  SignRecord,
  Visit,
  VisitGroup,
  VisitRecord,
  VisitReport,
  VisitSign,
} from './records/crm/visits';
import type {
  CommonCustomer,
  CustomerClass,
  CustomerDefinition,
  CustomerPolicy,
  CustomerQueryType,
  CustomerSales,
  CustomerStaff,
  CustomerStaffRole,
  DefinedCustomer,
  PlacedCustomer,
} from './records/crm/customerRecords';
import type { CrmProject, CrmProjectEntry } from './records/crm/projects';
import type {
  CustomerTerms,
  DueCustomer,
  DueQuery,
  IncentiveState,
  Lead,
  LeadChange,
  LeadCount,
  LeadEntry,
  LeadGrouping,
  LeadIncentive,
  LeadSearch,
  LeadState,
  MonitoredLead,
} from './records/crm/leads';
import type { ExecuteType } from './records/crm/contracts';
import type {
  Attribute,
  AttributeSales,
  AttributeType,
  CustomerCost,
  DateType,
  ExpenseCount,
  MonthFigure,
  MonthRange,
  Period,
  Retention,
  RfmValue,
  Share,
  StatisticsView,
  TargetSales,
  TripCount,
  VisitEfficiency,
} from './records/crm/statistics';
import type {
  ActivityExpenseEntry,
  ActivityFileEntry,
  ActivityOrderLine,
  ActivityOrderPricing,
  ActivityPurchaseEntry,
  OpportunityEntry,
  ProjectResult,
  TaskBuyer,
  TaskLeadEntry,
  TaskOrderEntry,
  TaskProduct,
  UseEntry,
} from './records/crm/taskEntries';
import type { PackingUnit } from './records/ordering/orders';
import type {
  ActivityDetail,
  ActivityEntry,
  ActivityGoods,
  ActivityQuery,
  Assessment,
  CrmTask,
  MarketedProduct,
  MarketingAim,
  MarketingArea,
  Opportunity,
  OrderAim,
  ServiceStaff,
  StaffDivision,
  TaskAim,
  TaskBudget,
  TaskExpense,
  TaskFile,
  TaskLead,
  TaskOrder,
  TaskPurchase,
  TaskRoute,
  TaskSource,
  TaskType,
  TaskUse,
} from './records/crm/tasks';

type SalesQuery = { customerName?: string; startTime?: string; endTime?: string };

type OneCustomer = PageQuery<'current' | 'size'> & { companyId?: Id };

type Named = { companyId?: Id; companyName?: string };

/** The search conditions for what was won in a task. */
type WonQuery = { projectId?: string; activitySource: TaskSource; customerId?: Id };

export const crmCustomerVisit = group('crmCustomerVisit', {
  saveActivityFile: change<ActivityFileEntry>(),
  getActivityGoodsBudget: json<{ marketingActivityId?: string }, TaskBudget | undefined>(),
  addActivityOrder: change<TaskOrderEntry>(),
  getActivityUserPageList: json<ActivityQuery & { detailType: ActivityDetail }, PageOf<ActivityEntry & Assessment & ActivityGoods>>(),
  getActivityUserDisPageList: json<ActivityQuery & { detailType: 'USER_DISTRIBUTION' }, PageOf<StaffDivision>>(),
  additionActivityOrder: json<ActivityOrderPricing, { orderMerchandiseDTO?: ActivityOrderLine[] } | undefined>(),
  getAnalyzeCustomerName: byPage<{ customerName?: string }, PageOf<{ customerId?: Id; customerName?: string }>>(),
  /** One screen sends the typed text as `condition`, another one as `staffName`. */
  getAnalyzeStaffName: byPage<{ condition?: string; staffName?: string }, PageOf<{ staffId?: Id; staffName?: string }>>(),
  getVisitEfficiencyPage: byPage<Period & { staffId?: Id; customerId?: Id }, PageOf<VisitEfficiency>>(),
  getAnalyzeVisitRecordPage: byPage<Period & { staffId?: Id }, PageOf<VisitRecord & { staffName?: string }>>(),
  queryAttrVisitTemplate: json<object, RecordTemplate | '' | undefined>(),
  updateByRsultById: change<ProjectResult>(),
  getCluePage: byPage<WonQuery, PageOf<TaskLead>>(),
  getClueAddPeopleListDown: json<{ clueCustomerType: LeadState; addPeople?: string }, PageOf<{ addPeople?: string; addPeopleId?: Id }>>(),
  /** Adds a lead. A `TaskLeadEntry` is a lead that was found during a task. */
  addClueCustomer: change<LeadEntry | TaskLeadEntry>(),
  getClueCustomerListDown: json<{ clueCustomerType: LeadState; companyName?: string }, PageOf<Named>>(),
  getClueCustomerPageDetail: json<{ crmCompanyId?: Id }, CrmCustomer | undefined>(),
  getClueCustomerPageList: json<{ clueCustomerType: LeadState; companyId?: Id; addPeopleId?: Id }, PageOf<Lead>>(),
  updateClueCustomer: change<LeadChange>(),
  getClueDistribution: json<LeadSearch & { groupType: LeadGrouping }, LeadCount[] | undefined>(),
  getClueInfoPageList: json<LeadSearch, PageOf<Lead>>(),
  getClueIncentivePageList: json<
    { approvalStatus: IncentiveState; incentiveNo?: string; companyName?: string; startTime?: string; endTime?: string },
    PageOf<LeadIncentive>
  >(),
  getClueIncentiveDetail: json<{ incentiveId?: Id }, LeadIncentive | undefined>(),
  approveClueIncentive: change<{ incentiveIds: Id[]; approvalStatus: IncentiveState; approvalRemark: string }>(),
  cancelClueIncentive: change<{ incentiveIds: Id[] }>(),
  /** Leads whose tracking is due. */
  getClueNotTrackPageList: json<DueQuery, PageOf<DueCustomer>>(),
  getClueNotTrackPageDetail: json<Named, TrackedCustomer | undefined>(),
  getCluePageListByStaffIdsDetail: json<
    { activityNo?: string; activityType?: TaskType | TaskSource; companyName?: string; marketActivityId?: string },
    TaskLead[] | undefined
  >(),
  addClueTrackDetail: change<NewTracking>(),
  getClueTrackDepartmentDown: json<
    { customerType: string; saleSupervisorDepartName?: string },
    PageOf<{ saleSupervisorDepartName?: string; saleSupervisorDepartId?: Id }>
  >(),
  getClueTrackMonitorPageList: json<
    { saleSupervisorDepartId?: Id; saleSupervisorId?: Id; startTime?: string; endTime?: string },
    PageOf<MonitoredLead>
  >(),
  getClueTrackSaleSupervisorDown: json<
    { status: number; saleSupervisor?: string },
    PageOf<{ saleSupervisor?: string; saleSupervisorId?: Id }>
  >(),
  getCompanyClassSalesByCondition: json<Required<Period> & { classId?: Id }, TargetSales | undefined>(),
  selectCompanyPolicyList: json<OneCustomer, PageOf<CustomerPolicy> | undefined>(),
  getApproveContractCustomerDown: json<
    PageQuery<'current' | 'size'> & { executeType: ExecuteType; workflowFlag: 'Approval_Agree'; companyName?: string },
    PageOf<{ companyName?: string; companyId?: Id }>
  >(),
  /** Costs of customers: `getCostListAll` has a sum for each, `getCostListDetail` single bills. The next two are for one customer. */
  getCostListAll: byPage<Period & { customerId?: Id }, PageOf<CustomerCost>>(),
  getCostListDetail: byPage<Period & { customerId?: Id }, PageOf<CustomerCost>>(),
  getCostListAllDetail: json<PageQuery<'current' | 'size'> & Period & { customerId?: Id }, PageOf<CustomerCost> | undefined>(),
  getCostListDetailDetail: json<PageQuery<'current' | 'size'> & Period & { customerId?: Id }, PageOf<CustomerCost> | undefined>(),
  /** What was done to keep customers, in four methods like those for costs. */
  getRetentionListAll: byPage<Period & { customerId?: Id }, PageOf<Retention>>(),
  getRetentionListDetail: byPage<Period & { customerId?: Id }, PageOf<Retention>>(),
  getRetentionListAllDetail: json<PageQuery<'current' | 'size'> & Period & { customerId?: Id }, PageOf<Retention> | undefined>(),
  getRetentionListDetailDetail: json<PageQuery<'current' | 'size'> & Period & { customerId?: Id }, PageOf<Retention> | undefined>(),
  getRfmValuePage: byPage<{ type: StatisticsView; customerId?: Id; rfmType?: string }, PageOf<RfmValue>>(),
  getExpenseStatisticsPage: byPage<Period & { type: StatisticsView; staffId?: Id }, PageOf<ExpenseCount>>(),
  getTripStatisticsPage: byPage<Period & { staffId?: Id }, PageOf<TripCount>>(),
  getCostStaffName: byPage<{ staffName?: string }, PageOf<{ staffName?: string; staffId?: Id }>>(),
  /** All customers, or those of one category. */
  getCrmCompanyPage: json<{ customerType?: CrmCustomer['customerType']; companyId?: Id }, PageOf<DefinedCustomer>>(),
  selectCrmCompanyList: json<OneCustomer, DefinedCustomer[] | undefined>(),
  updateCrmCompanyByCrmid: change<CustomerDefinition & { crmCompanyId?: Id; definitionFlag: 'DEFINITION' }>(),
  getCrmCompanyClassifyPageList: json<OneCustomer, PageOf<CustomerClass>>(),
  getAddCustomer: byPage<{ projectId?: string; campaignAim?: OrderAim; companyName?: string }, PageOf<TaskBuyer>>(),
  /** What was bought for a market activity. */
  getApproveCustomerDown: byPage<
    { activityNo?: string; taskType: 'Sample_Buy'; marketingActivityId?: string; approveNo?: string },
    PageOf<{ approveNo?: string; supplierName?: string }>
  >(),
  getCustomerInfo: json<
    { customerQueryType: CustomerQueryType; province?: string; city?: string; area?: string; customerName?: string },
    PageOf<CommonCustomer>
  >(),
  getCustomerName: byPage<{ isLogis?: boolean; customerName?: string }, PageOf<{ customerId?: Id; customerName?: string }>>(),
  pageQueryCustomerActivityProduct: byPage<
    { projectId?: string; customerId?: Id; productName?: string },
    PageOf<{ product: TaskProduct; packingUnitDTO?: PackingUnit }>
  >(),
  getCustomerBrandSalesByCustomer: json<Required<Period> & { customerId?: Id }, TargetSales | undefined>(),
  getCustomerClassSalesByCustomer: json<Required<Period> & { customerId?: Id }, TargetSales | undefined>(),
  getCustomerIdentityTypeAll: json<{ crmCustomerType?: string }, PageOf<string>>(),
  /** The customers within `distance` kilometres of a position. */
  getCustomerInfoMap: json<
    { latitude: number; longitude: number; distance: string; customerName?: string },
    PlacedCustomer[] | undefined
  >(),
  /** Customers whose tracking is due. */
  getCustomerNotTrackPageList: json<DueQuery, PageOf<DueCustomer>>(),
  getCustomerNotTrackPageListDetails: json<{ companyId?: Id }, TrackedCustomer | undefined>(),
  getCustomerSalesMonthPlanPage: json<SalesQuery, PageOf<CustomerSales>>(),
  getCustomerSalesMonthQuarterPlanPage: json<SalesQuery, PageOf<CustomerSales>>(),
  getCustomerSalesPlanPage: json<SalesQuery, PageOf<CustomerSales>>(),
  getCustomerStaffRole: paged(json<{ companyId?: Id; crmCompanyId?: Id; flag?: boolean }, PageOf<RoleHolder>>(), 'current', 'pageSize'),
  getCustomerStaffRolePage: json<OneCustomer, PageOf<CustomerStaff>>(),
  updateCustomerStaffRoleByid: change<Pick<CustomerStaffRole, 'staffId' | 'staffRoleId' | 'businessRoleType'>>(),
  getCustomerTrackDetail: json<Named, CrmCustomer | undefined>(),
  getCustomerTrackCustomerDown: json<{ status: string; companyName?: string }, PageOf<Named>>(),
  getCustomerTrackPolicy: json<Named, CustomerTerms | undefined>(),
  getCustomerTrackSaleSupervisorDown: json<
    { status: string; saleSupervisor?: string },
    PageOf<{ saleSupervisor?: string; saleSupervisorId?: Id }>
  >(),
  getCustomerType: json<object, PageOf<{ crmCustomerType?: string }>>(),
  getCustomerVisitItem: json<{ companyId?: Id; crmCompanyId?: Id; companyName?: string }, CustomerVisit[] | undefined>(),
  addCustomerVisitSign: change<VisitSign>(),
  getCustomerVisitSign: json<{ id?: Id }, SignRecord | undefined>(),
  /** `sign` is the subject: 0 for business trips, 1 for all others. */
  getCustomerVisitTask: byPage<{ businessStatus: string; sign: number; id?: Id }, PageOf<Visit>>(),
  getCustomerVisitTaskClose: byPage<
    { responsibleType: GroupedBy; customerId?: Id; customerName?: string; staffName?: string },
    PageOf<VisitGroup>
  >(),
  getDepartNameDown: json<
    PageQuery<'current' | 'size'> & { executeType: ExecuteType; departName?: string },
    PageOf<{ departName?: string; departId?: Id }>
  >(),
  getSearchDown: json<
    PageQuery<'current' | 'size'> & {
      dateTypeEnum: DateType;
      attributeTypeEnum: AttributeType;
      statisticsTime?: string;
      condition?: string;
    },
    PageOf<Attribute>
  >(),
  getBrandClassStatisticsPage: byPage<
    Period & { dateTypeEnum: DateType; attributeTypeEnum: AttributeType; attributeId?: Id },
    PageOf<AttributeSales>
  >(),
  savaExpenseReimbursement: change<ActivityExpenseEntry>(),
  /** The customers or colleagues for whom there are records of visits. */
  getFileVisitResult: byPage<{ responsibleType: GroupedBy; customerName?: string; staffName?: string }, PageOf<VisitGroup>>(),
  getrecommendPersonPageList: json<{ recommendPerson?: string }, PageOf<string>>(),
  handling: change<{ serviceStaffId?: string; serviceId?: string; handlingResult: string }>(),
  getIndustryForPage: json<{ industryName?: string }, PageOf<{ industryName?: string; industrySubdivisionId?: Id }>>(),
  getInfoNews: byPage<MessageQuery, PageOf<CrmMessage>>(),
  getMarketingAim: byPage<{ projectId?: string }, PageOf<MarketingAim>>(),
  getMarketingArea: byPage<{ projectId?: string }, PageOf<MarketingArea>>(),
  getMarketingAreaCount: json<{ projectId?: string }, { count?: number } | undefined>(),
  getMarketNameForPage: json<{ marketName?: string }, PageOf<{ marketName?: string }>>(),
  getMarketTaskBuyByNoForApp: json<ActivityQuery & { taskType: 'Sample_Buy'; approveNo?: string }, PageOf<TaskPurchase>>(),
  getMarketTaskBuyDetailByNoForApp: json<
    { activityNo?: string; activityType?: TaskType; detailType: 'USER_DISTRIBUTION'; marketActivityId?: string; approveNo?: string },
    TaskPurchase | undefined
  >(),
  getMarketTaskExpensePageList: json<
    ActivityQuery & { detailType: 'ACTIVITY_GOODS'; taskType: 'Expense_Reimbursement' },
    PageOf<TaskExpense>
  >(),
  getMarketTaskUseByNo: json<ActivityQuery & { detailType: 'ACTIVITY_GOODS' }, PageOf<TaskUse>>(),
  addOpportunity: change<OpportunityEntry>(),
  getOpportunityForPage: byPage<{ projectId?: string; opportunitySourceEnum: 'MARKETING_MANAGEMENT' }, PageOf<Opportunity>>(),
  getOrder: byPage<WonQuery & { campaignAim?: OrderAim }, PageOf<TaskOrder>>(),
  getOrderDetails: byPage<WonQuery & { orderNo?: string }, PageOf<TaskOrder>>(),
  /** The customers who have ordered in a task. */
  getOrderCustomer: byPage<
    { projectId?: string; campaignAim?: OrderAim; marketingActivityId?: string; activitySource?: TaskSource; customerName?: string },
    PageOf<{ customerName?: string; customerId?: Id }>
  >(),
  getOtherServiceAppForChart: json<MonthRange, MonthFigure[] | undefined>(),
  getOtherServiceAppForPieChart: json<MonthRange, Share[] | undefined>(),
  getAddProduct: json(),
  getProduct: byPage<{ projectId?: string }, PageOf<MarketedProduct>>(),
  getProductCount: json<{ projectId?: string }, { orderNumber?: number; sales?: number } | undefined>(),
  getProjectName: byPage<{ isLogis?: boolean; projectName?: string }, PageOf<{ projectId?: Id; projectName?: string }>>(),
  getCrmProjectPage: byPage<{ customerId?: Id; projectId?: Id; startTime?: string; endTime?: string }, PageOf<CrmProject>>(),
  addCrmProject: change<CrmProjectEntry>(),
  updateCrmProject: change<CrmProjectEntry & { projectId?: Id }>(),
  getRole: json(),
  getSaleCustomerDataList: byPage<SalesQuery, PageOf<CustomerSales>>(),
  getSaleCustomerInvoiceDataList: byPage<SalesQuery, PageOf<CustomerSales>>(),
  savaSampleBuy: change<ActivityPurchaseEntry>(),
  statisticsEmployeeRecord: json<object, EmployeeRecord | undefined>(),
  getTaskAim: json<{ developmentId?: string }, TaskAim | undefined>(),
  getTaskLine: json<{ developmentId?: string }, TaskRoute | undefined>(),
  savaUseGoods: change<UseEntry>(),
  /** The customers whom the user can visit, with their positions. */
  getVisitCustomerDown: byPage<{ companyName?: string }, PageOf<CrmCustomer>>(),
  addVisitOut: change<OutVisit>(),
  addVisitResult: change<VisitReport & { visitId?: Id }>(),
  getVisitResult: byPage<{ projectId?: Id }, PageOf<VisitRecord>>(),
  getVisitResultDetail: json<{ id?: Id }, VisitRecord | undefined>(),
  /** The number for a new visit record. */
  getVisitRecordNumber: json<{ visitId?: Id }, string>(),
  getVisitResultById: byPage<{ customerId?: Id; staffId?: Id }, PageOf<Visit>>(),
  updateVisitResult: change<VisitReport & { id?: Id; visitId?: Id }>(),
  getVisitTaskCloseById: byPage<{ customerId?: Id; staffId?: Id }, PageOf<Visit>>(),
  getActivityFilePage: json<ActivityQuery & { isPlanned: boolean }, PageOf<TaskFile>>(),
  signActivityCustomer: change<{ id?: string }>(),
  /** The tasks of one kind in a state. */
  getCrmTaskPage: byPage<{ taskType: TaskType; status: string }, PageOf<CrmTask>>(),
  /** The staff who take part in a service: all of them, or only the user. */
  getOtherServiceStaffPage: byPage<{ otherServiceId?: string; type: '0' | '1' }, PageOf<ServiceStaff>>(),
});
