import { crm } from './crm';
import { group } from './group';
import { les } from './les';
import type { MenuPage, MenuTable } from './menu';
import { mom } from './mom';
import { vodidiTables } from './vodidiTables';
import { zezeva2 } from './zezeva2';

/** The menus of all systems. */
export const menuTables: readonly MenuTable[] = [...vodidiTables, mom, crm, les, group, zezeva2];

/** The pages of all systems by their routes, each of which belongs to one system. */
export const menuPages: ReadonlyMap<string, MenuPage> = new Map(
  menuTables.flatMap(({ groups }) => Object.values(groups).flat()).map((page) => [page[1], page]),
);
