import { demoDetail } from '@/components/page/DemoStub';
import { CallList } from '@/documents/CallList';
import { listOf } from '@/documents/screens';
import { circulationPlans, circulationWork, consignments, receipts } from './circulation';

export const LesCirculationPlan = listOf(circulationPlans);
export const LesCirculationWork = listOf(circulationWork, CallList);
export const LesCirculationConsign = listOf(consignments);
export const LesCirculationConsignDetail = demoDetail('工序流转件交付-详情');
export const LesCirculationReceive = listOf(receipts);
