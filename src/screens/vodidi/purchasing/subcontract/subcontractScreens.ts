import { detailOf, listOf } from '@/documents/screens';
import { subcontractOrders } from './subcontractOrders';

export const VodidiPurchaseSubcontract = listOf(subcontractOrders);
export const VodidiPurchaseSubcontractDetail = detailOf(subcontractOrders);
