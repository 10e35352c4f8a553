import { detailOf, listOf } from '@/documents/screens';
import { managerSales } from './managerSales';

export const GroupManagerSale = listOf(managerSales);
export const GroupManagerSaleDetail = detailOf(managerSales);
