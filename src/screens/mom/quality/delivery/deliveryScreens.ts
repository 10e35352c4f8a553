import { detailOf, listOf } from '@/documents/screens';
import { acceptanceTests } from './acceptanceTests';
import { deliveries } from './deliveries';

export const MomOperationDelivery = listOf(deliveries);
export const MomOperationDeliveryDetail = detailOf(deliveries);
export const MomOperationAcceptanceTest = listOf(acceptanceTests);
export const MomOperationAcceptanceTestDetail = detailOf(acceptanceTests);
