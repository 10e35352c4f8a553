import type { FormField } from './formField';

/** Searches by time: from the first day's start to the last day's end. */
export const periodField = { type: 'daterange', title: '起止时间', name: 'date', showTime: true } as const satisfies FormField;
