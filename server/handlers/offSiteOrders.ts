import type { Handlers } from './handler';

/** Orders whose goods lie in warehouses elsewhere. */
export const offSiteOrders = {} satisfies Handlers;
