import { detailOf, listOf } from '@/documents/screens';
import { dates } from './dates';
import { schedulings } from './schedulings';
import { shifts } from './shifts';

export const VodidiScheduleShift = listOf(shifts);
export const VodidiScheduleShiftDetail = detailOf(shifts);
export const VodidiScheduleDate = listOf(dates);
export const VodidiScheduleDateDetail = detailOf(dates);
export const VodidiScheduleWork = listOf(schedulings);
export const VodidiScheduleWorkDetail = detailOf(schedulings);
