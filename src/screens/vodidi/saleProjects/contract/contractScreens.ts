import { detailOf, listOf } from '@/documents/screens';
import { saleContracts } from './saleContracts';

export const VodidiSaleCustomerContract = listOf(saleContracts);
export const VodidiSaleCustomerContractDetail = detailOf(saleContracts);
