import { detailOf, listOf } from '@/documents/screens';
import { salePlans } from './salePlans';

export const CrmCustomerSaleList = listOf(salePlans);
export const CrmCustomerSaleDetail = detailOf(salePlans);
