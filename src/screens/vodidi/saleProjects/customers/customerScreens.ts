import { detailOf, listOf } from '@/documents/screens';
import { saleCustomers } from './saleCustomers';

export const VodidiSaleCustomer = listOf(saleCustomers);
export const VodidiSaleCustomerDetail = detailOf(saleCustomers);
