import type { Authority } from '@/core/store/records';
import { groupId, groupPath, type MenuPage, type MenuTable, pageEntry } from './menu';

const commonPoints = ['查询', '新增', '修改', '删除'];

const menu = (authorityId: number, authorityName: string, more?: Partial<Authority>): Authority => ({
  authorityId,
  authorityName,
  authorityType: 'MENU',
  hasAuthFlag: true,
  ...more,
});

/** A page and the operations on it, each with a bit of its own. */
function pageAuthorities(page: MenuPage, position: number, parentId: number): Authority[] {
  const [authorityName, , , points = '', more] = page;
  const ownId = parentId + (position + 1) * 20;
  const authorityId = more?.id ?? ownId;
  const names = [...commonPoints, ...points.split(' ').filter(Boolean)];
  const operations = names.map((name, bit): Authority => ({
    authorityId: ownId + 1 + bit,
    authorityName: name,
    authorityType: 'POINT',
    parentId: authorityId,
    authorityNum: 2 ** bit,
    hasAuthFlag: true,
  }));
  const authorityNumAmount = 2 ** names.length - 1;
  const accessUrl = pageEntry(page).mPath;
  return [
    { authorityId, authorityName, authorityType: 'MID_MENU', accessUrl, parentId, authorityNumAmount, hasAuthFlag: true },
    ...operations,
  ];
}

/** All that a server can grant on these menus: groups, pages and operations. With `routes` only those pages, and the groups above them. */
export function authoritiesOf(tables: readonly MenuTable[], routes?: readonly string[]): Authority[] {
  return tables.flatMap((table) => {
    const groups = Object.entries(table.groups).flatMap(([name, pages], index) => {
      const id = groupId(table, index);
      const granted = pages.flatMap((page, position) => (!routes || routes.includes(page[1]) ? pageAuthorities(page, position, id) : []));
      return granted.length ? [menu(id, name, { accessUrl: groupPath(id), parentId: table.firstId }), ...granted] : [];
    });
    return groups.length ? [menu(table.firstId, table.name), ...groups] : [];
  });
}
