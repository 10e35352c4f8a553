import { detailOf, listOf } from '@/documents/screens';
import { otherMatters } from './otherMatters';

export const VodidiControlApprovalOther = listOf(otherMatters);
export const VodidiControlApprovalOtherDetail = detailOf(otherMatters);
