import { type MenuEntry, type MenuTable, menuTree } from './menu';
import { vodidiTables } from './vodidiTables';

function listEntries(table: MenuTable): MenuEntry[] {
  const code = String(table.firstId);
  const groups = menuTree(table, 2).flatMap(({ children = [], ...group }) => [{ ...group, parent: code }, ...children]);
  return [{ name: table.name, level: 1, code }, ...groups];
}

/** The ERP menu as one list: a subsystem (level 1), its groups (2), their pages (3). `parent` of an entry is the one above it. */
export const menuList: MenuEntry[] = vodidiTables.flatMap(listEntries);
