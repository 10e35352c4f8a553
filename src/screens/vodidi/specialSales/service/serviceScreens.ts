import { detailOf, listOf } from '@/documents/screens';
import { serviceOrders } from './serviceOrders';

export const VodidiSaleServiceOrder = listOf(serviceOrders);
export const VodidiSaleServiceOrderDetail = detailOf(serviceOrders);
