import type { MenuEntry } from '@/core/menus/menu';
import { appRoutes } from '../routes/appRoutes';

/** Whether an entry leads to a screen. One without a route is closed to the account; the route of another may still wait for its screen. */
export const isBuilt = ({ path }: Pick<MenuEntry, 'path'>): boolean => Boolean(path && appRoutes[path]);
