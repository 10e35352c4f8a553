import { routesOf } from '@/core/route';

export const scanningRoutes = routesOf(
  () => import('../warehouseScreens'),
  [
    'VodidiStorageScanSerialOut',
    'VodidiStorageScanSerialOutDetail',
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
