import { detailOf, listOf } from '@/documents/screens';
import { offcuts } from './offcuts';
import { reformPlans } from './reformPlans';

export const VodidiProdReformPlan = listOf(reformPlans);
export const VodidiProdReformPlanDetail = detailOf(reformPlans);
export const VodidiProdReformOffcut = listOf(offcuts);
export const VodidiProdReformOffcutDetail = detailOf(offcuts);
