import { detailOf, listOf } from '@/documents/screens';
import { configuredOrders } from './configuredOrders';

export const VodidiSaleConfigOrder = listOf(configuredOrders);
export const VodidiSaleConfigOrderDetail = detailOf(configuredOrders);
