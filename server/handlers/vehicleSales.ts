import type { Handlers } from './handler';

/** Goods that are sold from vehicles. */
export const vehicleSales = {} satisfies Handlers;
