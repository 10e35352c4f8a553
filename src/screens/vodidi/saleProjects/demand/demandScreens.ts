import { detailOf, listOf } from '@/documents/screens';
import { quotations } from './quotations';
import { saleDemands } from './saleDemands';
import { samples } from './samples';

export const VodidiSaleDemand = listOf(saleDemands);
export const VodidiSaleDemandDetail = detailOf(saleDemands);
export const VodidiSaleDemandQuotation = listOf(quotations);
export const VodidiSaleDemandQuotationDetail = detailOf(quotations);
export const VodidiSaleSampleApply = listOf(samples);
export const VodidiSaleSampleApplyDetail = detailOf(samples);
