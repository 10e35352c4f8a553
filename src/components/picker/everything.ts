import type { Choice } from './choice';

/** The choice that removes another one. Forms know it by its label. */
export const everything: Choice = { label: '全部', value: 'all' };
