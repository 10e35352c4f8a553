import type { Handlers } from './handler';

/** Goods that go back to suppliers, or come back from customers. */
export const exchanges = {} satisfies Handlers;
