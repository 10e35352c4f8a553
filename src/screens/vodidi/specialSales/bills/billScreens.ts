import { detailOf, listOf } from '@/documents/screens';
import { billOrders } from './billOrders';

export const VodidiSaleBillOrderSale = listOf(billOrders);
export const VodidiSaleBillOrderSaleDetail = detailOf(billOrders);
