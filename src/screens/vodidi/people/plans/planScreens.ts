import { detailOf, listOf } from '@/documents/screens';
import { leaderTask, monthlyTask, plans, projectTask } from './plans';

export const VodidiDailyPlanList = listOf(plans);
export const VodidiDailyPlanDetail = detailOf(plans);
export const VodidiDailyPlanLeader = detailOf(leaderTask);
export const VodidiDailyPlanMonth = detailOf(monthlyTask);
export const VodidiDailyPlanProject = detailOf(projectTask);
