import { detailOf, listOf } from '@/documents/screens';
import { importOrders } from './importOrders';

export const VodidiInterImportOrder = listOf(importOrders);
export const VodidiInterImportOrderDetail = detailOf(importOrders);
