import { CallList } from '@/documents/CallList';
import { detailOf, listOf } from '@/documents/screens';
import { sortedPlans } from './sortedPlans';
import { sortedWork } from './sortedWork';

export const LesSortPlan = listOf(sortedPlans);
export const LesSortPlanDetail = detailOf(sortedPlans);
export const LesSortWork = listOf(sortedWork, CallList);
