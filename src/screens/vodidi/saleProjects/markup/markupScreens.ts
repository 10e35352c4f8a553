import { listOf } from '@/documents/screens';
import { markups } from './markups';

export const VodidiSaleWarehouseMarkup = listOf(markups);
