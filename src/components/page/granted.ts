import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { type PageAuthority, type PermissionRecord, type PermissionRecords, type Point, pointNames, pointRel } from './permissions';

/** The permission that one of these points gives. A main account may do everything, and has no `rel` for it. */
export function permissionFor(page: PageAuthority, names: Point | readonly Point[]): PermissionRecord {
  const rel = pointRel(page, names);
  return { check: Boolean(rel) || user.isMainAccount(), rel };
}

/** The parameters with which another page opens `route`. Throws the reason if the user may not see that page. */
export function grantedPage(route: string): Partial<PageAuthority> {
  const page = user.getPointRelPath(route);
  if (!page.authorityId && !user.isMainAccount()) throw '账号暂无访问权限，请到电脑端授权！';
  return page;
}

/** Leads to a page, or tells the user why not. */
export function leadTo(route: string, lead: (page: Partial<PageAuthority>) => void): void {
  let page: Partial<PageAuthority>;
  try {
    page = grantedPage(route);
  } catch (refusal) {
    unit.Toast.show(refusal);
    return;
  }
  lead(page);
}

export const pagePermissions = (page: PageAuthority): PermissionRecords =>
  Object.fromEntries(Object.entries(pointNames).map(([record, names]) => [record, permissionFor(page, names)])) as PermissionRecords;
