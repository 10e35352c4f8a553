import { byPage, change, group, type Id, json, type PageOf, type Typed } from './endpoint';
import type { PlacedCustomer } from './records/crm/customerRecords';
import type { LifeStage } from './records/crm/customers';
import type { ContractState, CustomerContract, ExecuteType } from './records/crm/contracts';
import type {
  Adjustment,
  ChanceEntry,
  CompetingProduct,
  CustomerSize,
  Definition,
  DefinitionQuery,
  Expectation,
  ExpectationGroup,
  FunnelLayer,
  Interaction,
  InteractionEntry,
  LifeCustomer,
  OfferedProduct,
  ProblemCustomer,
  ProblemState,
  ProgressQuery,
  SuccessChance,
  SurveyedProduct,
  TargetChange,
  TargetEntry,
} from './records/crm/lifeCycle';

type Unsigned = { signType: 'UNSIGNED'; customerLifeStatus: LifeStage };

export const crmCompany = group('crmCompany', {
  getCustomerContractForPage: byPage<Unsigned & DefinitionQuery, PageOf<{ targetProductChangeDTOS?: TargetChange[] }> | undefined>(),
  addCustomerDemandSurvey: change<{
    crmCompanyId?: Id;
    customerAnalysisDetailId: Id;
    demandDocument: string;
    customerProductDTOs: SurveyedProduct[];
  }>(),
  getCustomerExpectationForPage: byPage<ProgressQuery, PageOf<ExpectationGroup>>(),
  addCustomerExpectationInfo: change<{ customerExpectationDTOS: Expectation[] }>(),
  modifyCustomerExpectationInfo: change<{ customerExpectationDTOS: Expectation[]; customerId: Id; operateFlag: Id }>(),
  customerLifeCycleAdjustment: change<{ customerIds: (Id | undefined)[]; lifeAdjustmentType: Adjustment }>(),
  getCustomerFunnel: json<object, FunnelLayer[] | undefined>(),
  /** The customers within `radius` metres of a position. */
  getCustomerMap: json<{ latitude: number; longitude: number; radius: Typed; customerName?: string }, PlacedCustomer[] | undefined>(),
  getCustomerProductForPage: byPage<{ customerLifeStatus?: LifeStage; customerName?: string }, PageOf<LifeCustomer>>(),
  getCustomerSupplierForPage: byPage<{ customerSupplierName?: string }, PageOf<{ customerSupplierName?: string }>>(),
  addCustomerTargetCommodity: change<TargetEntry>(),
  updateCustomerTargetCommodity: change<TargetEntry>(),
  addCustomerVieProductAnalysis: change<{ crmCompanyId?: Id; customerSizeType?: CustomerSize; customerProductDTOs: CompetingProduct[] }>(),
  pageQueryDepartmentName: byPage<Unsigned & { departmentName?: string }, PageOf<{ departmentName?: string; departmentId?: Id }>>(),
  pageQueryExchangesCustomerLeader: byPage<{ customerId?: Id; leaderName?: string }, PageOf<{ leaderName?: string; leaderId?: Id }>>(),
  getExecutiveInteractionForPage: byPage<ProgressQuery, PageOf<Interaction>>(),
  modifyExecutiveInteractionInfo: change<InteractionEntry>(),
  saveExecutiveInteractionInfo: change<InteractionEntry>(),
  improveCustomerExpectation: change<{ operateFlag?: Id; improveMethod: string }>(),
  pageQueryLifeCustomer: byPage<{ customerLifeStatus: LifeStage; customerName?: string }, PageOf<LifeCustomer>>(),
  getProductForPage: byPage<{ customerId?: Id; productName?: string }, PageOf<OfferedProduct | null>>(),
  pageQuerySeedCustomerAnalysisDetail: byPage<DefinitionQuery, PageOf<Definition> | undefined>(),
  startUseClueCustomer: change<{ crmCompanyId?: Id }>(),
  getSuccessChanceForPage: byPage<ProgressQuery, PageOf<SuccessChance>>(),
  addSuccessChanceInfo: change<ChanceEntry>(),
  updateSuccessChanceInfo: change<ChanceEntry>(),
  pageQueryTargetCustomer: byPage<Unsigned & { customerName?: string }, PageOf<{ customerName?: string; customerId?: Id }>>(),
  getProblemCustomerForPage: byPage<{ status: ProblemState }, PageOf<ProblemCustomer>>(),
  handleProblemCustomer: change<{ id?: Id; handlerId?: Id; handlerName?: string; handlingResult: string }>(),
  getContractApprovalForPage: byPage<{ workflowFlag: ContractState }, PageOf<CustomerContract>>(),
  getContractApprovalDetail: json<{ contractId?: Id; contractNo?: string }, CustomerContract | undefined>(),
  approveContract: change<{ contractId?: Id; workflowFlag: ContractState | 'ALREADY_REJECT'; approvalRemark: string }>(),
  getContractExecutionForPage: byPage<{ executeType: ExecuteType }, PageOf<CustomerContract>>(),
});
