import { detailOf, listOf } from '@/documents/screens';
import { distributions, purchased, toApprove, toDistribute } from './distributions';

export const GroupCentralizedDistribute = listOf(distributions);
export const GroupCentralizedDistributeDetail = detailOf(distributions);
export const GroupCentralizedDistAssign = listOf(toDistribute);
export const GroupCentralizedDistPending = listOf(toApprove);
export const GroupCentralizedDistPurchased = listOf(purchased);
