import { routesOf } from '@/core/route';

export const scanningRoutes = routesOf(
  () => import('../warehouseScreens'),
  [
    'VodidiStorageScanSerialEntry',
    'VodidiStorageScanSerialEntryDetail',
    'VodidiStorageScanStockin',
    'VodidiStorageScanStockinDetail',
    'VodidiStorageScanStockout',
    'VodidiStorageScanStockoutDetail',
  ],
);
