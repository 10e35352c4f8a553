import type { Handlers } from './handler';

/** Goods that move within a warehouse, and are counted there. */
export const localTransfers = {} satisfies Handlers;
