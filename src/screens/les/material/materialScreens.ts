import { CallList } from '@/documents/CallList';
import { detailOf, listOf } from '@/documents/screens';
import { deliveryWork } from './deliveryWork';
import { demandPlans } from './demandPlans';
import { replenishRequests } from './requests';

const linePlans = demandPlans('PRODUCTION_LINE');
export const LesLineDemandPlan = listOf(linePlans);
export const LesLineDemandPlanDetail = detailOf(linePlans);

const processPlans = demandPlans('PROCESSES');
export const LesProcessDemandPlan = listOf(processPlans);
export const LesProcessDemandPlanDetail = detailOf(processPlans);

const lineWork = deliveryWork('PRODUCTION_LINE');
export const LesLineDeliveryWork = listOf(lineWork, CallList);
export const LesLineDeliveryWorkDetail = detailOf(lineWork);

const processWork = deliveryWork('PROCESSES');
export const LesProcessDeliveryWork = listOf(processWork, CallList);
export const LesProcessDeliveryWorkDetail = detailOf(processWork);

const lineRequests = replenishRequests('PRODUCTION_LINE');
export const LesLineReplenish = listOf(lineRequests);
export const LesLineReplenishDetail = detailOf(lineRequests);

const processRequests = replenishRequests('PROCESSES');
export const LesProcessReplenish = listOf(processRequests);
export const LesProcessReplenishDetail = detailOf(processRequests);
