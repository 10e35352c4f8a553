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

// Where tabs are open, `reset` would change these.
function openAlone(name: string, params?: object): void {
  Layer.closeAll();
  App.navigator?.resetRoot({ index: 0, routes: [{ name, params }] });
}

/** What the browser's console and the tests get while the application is being developed. */
export const developer = {
  App,
  /** The screens that are built. */
  routes: Object.keys(appRoutes),

  /** Opens a screen alone, as its menu entry does: under its authority, with what the user may do there. A detail gets that of its list. */
  open(route: string, params?: object): void {
    const entry = user
      .getSameLevelAuthMenuList([...menuList, ...extraMenus.menuDaily, ...extraMenus.menuCard])
      .find(({ path }) => path && (path === route || detailPath(path) === route));
    // Pages of other systems are known by their authorities alone.
    const opened = entry ? entryParams(entry) : user.getPointRelPath(route.replace(/Detail$/, ''));
    openAlone(route, { ...opened, ...params });
  },

  /** Opens the details behind an approval, as the lists of approvals do. */
  openApproval: async (row: ApprovalRow): Promise<void> => openAlone(...(await approvalTarget(row, 'VodidiDailyApprovalList'))),

  /** The same details behind a task that the record has somebody do. */
  async openTask(row: ApprovalRow): Promise<void> {
    const [route, { authorityId, pointList }] = await approvalTarget(row, '');
    const { dispatchId: sourceFromId, dispatchNo: businessNo, approvalType: sourceType } = row;
    openAlone(route, { ...taskParams({ sourceFromId, businessNo, sourceType }), authorityId, pointList });
  },
};
