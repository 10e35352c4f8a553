import { renewRights } from '@/api/ownRights';
import { user } from '@/core/user';
import { waitFor } from '../overlay/waitFor';
import { type PageAuthority, type PermissionRecord, type PermissionRecords, type Point, pointNames, pointRel } from './permissions';

/**
 * The permission that one of these points gives. A main account may do everything, and has no `rel` for it. The page may have been open
 * for days, so its points are those that are granted by now.
 */
export function permissionFor(page: PageAuthority, names: Point | readonly Point[]): PermissionRecord {
  const rel = pointRel({ ...page, pointList: user.pointsOf(page) ?? page.pointList }, names);
  return { check: Boolean(rel) || user.isMainAccount(), rel };
}

/** What `find` finds in the user's menus. Throws `refusal` if there is nothing, not even among the rights that they have by now. */
export async function findGranted<Page>(find: () => Page | undefined, refusal: string): Promise<Page> {
  const page = find() ?? (await renewRights().then(find));
  if (!page) throw refusal;
  return page;
}

export const ungrantedPage = '您没有该模块的使用权限，请联系管理员';

/** Opens what `find` finds, or tells the user why not. */
export function openGranted<Page>(find: () => Page | undefined, open: (page: Page) => void, refusal = ungrantedPage): void {
  const page = find();
  if (page) open(page);
  else
    void waitFor('正在加载中...', async () => {
      const granted = await findGranted(find, refusal);
      return () => open(granted);
    });
}

const hidden = '账号暂无访问权限，请到电脑端授权！';

/** The parameters with which another page opens `route`. Undefined if the user may not see that page. */
const pageOf = (route: string) => (): Partial<PageAuthority> | undefined => {
  const page = user.getPointRelPath(route);
  return route && (page.authorityId || user.isMainAccount()) ? page : undefined;
};

/** The same, but throws the reason. */
export const grantedPage = (route: string): Promise<Partial<PageAuthority>> => findGranted(pageOf(route), hidden);

/** Leads to a page, or tells the user why not. */
export const leadTo = (route: string, lead: (page: Partial<PageAuthority>) => void, refusal = hidden): void =>
  openGranted(pageOf(route), lead, refusal);

export const pagePermissions = (page: PageAuthority): PermissionRecords =>
  Object.fromEntries(Object.entries(pointNames).map(([record, names]) => [record, permissionFor(page, names)])) as PermissionRecords;
