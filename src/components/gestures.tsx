import { lazyComponent } from './lazyComponent';

// One `import()` for all: with two, the code that both need would go into the file that every screen waits for.
const libraries = () => import('@/platform/gestureLibraries');

/** Has to stand around the other components with gestures. */
export const GestureArea = lazyComponent(async () => (await libraries()).GestureArea);
export const Gallery = lazyComponent(async () => (await libraries()).Gallery<string>);
