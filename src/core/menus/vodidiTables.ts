import { agent } from './agent';
import type { MenuTable } from './menu';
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

/** The ERP menus in the order that staff see. The first granted pages become a new user's own menu. */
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
