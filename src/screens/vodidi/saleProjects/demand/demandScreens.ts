import { detailOf, listOf } from '@/documents/screens';
import { saleDemands } from './saleDemands';

export const VodidiSaleDemand = listOf(saleDemands);
export const VodidiSaleDemandDetail = detailOf(saleDemands);
