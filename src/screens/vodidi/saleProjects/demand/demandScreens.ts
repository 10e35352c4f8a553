import { detailOf, listOf } from '@/documents/screens';
import { quotations } from './quotations';
import { saleDemands } from './saleDemands';

export const VodidiSaleDemand = listOf(saleDemands);
export const VodidiSaleDemandDetail = detailOf(saleDemands);
export const VodidiSaleDemandQuotation = listOf(quotations);
export const VodidiSaleDemandQuotationDetail = detailOf(quotations);
