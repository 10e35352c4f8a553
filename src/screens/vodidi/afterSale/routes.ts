import { routesOf } from '@/core/route';

export const afterSaleRoutes = routesOf(
  () => import('../businessScreens'),
  [
    // Complaints and repairs
    'VodidiSaleRepair',
    'VodidiSaleRepairDetail',
    'VodidiProdReworkRepair',
    'VodidiProdReworkRepairDetail',
  ],
);
