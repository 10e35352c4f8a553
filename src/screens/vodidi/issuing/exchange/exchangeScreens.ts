import { detailOf, listOf } from '@/documents/screens';
import { purchaseReturns } from './purchaseReturns';
import { saleReturns } from './saleReturns';

export const VodidiStoragePurchaseReturn = listOf(purchaseReturns);
export const VodidiStoragePurchaseReturnDetail = detailOf(purchaseReturns);
export const VodidiStorageSaleReturn = listOf(saleReturns);
export const VodidiStorageSaleReturnDetail = detailOf(saleReturns);
