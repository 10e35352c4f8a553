import { detailOf, listOf } from '@/documents/screens';
import { orderStatus } from './orderStatus';
import { OrderStatusList } from './OrderStatusList';

const sold = orderStatus('SaleOrderStatus');

export const VodidiSaleOrderStatus = listOf(sold, OrderStatusList);
export const VodidiSaleOrderStatusDetail = detailOf(sold);
