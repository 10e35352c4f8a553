import { detailOf, listOf } from '@/documents/screens';
import { donations } from './donations';

export const VodidiControlDonation = listOf(donations);
export const VodidiControlDonationDetail = detailOf(donations);
