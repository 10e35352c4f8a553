import { group, type Id, json, type Page, type PageQuery } from './endpoint';
import type {
  Attribute,
  BudgetArea,
  BudgetExecution,
  MarketSurvey,
  Participation,
  Period,
  StatisticsView,
  SurveyShare,
} from './records/crm/statistics';
import type { AdvertisingExpense, ExpenseState, GeographicMarket, PromotedOrder, PromotionFigure } from './records/crm/markets';
import type { OpportunityUse } from './records/crm/taskEntries';
import type { Opportunity } from './records/crm/tasks';

export const crmMarket = group('crmMarket', {
  getActivityAnalysisPageListDetails: json<PageQuery<'current' | 'size'> & { marketActivityId: Id }, Page<PromotedOrder>>(),
  changeGeographicMarket: json<Pick<GeographicMarket, 'id' | 'status'>, void>(),
  approvalCost: json<
    {
      approvals: {
        approvalNo: string;
        auditStateEnum: 'Already_Ratify' | 'Already_Fail';
        approvalTypeEnum: 'CrmAdvertisingPublicityApproval';
      }[];
    },
    void
  >(),
  cancelCost: json<{ id: Id }, void>(),
  addGeographicMarket: json<GeographicMarket, void>(),
  updateGeographicMarket: json<GeographicMarket, void>(),
  getGeographicMarketForPage: json<
    PageQuery<'pageIndex' | 'pageSize'> & Pick<GeographicMarket, 'status'> & { marketName?: string },
    Page<GeographicMarket>
  >(),
  getOpportunityForPage: json<
    PageQuery & Pick<Opportunity, 'opportunityStatus' | 'opportunityType' | 'source' | 'addPeopleName'>,
    Page<Opportunity>
  >(),
  getPolicyCompeteAnalysisToCrmDetails: json<PageQuery & { basePolicyId: Id; customerId: Id; integer: string }, Page<PromotedOrder>>(),
  getSupervise: json<PageQuery & Period & { status: ExpenseState; customerId?: Id; subjectId?: Id }, Page<AdvertisingExpense>>(),
  getSuperviseDetails: json<PageQuery & { status: string; detailsId: Id }, AdvertisingExpense | undefined>(),
  /** For a chart: what was surveyed, and about which categories of goods. */
  getSurveyManagementDown: json<PageQuery & { surveyName?: string }, Page<MarketSurvey>>(),
  getSurveyClassDown: json<PageQuery & { surveyManagementId?: string | number; className?: string }, Page<Attribute>>(),
  getSurveyInfoMarketChart: json<
    { size: number; surveyManagementId: string | number; classId: string | number },
    SurveyShare[] | null | undefined
  >(),
  getPromotionParticipationPage: json<Period & { type: StatisticsView; customerName?: string }, Page<Participation>>(),
  getBudgetExecutionPage: json<Period & { budgetArea: BudgetArea; taskName?: string }, Page<BudgetExecution>>(),
  useOpportunity: json<OpportunityUse, void>(),
  /** How market activities have worked. */
  getActivityAnalysisPageList: json<PageQuery<'current' | 'size'> & Period & { activityName?: string }, Page<PromotionFigure>>(),
  updateCost: json<AdvertisingExpense, void>(),
  /** Under what advertising is booked. */
  getCostSubjectDown: json<PageQuery & { subjectName?: string }, Page<{ subjectId?: Id; subjectName?: string | null }>>(),
  /** How sales policies have worked with the customers for whom they hold. */
  getPolicyCompeteAnalysisToCrm: json<
    PageQuery & Period & { policyType?: string; customerId?: Id; integer: string },
    Page<PromotionFigure>
  >(),
  updateOpportunity: json<Opportunity, void>(),
  deleteOpportunity: json<{ id?: string }, void>(),
});
