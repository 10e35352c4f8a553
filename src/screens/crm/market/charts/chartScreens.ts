import { areaChart } from './areas';
import { chartOf } from './ChartPage';
import { complaintChart } from './complaints';
import { repairChart, returnChart, returnTrend, serviceChart, turnoverTrend } from './monthly';
import { salesTargets } from './salesTargets';
import { surveyChart } from './surveys';

export const CrmAreaDistribution = chartOf(areaChart);
export const CrmComplaintStatisticsChart = chartOf(complaintChart);
export const CrmMarketSurveyChart = chartOf(surveyChart);
export const CrmRepairStatisticsChart = chartOf(repairChart);
export const CrmReturnStatisticsChart = chartOf(returnChart);
export const CrmReturnTrend = chartOf(returnTrend);
export const CrmServiceStatisticsChart = chartOf(serviceChart);
export const CrmStatisticalChart = chartOf(...salesTargets);
export const CrmTurnoverTrend = chartOf(turnoverTrend);
