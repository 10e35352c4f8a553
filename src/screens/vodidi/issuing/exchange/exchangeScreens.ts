import { detailOfSubjects, listOfSubjects } from '@/documents/screens';
import { purchaseReturns } from './purchaseReturns';
import { saleReturns } from './saleReturns';

export const VodidiStoragePurchaseReturn = listOfSubjects(purchaseReturns);
export const VodidiStoragePurchaseReturnDetail = detailOfSubjects(purchaseReturns);
export const VodidiStorageSaleReturn = listOfSubjects(saleReturns);
export const VodidiStorageSaleReturnDetail = detailOfSubjects(saleReturns);
