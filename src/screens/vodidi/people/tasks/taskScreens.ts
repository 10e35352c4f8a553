import { detailOf, listOf } from '@/documents/screens';
import { workTasks } from './workTasks';

export const VodidiCommonWorkTasks = listOf(workTasks);
export const VodidiCommonWorkTasksDetail = detailOf(workTasks);
