import type { Handlers } from './handler';

/** Forklifts, which belong to the fixed assets. */
export const forklifts = {} satisfies Handlers;
