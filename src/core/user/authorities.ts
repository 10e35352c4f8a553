import { isSame } from '@/core/trees';
import { extraMenus } from '@/core/menus/extraMenus';
import { detailPath, type MenuEntry, pageEntry } from '@/core/menus/menu';
import { menuPages } from '@/core/menus/menuTables';
import { menuList } from '@/core/menus/vodidiMenu';
import { appStore } from '@/core/store/appStore';
import type { Authority } from '@/core/store/records';

type Level = 'MENU' | 'MID_MENU';

/** Manufacturing, customer relations and logistics name their menus by access path alone. */
const systemsMatchedByPath = [16, 17, 20];
/** Everyone may ask for leave and clock in. */
const alwaysShown: unknown[] = ['VodidiUserLeave', 'VodidiDailyClockIn'];
const barcodeMenu = '条码作业管理';

function groupBy<Key>(authorities: Authority[], keyOf: (authority: Authority) => Key): Map<Key, Authority[]> {
  const groups = new Map<Key, Authority[]>();
  for (const authority of authorities) {
    const key = keyOf(authority);
    const group = groups.get(key);
    if (group) group.push(authority);
    else groups.set(key, [authority]);
  }
  return groups;
}

/** An index of the granted authorities: there are thousands of authorities, and hundreds of menu entries look theirs up. */
function createIndex(authorities: Authority[]) {
  const granted = authorities.filter((authority) => authority.hasAuthFlag);
  const byPath = groupBy(granted, (authority) => authority.accessUrl);
  const byName = groupBy(granted, (authority) => authority.authorityName);
  const points = groupBy(
    granted.filter((authority) => authority.authorityType === 'POINT'),
    (authority) => authority.parentId,
  );
  return {
    at: (entry: Partial<MenuEntry>) => byPath.get(entry.mPath) ?? [],
    named: (entry: Partial<MenuEntry>) => byName.get(entry.mName || (entry.name ?? '')) ?? [],
    pointsOf: ({ authorityId }: Partial<Authority>) => points.get(authorityId),
  };
}

const indexes = new WeakMap<Authority[], ReturnType<typeof createIndex>>();

/** Makes the index only once: a screen matches several menus, each time that it is shown. */
function indexOf(authorities: Authority[]): ReturnType<typeof createIndex> {
  const index = indexes.get(authorities) ?? createIndex(authorities);
  indexes.set(authorities, index);
  return index;
}

const isPage = (authority: Authority): boolean => authority.authorityType === 'MID_MENU';
const onlyOrPage = (candidates: Authority[]): Authority | undefined => (candidates.length > 1 ? candidates.find(isPage) : candidates[0]);

function authorityFields({ authorityUrl, authorityId, authorityType, parentId, authorityNumAmount }: Authority): Partial<MenuEntry> {
  return { authorityUrl, authorityId, authorityType, parentId, authorityNumAmount };
}

const account = () => appStore.getState().account;
/** A main account manages its company. It holds no authorities, and may do all. */
export const isMain = ({ adminFlag }: { adminFlag?: string }): boolean => isSame(adminFlag, '0');
export const isMainAccount = (): boolean => isMain(account().userInfo);
const matchesByPath = (): boolean => systemsMatchedByPath.includes(account().sysId);

/** The part of a menu tree that the account may open. The top entries are groups ("MENU") or pages ("MID_MENU"). */
export function getAuthMenuList(menu: MenuEntry[], authorities: Authority[], topLevel: Level): MenuEntry[] {
  if (isMainAccount()) return menu;
  const byPathAlone = matchesByPath();
  const index = indexOf(authorities);

  const match = (entry: MenuEntry, level: Level): Authority | undefined => {
    if (byPathAlone) return onlyOrPage(index.at(entry));
    const isNamedSo = ({ authorityType, accessUrl }: Authority) =>
      authorityType === level && (level === 'MENU' || accessUrl === entry.mPath);
    return index.named(entry).find(isNamedSo);
  };
  const withChildren = (entry: MenuEntry, level: Level): MenuEntry =>
    entry.children ? { ...entry, children: filter(entry.children, level) } : { ...entry };

  const filter = (entries: MenuEntry[], level: Level): MenuEntry[] =>
    entries.flatMap((entry) => {
      if (entry.mPath === undefined) return withChildren(entry, entry.name === barcodeMenu ? 'MID_MENU' : level);
      if (alwaysShown.includes(entry.path)) return { ...entry };
      const authority = match(entry, level);
      if (!authority) return [];
      const pointList = level === 'MID_MENU' && { pointList: index.pointsOf(authority) ?? [] };
      return { ...withChildren(entry, 'MID_MENU'), ...authorityFields(authority), ...pointList };
    });
  return filter(menu, topLevel);
}

/** The entries of a flat list that the account may open. With `onlyPages`, entries without a route are left out. */
export function getSameLevelAuthMenuList<Entry extends Partial<MenuEntry>>(list: Entry[], onlyPages = true): Entry[] {
  if (isMainAccount()) return list;
  const byPathAlone = matchesByPath();
  const index = indexOf(account().authorities);

  const match = (entry: Entry): Authority | undefined => {
    if (byPathAlone) return onlyOrPage(index.at(entry));
    const isGroup = !onlyPages && entry.level === 2;
    const fits = (authority: Authority) => (isGroup ? authority.authorityType === 'MENU' : authority.accessUrl === entry.mPath);
    return onlyOrPage(index.named(entry).filter(fits));
  };
  const granted = list.flatMap((entry): Entry[] => {
    if (onlyPages && !entry.path) return [];
    if (entry.mPath === undefined) return [{ ...entry }];
    const authority = match(entry);
    if (!authority) return entry.name === barcodeMenu ? [{ ...entry }] : [];
    const needsPoints = isPage(authority) || (authority.authorityType === 'MENU' && !entry.pointList);
    return [{ ...entry, ...authorityFields(authority), ...(needsPoints && { pointList: index.pointsOf(authority) ?? [] }) }];
  });
  if (onlyPages) return granted;
  const parents = new Set(granted.map((entry) => entry.parent));
  return granted.filter((entry) => entry.level !== 2 || parents.has(entry.code));
}

/** The operations that the account may do on a page by now. Undefined if it has none there. */
export const pointsOf = (page: Partial<Authority>): Authority[] | undefined => indexOf(account().authorities).pointsOf(page);

export const getVodidiMenu = () => ({ menuList });

export type PageAuthority = Authority & { pointList: Authority[] };

/**
 * The authority for a page of any system, with the parameters of its menu entry. Other screens use it to open the page, or to send
 * requests on behalf of the page. Without an authority there are only the parameters.
 */
export function getPointRelPath(route: string): Partial<PageAuthority> {
  const entry = menuPages.get(route);
  if (!entry) return {};
  const { mPath, state } = pageEntry(entry);
  const { authorities } = account();
  const page = authorities.find((authority) => isPage(authority) && authority.accessUrl === mPath);
  const pointList = authorities.filter((point) => point.authorityType === 'POINT' && point.parentId === page?.authorityId);
  return { ...(page && { ...page, pointList }), ...state };
}

/** Requests that every member of staff may open, whether or not their page is granted. */
const pageOfApproval: Record<string, string | undefined> = { OverTime: 'VodidiOvertimeManage', StaffVacationApproval: 'VodidiUserLeave' };

/** Notices, approvals and messages name pages of the ERP, in whatever system they are read. */
function findEntry(isMeant: (entry: MenuEntry) => boolean): (MenuEntry & { detailPath: string }) | undefined {
  const entry = getSameLevelAuthMenuList([...menuList, ...extraMenus.menuDaily, ...extraMenus.menuCard]).find(isMeant);
  return entry?.path ? { ...entry, detailPath: detailPath(entry.path) } : undefined;
}

/** The menu entry of a page that a notification or an approval names, with the route of its details. Empty when there is none to open. */
export function getAuthByPageId(pageId?: number | string, approvalType = ''): Partial<MenuEntry> & { detailPath?: string } {
  const id = Number(pageId ?? 0);
  const entry = findEntry(({ authorityId }) => authorityId === id);
  if (entry) return entry;
  const path = pageOfApproval[approvalType];
  return path ? { ...getPointRelPath(path), path, detailPath: detailPath(path) } : {};
}

/** The menu entry of a page that a message names by its title in the menu. Other systems are searched only if the ERP has no such page. */
export function getAuthByName(menuName: string) {
  const entry = findEntry(({ name, mName }) => name === menuName || mName === menuName);
  if (entry) return entry;
  const path = [...menuPages].find(([, [name]]) => name === menuName)?.[0];
  const page = path ? getPointRelPath(path) : {};
  return path && page.authorityId ? { ...page, path, detailPath: detailPath(path) } : undefined;
}
