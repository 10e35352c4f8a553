import { detailOf, listOf } from '@/documents/screens';
import { agentOrders } from './agentOrders';

export const ZezevaMyAgentOrder = listOf(agentOrders);
export const ZezevaMyAgentOrderDetail = detailOf(agentOrders);
