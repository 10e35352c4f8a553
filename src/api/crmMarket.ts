import { group, json, type Page, type PageQuery } from './endpoint';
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

export const crmMarket = group('crmMarket', {
  getActivityAnalysisPageListDetails: json(),
  changeGeographicMarket: json(),
  approvalCost: json(),
  cancelCost: json(),
  addGeographicMarket: json(),
  updateGeographicMarket: json(),
  getGeographicMarketForPage: json(),
  getOpportunityForPage: json(),
  getPolicyCompeteAnalysisToCrmDetails: json(),
  getSupervise: json(),
  getSuperviseDetails: json(),
  /** For a chart: what was surveyed, and about which categories of goods. */
  getSurveyManagementDown: json<PageQuery & { surveyName?: string }, Page<MarketSurvey>>(),
  getSurveyClassDown: json<PageQuery & { surveyManagementId?: string | number; className?: string }, Page<Attribute>>(),
  getSurveyInfoMarketChart: json<
    { size: number; surveyManagementId: string | number; classId: string | number },
    SurveyShare[] | null | undefined
  >(),
  getPromotionParticipationPage: json<Period & { type: StatisticsView; customerName?: string }, Page<Participation>>(),
  getBudgetExecutionPage: json<Period & { budgetArea: BudgetArea; taskName?: string }, Page<BudgetExecution>>(),
  useOpportunity: json(),
});
