import type { ApprovalRow } from '@/api/vodidiControl';
import { App } from '@/core/App';
import { extraMenus } from '@/core/menus/extraMenus';
import { detailPath } from '@/core/menus/menu';
import { menuList } from '@/core/menus/vodidiMenu';
import { Layer } from '@/core/overlay/Layer';
import { user } from '@/core/user';
import { approvalTarget } from '@/documents/opening/approvalTarget';
import { taskParams } from '@/documents/opening/taskParams';
import { entryParams } from './home/workMenus';
import { appRoutes } from './routes/appRoutes';

// Uses `resetRoot`: if tabs are open, `reset` would change the tabs.
function openAlone(name: string, params?: object): void {
  Layer.closeAll();
  App.navigator?.resetRoot({ index: 0, routes: [{ name, params }] });
}

/** Functions for the browser's console and the tests, for development only. */
export const developer = {
  App,
  /** The routes whose screens are built. */
  routes: Object.keys(appRoutes),

  /** Opens only this screen, with the permissions that its menu entry gives. A detail gets the permissions of its list. */
  open(route: string, params?: object): void {
    const entry = user
      .getSameLevelAuthMenuList([...menuList, ...extraMenus.menuDaily, ...extraMenus.menuCard])
      .find(({ path }) => path && (path === route || detailPath(path) === route));
    // For pages of other systems, only the authorities are known, not the menu entries.
    const opened = entry ? entryParams(entry) : user.getPointRelPath(route.replace(/Detail$/, ''));
    openAlone(route, { ...opened, ...params });
  },

  /** Opens the details behind an approval, as the lists of approvals do. */
  openApproval: async (row: ApprovalRow): Promise<void> => openAlone(...(await approvalTarget(row, 'VodidiDailyApprovalList'))),

  /** Opens the details behind a task, as the lists of tasks do. */
  async openTask(row: ApprovalRow): Promise<void> {
    const [route, { authorityId, pointList }] = await approvalTarget(row, '');
    const { dispatchId: sourceFromId, dispatchNo: businessNo, approvalType: sourceType } = row;
    openAlone(route, { ...taskParams({ sourceFromId, businessNo, sourceType }), authorityId, pointList });
  },
};
