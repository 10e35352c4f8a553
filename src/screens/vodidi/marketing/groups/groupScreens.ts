import { listOf } from '@/documents/screens';
import { saleGroups } from './saleGroups';

export const VodidiSaleGroup = listOf(saleGroups);
