import { detailOf, listOf } from '@/documents/screens';
import { stockTests } from './stockTests';

export const VodidiQualityTeststock = listOf(stockTests);
export const VodidiQualityTeststockDetail = detailOf(stockTests);
