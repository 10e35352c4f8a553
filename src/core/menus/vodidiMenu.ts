import { agent } from './agent';
import { type MenuEntry, type MenuTable, menuTree } from './menu';
import { administration } from './vodidi/administration';
import { barcode } from './vodidi/barcode';
import { equipment } from './vodidi/equipment';
import { finance } from './vodidi/finance';
import { marketing } from './vodidi/marketing';
import { office } from './vodidi/office';
import { orders } from './vodidi/orders';
import { people } from './vodidi/people';
import { production } from './vodidi/production';
import { purchasing } from './vodidi/purchasing';
import { quality } from './vodidi/quality';
import { warehouse } from './vodidi/warehouse';

/** In the order in which staff see them; the first granted pages become a new user's own menu. */
export const vodidiTables: readonly MenuTable[] = [
  orders,
  purchasing,
  warehouse,
  barcode,
  production,
  quality,
  equipment,
  marketing,
  finance,
  people,
  office,
  administration,
  agent,
];

function listEntries(table: MenuTable): MenuEntry[] {
  const code = String(table.firstId);
  const groups = menuTree(table, 2).flatMap(({ children = [], ...group }) => [{ ...group, parent: code }, ...children]);
  return [{ name: table.name, level: 1, code }, ...groups];
}

/** The ERP menu as one list: a subsystem (level 1), its groups (2), their pages (3). Each names what it stands under by `parent`. */
export const menuList: MenuEntry[] = vodidiTables.flatMap(listEntries);
