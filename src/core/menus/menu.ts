import type { Authority } from '@/core/store/records';

type AuthorityFields = Partial<Pick<Authority, 'authorityUrl' | 'authorityId' | 'authorityType' | 'parentId' | 'authorityNumAmount'>>;

/** An entry of a menu. Matching it with the account's authorities adds their fields. */
export interface MenuEntry extends AuthorityFields {
  name: string;
  icon?: string;
  /** The route that the entry opens; a group has none. */
  path?: string;
  /** The server's path for the page or group. An entry without it needs no authority. */
  mPath?: string;
  /** The authority's name, if it differs from `name`. */
  mName?: string;
  level?: number;
  code?: string;
  /** The `code` of the group above. */
  parent?: string;
  children?: MenuEntry[];
  disabled?: boolean;
  /** Operations granted on the page. */
  pointList?: Authority[];
  /** Route parameters that go with the entry. */
  state?: Record<string, unknown>;
  showMenu?: boolean;
  /** Looks of the work tab's cards and groups. */
  color?: string;
  backgroundColor?: string;
  subName?: string;
}

/**
 * A page as the tables write it: the name that staff read, the route, the icon, and its operations beyond 查询 新增 修改 删除.
 * A few pages have a number or an access path that others rely on, or parameters.
 */
export type MenuPage = readonly [
  name: string,
  path: string,
  icon: string,
  points?: string,
  more?: { id?: number; mPath?: string; state?: MenuEntry['state'] },
];

/** The menu of one area. Its pages stand as staff see them; a new one goes to the end of its group, so that the others keep their ids. */
export interface MenuTable {
  /** The first id of the menu's authorities. The next 100,000 ids belong to this menu. */
  firstId: number;
  name: string;
  groups: Record<string, readonly MenuPage[]>;
}

/** The server knows VodidiStockinCommodity as /vodidi/stockin-commodity. */
export function accessPath(route: string): string {
  const [system, ...words] = route.match(/[A-Z][a-z0-9]*/g) ?? [];
  return `/${system}/${words.join('-')}`.toLowerCase();
}

/** The route of a record's detail, made from the route of its list. */
export const detailPath = (path: string): string => path.replace(/List$/, '') + 'Detail';

export function pageEntry([name, path, icon, , { mPath = accessPath(path), state } = {}]: MenuPage): MenuEntry {
  return { name, icon, path, mPath, ...(state && { state }) };
}

export const groupId = (table: MenuTable, index: number): number => table.firstId + (index + 1) * 1000;
export const groupPath = (id: number): string => `/menu/${id}`;

/** The groups of a table, each with its pages below it. */
export function menuTree(table: MenuTable, level = 1): MenuEntry[] {
  return Object.entries(table.groups).map(([name, pages], index) => {
    const id = groupId(table, index);
    const code = String(id);
    const children = pages.map((page) => ({ ...pageEntry(page), level: level + 1, parent: code }));
    return { name, mPath: groupPath(id), level, code, children };
  });
}
