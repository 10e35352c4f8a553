import { demoDetail } from '@/components/page/DemoStub';

export const CrmAnalysisBehaviorFrequencyDetail = demoDetail('采购频率分析-详情');
export const CrmAnalysisBehaviorPreferenceDetail = demoDetail('购买偏好-详情');
export const CrmAreaDistributionDetail = demoDetail('地区分布-详情');
export const CrmChartAnalysisDetail = demoDetail('图表分析-详情');
export const CrmCustomerFunnelDetail = demoDetail('客户漏斗-详情');
export const CrmLoyaltyMemberLevelDetail = demoDetail('会员管理-详情');
export const CrmMarketOpportunityDetail = demoDetail('商机管理-详情');
export const CrmReturnTrendDetail = demoDetail('退货走势-详情');
export const CrmSatisfactionExpectationStatisticsDetail = demoDetail('客户吐槽-详情');
export const CrmStatisticalAnalysisDetail = demoDetail('统计分析-详情');
export const CrmStatisticalChartDetail = demoDetail('统计分析图-详情');
export const CrmTurnoverTrendDetail = demoDetail('成交额走势-详情');
export const CrmVisitEfficiencyDetail = demoDetail('拜访效率-详情');
