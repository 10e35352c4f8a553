import { detailOf, listOf } from '@/documents/screens';
import { restocks } from './restocks';

export const VodidiPurchaseRestock = listOf(restocks);
export const VodidiPurchaseRestockDetail = detailOf(restocks);
