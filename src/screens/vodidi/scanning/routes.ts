import { routesOf } from '@/core/route';

export const scanningRoutes = routesOf(
  () => import('../warehouseScreens'),
  [
    'VodidiStorageScanStockout',
    'VodidiStorageScanStockoutDetail',
    'VodidiStorageScanLabeling',
    'VodidiStorageScanLabelingDetail',
    'VodidiStorageScanNonStandard',
    'VodidiStorageScanNonStandardDetail',
    'VodidiStorageBarcodeOutReturn',
    'VodidiStorageBarcodeReturn',
    'VodidiStorageBarcodePackAndUnpack',
    'VodidiStorageBarcodeInventoryCheck',
    'VodidiStorageBarcodePickingAndReturning',
    'VodidiStorageBarcodeSalesReturns',
    'VodidiStorageBarcodeSalesExchange',
    'VodidiStorageBarcodePurchaseReturns',
    'VodidiStorageBarcodePurchaseExchange',
    'VodidiStorageBarcodeAssociation',
    'VodidiStorageBarcodePackaging',
    'VodidiStorageBarcodeLocationAssociation',
    'VodidiStorageBarcodePackagingAssociation',
    'VodidiStorageCustomerStockReplace',
    'VodidiStorageAttrBarcodeLabel',
    'VodidiStorageAttrBarcodeLabelDetail',
  ],
);
