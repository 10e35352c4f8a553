import { routesOf } from '@/core/route';

export const afterSaleRoutes = routesOf(
  () => import('../businessScreens'),
  [
    // Complaints and repairs
    'VodidiSaleComplaint',
    'VodidiSaleComplaintDetail',
    'VodidiSaleRepair',
    'VodidiSaleRepairDetail',
    'VodidiProdReworkRepair',
    'VodidiProdReworkRepairDetail',
  ],
);
