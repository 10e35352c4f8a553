import { App } from '@/core/App';
import { extraMenus } from '@/core/menus/extraMenus';
import { menuList } from '@/core/menus/vodidiMenu';
import { user } from '@/core/user';
import { entryParams } from './home/workMenus';
import { appRoutes } from './routes/appRoutes';

/** What the browser's console and the tests get while the application is being developed. */
export const developer = {
  App,
  /** The screens that are built. */
  routes: Object.keys(appRoutes),

  /** Opens a screen alone, as its menu entry does: under its authority, with what the user may do there. */
  open(route: string): void {
    const entry = user
      .getSameLevelAuthMenuList([...menuList, ...extraMenus.menuDaily, ...extraMenus.menuCard])
      .find(({ path }) => path === route);
    // Where tabs are open, `reset` would change these.
    App.navigator?.resetRoot({ index: 0, routes: [{ name: route, params: entry && entryParams(entry) }] });
  },
};
