import { listOf } from '@/documents/screens';
import { oneToManyLineSort, wholeLineSort } from './lineSort';

export const MomProductionWholeLineSort = listOf(wholeLineSort);
export const MomProductionOneToManyLineSort = listOf(oneToManyLineSort);
