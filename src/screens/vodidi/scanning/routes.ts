import { routesOf } from '@/core/route';

export const scanningRoutes = routesOf(
  () => import('../warehouseScreens'),
  ['VodidiStorageScanStockin', 'VodidiStorageScanStockinDetail', 'VodidiStorageScanStockout', 'VodidiStorageScanStockoutDetail'],
);
