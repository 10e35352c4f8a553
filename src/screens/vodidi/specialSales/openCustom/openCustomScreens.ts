import { detailOf, listOf } from '@/documents/screens';
import { openCustomOrders } from './openCustomOrders';

export const VodidiSaleOpenCustom = listOf(openCustomOrders);
export const VodidiSaleOpenCustomDetail = detailOf(openCustomOrders);
