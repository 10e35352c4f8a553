import { routesOf } from '@/core/route';

export const specialSalesRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleMaintenanceOrder',
    'VodidiSaleMaintenanceOrderDetail',
    'VodidiSaleProjectService',
    'VodidiSaleProjectServiceDetail',
    'VodidiSaleOrderStatus',
    'VodidiSaleOrderStatusDetail',
    'VodidiPurchaseRestock',
    'VodidiPurchaseRestockDetail',
  ],
);
