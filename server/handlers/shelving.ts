import type { Handlers } from './handler';

/** Goods on their way to and from the shelves. */
export const shelving = {} satisfies Handlers;
