import type { Handlers } from './handler';

/** Goods for installation projects. */
export const installationProjects = {} satisfies Handlers;
