import { demoDetail } from '@/components/page/DemoStub';
import { CallList } from '@/documents/CallList';
import { detailOf, listOf } from '@/documents/screens';
import { storeReturnPlans, storeReturnWork } from './storeReturns';
import { toolingPlans, toolingWork } from './toolingPlans';

export const LesToolingPlan = listOf(toolingPlans);
export const LesToolingPlanDetail = detailOf(toolingPlans);
export const LesToolingWork = listOf(toolingWork, CallList);
export const LesToolingWorkDetail = demoDetail('配送作业-详情');
export const LesToolingReturnPlan = listOf(storeReturnPlans);
export const LesToolingReturnPlanDetail = demoDetail('退库计划-详情');
export const LesToolingReturnWork = listOf(storeReturnWork, CallList);
export const LesToolingReturnWorkDetail = demoDetail('退库作业-详情');
