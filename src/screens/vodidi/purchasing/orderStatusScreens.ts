import { detailOf, listOf } from '@/documents/screens';
import { orderStatus } from '../specialSales/orderStatus/orderStatus';

const bought = orderStatus('PurchaseOrderStatus');

export const VodidiPurchaseOrderStatus = listOf(bought);
export const VodidiPurchaseOrderStatusDetail = detailOf(bought);
