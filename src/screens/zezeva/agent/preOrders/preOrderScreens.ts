import { detailOf, listOf } from '@/documents/screens';
import { preOrders } from './preOrders';

export const ZezevaMyAgentOrderForm = listOf(preOrders);
export const ZezevaMyAgentOrderFormDetail = detailOf(preOrders);
