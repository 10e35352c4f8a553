import { lazyComponent } from './lazyComponent';

// One entry for all of them: with two entries, what both need would go into the file that every screen waits for.
const libraries = () => import('@/platform/gestureLibraries');

/** Stands around the others. */
export const GestureArea = lazyComponent(async () => (await libraries()).GestureArea);
export const Gallery = lazyComponent(async () => (await libraries()).Gallery<string>);
