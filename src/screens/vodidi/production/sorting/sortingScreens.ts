import { listOf } from '@/documents/screens';
import { packRecords } from './packRecords';
import { sortingTasks } from './sortingTasks';

export { VodidiProdSortingPack } from './SortingPack';
export const VodidiProdSortingTask = listOf(sortingTasks);
export const VodidiProdSortingPackRecord = listOf(packRecords);
