import type { Handlers } from './handler';

/** Goods that move between warehouses. */
export const remoteTransfers = {} satisfies Handlers;
