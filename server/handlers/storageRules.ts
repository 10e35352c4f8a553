import type { Handlers } from './handler';

/** What the warehouses keep to themselves, and which goods their shelves take. */
export const storageRules = {} satisfies Handlers;
