import { detailOf, listOf } from '@/documents/screens';
import { advancedOrders } from './advancedOrders';
import { configuredOrders } from './configuredOrders';

export const VodidiSaleConfigOrder = listOf(configuredOrders);
export const VodidiSaleConfigOrderDetail = detailOf(configuredOrders);
export const VodidiSaleAdvancedConfigOrder = listOf(advancedOrders);
export const VodidiSaleAdvancedConfigOrderDetail = detailOf(advancedOrders);
