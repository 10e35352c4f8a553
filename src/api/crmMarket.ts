import { group, json } from './endpoint';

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
  getSurveyInfoMarketChart: json(),
  useOpportunity: json(),
});
