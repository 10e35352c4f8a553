import { crm } from './crm';
import { group } from './group';
import { les } from './les';
import type { MenuTable } from './menu';
import { mom } from './mom';
import { vodidiTables } from './vodidiTables';
import { zezeva2 } from './zezeva2';

/** The menus of all systems. */
export const menuTables: readonly MenuTable[] = [...vodidiTables, mom, crm, les, group, zezeva2];
