import { detailOf, listOf } from '@/documents/screens';
import { purchaseOrders } from './purchaseOrders';
import { saleOrders } from './saleOrders';

export const Zezeva2SaleOrder = listOf(saleOrders);
export const Zezeva2SaleOrderDetail = detailOf(saleOrders);
export const Zezeva2PurchaseDomestic = listOf(purchaseOrders);
export const Zezeva2PurchaseDomesticDetail = detailOf(purchaseOrders);
