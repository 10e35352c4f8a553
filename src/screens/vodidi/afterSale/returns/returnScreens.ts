import { detailOf, listOf } from '@/documents/screens';
import { purchaseReturns, saleReturns } from './goodsReturns';

export const VodidiSaleReturn = listOf(saleReturns);
export const VodidiSaleReturnDetail = detailOf(saleReturns);
export const VodidiPurchaseReturn = listOf(purchaseReturns);
export const VodidiPurchaseReturnDetail = detailOf(purchaseReturns);
