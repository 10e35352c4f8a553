import type { MenuEntry } from '@/core/menus/menu';
import type { Routes } from '@/core/route';

let built: Routes = {};

/** Called at the start, with all routes that have a screen. */
export const connectRoutes = (routes: Routes): void => void (built = routes);

/** Whether an entry leads to a screen. False if the account may not open it, or if its screen isn't built yet. */
export const isBuilt = ({ path }: Pick<MenuEntry, 'path'>): boolean => Boolean(path && built[path]);
