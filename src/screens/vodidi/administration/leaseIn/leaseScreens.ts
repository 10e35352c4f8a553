import { detailOf, listOf } from '@/documents/screens';
import { leaseIn } from './leaseIn';

export const VodidiControlLeaseIn = listOf(leaseIn);
export const VodidiControlLeaseInDetail = detailOf(leaseIn);
