import { detailOf, listOf } from '@/documents/screens';
import { forklift } from './forklift';

export const VodidiStorageForklift = listOf(forklift);
export const VodidiStorageForkliftDetail = detailOf(forklift);
