import { detailOf, listOf } from '@/documents/screens';
import { advertisingExpenses } from './advertising/advertisingExpenses';
import { geographicMarkets } from './geography/geographicMarkets';
import { grumbles } from './grumbles/grumbles';
import { policyAnalysis } from './policies/policyAnalysis';

export { CrmMarketPolicyAnalysisDetail } from './policies/CrmMarketPolicyAnalysisDetail';

export const CrmMarketAdvertisingPublicity = listOf(advertisingExpenses);
export const CrmMarketAdvertisingPublicityDetail = detailOf(advertisingExpenses);
export const CrmMarketGeographic = listOf(geographicMarkets);
export const CrmMarketPolicyAnalysis = listOf(policyAnalysis);
export const CrmSatisfactionExpectationStatistics = listOf(grumbles);
