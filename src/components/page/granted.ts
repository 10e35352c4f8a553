import { user } from '@/core/user';
import { type PageAuthority, type PermissionRecord, type PermissionRecords, type Point, pointNames, pointRel } from './permissions';

/** What one of these points lets the user do. A main account may do everything, and has no `rel` for it. */
export function permissionFor(page: PageAuthority, names: Point | readonly Point[]): PermissionRecord {
  const rel = pointRel(page, names);
  return { check: Boolean(rel) || user.isMainAccount(), rel };
}

export const pagePermissions = (page: PageAuthority): PermissionRecords =>
  Object.fromEntries(Object.entries(pointNames).map(([record, names]) => [record, permissionFor(page, names)])) as PermissionRecords;
