import { detailOf, listOf } from '@/documents/screens';
import { purchaseDemands } from './purchaseDemands';

export const VodidiPurchaseDemand = listOf(purchaseDemands);
export const VodidiPurchaseDemandDetail = detailOf(purchaseDemands);
