import { detailOf, listOf } from '@/documents/screens';
import { withStateFilter } from './TaskHead';
import { workTasks } from './workTasks';

export const VodidiCommonWorkTasks = withStateFilter(listOf(workTasks));
export const VodidiCommonWorkTasksDetail = detailOf(workTasks);
