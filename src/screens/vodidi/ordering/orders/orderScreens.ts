import { detailOf, listOf } from '@/documents/screens';
import { PurchaseOrderOperations } from './PurchaseOrderOperations';
import { purchaseOrders } from './purchaseOrders';
import { saleOrders } from './saleOrders';
import { ShippingApplicationList } from './ShippingApplicationList';

export const VodidiSaleOrder = listOf(saleOrders, ShippingApplicationList);
export const VodidiSaleOrderDetail = detailOf(saleOrders);
export const VodidiPurchaseDomestic = listOf(purchaseOrders, PurchaseOrderOperations);
export const VodidiPurchaseDomesticDetail = detailOf(purchaseOrders);
