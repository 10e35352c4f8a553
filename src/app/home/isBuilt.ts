import type { MenuEntry } from '@/core/menus/menu';
import type { Routes } from '@/core/route';

let built: Routes = {};

/** The start names the routes that have their screens. */
export const connectRoutes = (routes: Routes): void => void (built = routes);

/** Whether an entry leads to a screen. One without a route is closed to the account; the route of another may still wait for its screen. */
export const isBuilt = ({ path }: Pick<MenuEntry, 'path'>): boolean => Boolean(path && built[path]);
