import { routesOf } from '@/core/route';

export const scanningRoutes = routesOf(
  () => import('../warehouseScreens'),
  [
    'VodidiStorageScanStockout',
    'VodidiStorageScanStockoutDetail',
    'VodidiStorageScanTransferLocal',
    'VodidiStorageScanTransferLocalDetail',
    'VodidiStorageScanTransferLocalFast',
    'VodidiStorageScanTransferLocalFastDetail',
    'VodidiStorageScanTransferSorting',
    'VodidiStorageScanTransferSortingDetail',
  ],
);
