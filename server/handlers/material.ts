import type { Handlers } from './handler';

/** Material that production takes out of the warehouses. */
export const material = {} satisfies Handlers;
