import { detailPath } from '@/core/menus/menu';
import { menuPages } from '@/core/menus/menuTables';
import type { Routes } from '@/core/route';
import { pending } from './route';

/** Pages that are not built yet and in no menu: other pages open them. */
const furtherTitles: Record<string, string> = { VodidiMessageNotice: '通知消息', VodidiUserWages: '我的工资' };

/** A notification may open the detail of any page, so each page has a detail route. */
const menuTitles = [...menuPages.values()].flatMap(([name, path]) => [
  [path, name],
  [detailPath(path), name + '详情'],
]);

/** A titled page for every route, shown until its screen is registered. */
export const pendingRoutes: Routes = Object.fromEntries(
  [...menuTitles, ...Object.entries(furtherTitles)].map(([route, title]) => [route!, pending(title!)]),
);
