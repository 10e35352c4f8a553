import type { Choice } from './choice';

/** Takes a choice back. Forms know it by its label. */
export const everything: Choice = { label: '全部', value: 'all' };
