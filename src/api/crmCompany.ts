import { byPage, group, type Id, json, type Page } from './endpoint';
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
  getCustomerContractForPage: byPage<Unsigned & DefinitionQuery, Page<{ targetProductChangeDTOS?: TargetChange[] }> | undefined>(),
  addCustomerDemandSurvey: json<
    { crmCompanyId?: Id; customerAnalysisDetailId: Id; demandDocument: string; customerProductDTOs: SurveyedProduct[] },
    void
  >(),
  getCustomerExpectationForPage: byPage<ProgressQuery, Page<ExpectationGroup>>(),
  addCustomerExpectationInfo: json<{ customerExpectationDTOS: Expectation[] }, void>(),
  modifyCustomerExpectationInfo: json<{ customerExpectationDTOS: Expectation[]; customerId: Id; operateFlag: Id }, void>(),
  customerLifeCycleAdjustment: json<{ customerIds: (Id | undefined)[]; lifeAdjustmentType: Adjustment }, void>(),
  getCustomerFunnel: json<object, FunnelLayer[] | undefined>(),
  /** Those within so many metres of a place. */
  getCustomerMap: json<{ latitude: number; longitude: number; radius: string; customerName?: string }, PlacedCustomer[] | undefined>(),
  getCustomerProductForPage: byPage<{ customerLifeStatus?: LifeStage; customerName?: string }, Page<LifeCustomer>>(),
  getCustomerSupplierForPage: byPage<{ customerSupplierName?: string }, Page<{ customerSupplierName?: string }>>(),
  addCustomerTargetCommodity: json<TargetEntry, void>(),
  updateCustomerTargetCommodity: json<TargetEntry, void>(),
  addCustomerVieProductAnalysis: json<
    { crmCompanyId?: Id; customerSizeType?: CustomerSize; customerProductDTOs: CompetingProduct[] },
    void
  >(),
  pageQueryDepartmentName: byPage<Unsigned & { departmentName?: string }, Page<{ departmentName?: string; departmentId?: Id }>>(),
  pageQueryExchangesCustomerLeader: byPage<{ customerId?: Id; leaderName?: string }, Page<{ leaderName?: string; leaderId?: Id }>>(),
  getExecutiveInteractionForPage: byPage<ProgressQuery, Page<Interaction>>(),
  modifyExecutiveInteractionInfo: json<InteractionEntry, void>(),
  saveExecutiveInteractionInfo: json<InteractionEntry, void>(),
  improveCustomerExpectation: json<{ operateFlag?: Id; improveMethod: string }, void>(),
  pageQueryLifeCustomer: byPage<{ customerLifeStatus: LifeStage; customerName?: string }, Page<LifeCustomer>>(),
  getProductForPage: byPage<{ customerId?: Id; productName?: string }, Page<OfferedProduct | null>>(),
  pageQuerySeedCustomerAnalysisDetail: byPage<DefinitionQuery, Page<Definition> | undefined>(),
  startUseClueCustomer: json<{ crmCompanyId?: string | number }, void>(),
  getSuccessChanceForPage: byPage<ProgressQuery, Page<SuccessChance>>(),
  addSuccessChanceInfo: json<ChanceEntry, void>(),
  updateSuccessChanceInfo: json<ChanceEntry, void>(),
  pageQueryTargetCustomer: byPage<Unsigned & { customerName?: string }, Page<{ customerName?: string; customerId?: Id }>>(),
  getProblemCustomerForPage: byPage<{ status: ProblemState }, Page<ProblemCustomer>>(),
  handleProblemCustomer: json<{ id?: Id; handlerId?: Id; handlerName?: string; handlingResult: string }, void>(),
  getContractApprovalForPage: byPage<{ workflowFlag: ContractState }, Page<CustomerContract>>(),
  getContractApprovalDetail: json<{ contractId?: Id; contractNo?: string }, CustomerContract | undefined>(),
  approveContract: json<{ contractId?: Id; workflowFlag: ContractState | 'ALREADY_REJECT'; approvalRemark: string }, void>(),
  getContractExecutionForPage: byPage<{ executeType: ExecuteType }, Page<CustomerContract>>(),
});
