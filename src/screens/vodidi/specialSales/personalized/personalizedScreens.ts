import { detailOf, listOf } from '@/documents/screens';
import { purchaseOrders, salesOrders } from './personalizedOrders';

export const VodidiSalePersonalized = listOf([salesOrders, purchaseOrders]);
export const VodidiSalePersonalizedDetail = detailOf([salesOrders, purchaseOrders]);
