import { detailOf, listOf } from '@/documents/screens';
import { orderStatus } from '../specialSales/orderStatus/orderStatus';
import { OrderStatusList } from '../specialSales/orderStatus/OrderStatusList';

const bought = orderStatus('PurchaseOrderStatus');

export const VodidiPurchaseOrderStatus = listOf(bought, OrderStatusList);
export const VodidiPurchaseOrderStatusDetail = detailOf(bought);
