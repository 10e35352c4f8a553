import { detailOf, listOf } from '@/documents/screens';
import { fiduciaryOrders } from './fiduciaryOrders';

export const VodidiSaleFiduciary = listOf(fiduciaryOrders);
export const VodidiSaleFiduciaryDetail = detailOf(fiduciaryOrders);
