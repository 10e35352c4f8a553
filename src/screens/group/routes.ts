/*
 * Names the routes of five group screens, whose module is imported only when the loader function
 * runs.
 */
import { routesOf } from '@/core/route';

export const groupRoutes = routesOf(
  async () => (await import('../vodidi/businessScreens')).businessScreens.group(),
  [
    'GroupCentralizedDistribute',
    'GroupCentralizedDistributeDetail',
    'GroupCentralizedDistAssign',
    'GroupCentralizedDistPending',
    'GroupCentralizedDistPurchased',
  ],
);
