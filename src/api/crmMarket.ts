import { byIndex, byPage, change, group, type Id, json, type PageOf, type PageQuery } from './endpoint';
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
  getActivityAnalysisPageListDetails: json<PageQuery<'current' | 'size'> & { marketActivityId: Id }, PageOf<PromotedOrder>>(),
  changeGeographicMarket: change<Pick<GeographicMarket, 'id' | 'status'>>(),
  approvalCost: change<{
    approvals: {
      approvalNo: string;
      auditStateEnum: 'Already_Ratify' | 'Already_Fail';
      approvalTypeEnum: 'CrmAdvertisingPublicityApproval';
    }[];
  }>(),
  cancelCost: change<{ id: Id }>(),
  addGeographicMarket: change<GeographicMarket>(),
  updateGeographicMarket: change<GeographicMarket>(),
  getGeographicMarketForPage: byIndex<Pick<GeographicMarket, 'status'> & { marketName?: string }, PageOf<GeographicMarket>>(),
  getOpportunityForPage: byPage<
    Pick<Opportunity, 'opportunityStatus' | 'opportunityType' | 'source' | 'addPeopleName'>,
    PageOf<Opportunity>
  >(),
  getPolicyCompeteAnalysisToCrmDetails: byPage<{ basePolicyId: Id; customerId: Id; integer: string }, PageOf<PromotedOrder>>(),
  getSupervise: byPage<Period & { status: ExpenseState; customerId?: Id; subjectId?: Id }, PageOf<AdvertisingExpense>>(),
  getSuperviseDetails: byPage<{ status: string; detailsId: Id }, AdvertisingExpense | undefined>(),
  /** The choices for a chart: the surveys, and the categories of goods in a survey. */
  getSurveyManagementDown: byPage<{ surveyName?: string }, PageOf<MarketSurvey>>(),
  getSurveyClassDown: byPage<{ surveyManagementId?: Id; className?: string }, PageOf<Attribute>>(),
  getSurveyInfoMarketChart: json<{ size: number; surveyManagementId: Id; classId: Id }, SurveyShare[] | undefined>(),
  getPromotionParticipationPage: byPage<Period & { type: StatisticsView; customerName?: string }, PageOf<Participation>>(),
  getBudgetExecutionPage: byPage<Period & { budgetArea: BudgetArea; taskName?: string }, PageOf<BudgetExecution>>(),
  useOpportunity: change<OpportunityUse>(),
  /** The results of market activities. */
  getActivityAnalysisPageList: json<PageQuery<'current' | 'size'> & Period & { activityName?: string }, PageOf<PromotionFigure>>(),
  updateCost: change<AdvertisingExpense>(),
  /** The cost subjects under which advertising is booked. */
  getCostSubjectDown: byPage<{ subjectName?: string }, PageOf<{ subjectId?: Id; subjectName?: string }>>(),
  /** The results of sales policies with their customers. */
  getPolicyCompeteAnalysisToCrm: byPage<Period & { policyType?: string; customerId?: Id; integer: string }, PageOf<PromotionFigure>>(),
  updateOpportunity: change<Opportunity>(),
  deleteOpportunity: change<{ id?: string }>(),
});
