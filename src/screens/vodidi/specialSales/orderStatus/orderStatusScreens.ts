import { detailOf, listOf } from '@/documents/screens';
import { orderStatus } from './orderStatus';

const sold = orderStatus('SaleOrderStatus');

export const VodidiSaleOrderStatus = listOf(sold);
export const VodidiSaleOrderStatusDetail = detailOf(sold);
