import { webPage } from '@/components/viewer/WebViewPage';

const barcodePage = (path: string) => webPage(`/storage/barcode/stockInput/warehouseManagement/${path}`);

export const VodidiStorageBarcodeOutReturn = barcodePage('commodityReturn/OutReturn');
export const VodidiStorageBarcodeReturn = barcodePage('commodityReturn/Return');
export const VodidiStorageBarcodePackAndUnpack = barcodePage('packAndUnpack/PackAndUnpack');
export const VodidiStorageBarcodeInventoryCheck = barcodePage('inventoryCheck/InventoryCheck');
export const VodidiStorageBarcodePickingAndReturning = barcodePage('pickingAndReturning/PickingAndReturning');
export const VodidiStorageBarcodeSalesReturns = barcodePage('salesReturns/SalesReturns');
export const VodidiStorageBarcodeSalesExchange = barcodePage('salesExchange/SalesExchange');
export const VodidiStorageBarcodePurchaseReturns = barcodePage('purchaseReturns/PurchaseReturns');
export const VodidiStorageBarcodePurchaseExchange = barcodePage('purchaseExchange/PurchaseExchange');
export const VodidiStorageBarcodeAssociation = barcodePage('barcodeAssociation/BarcodeAssociation');
export const VodidiStorageBarcodePackaging = barcodePage('barcodePackaging/BarcodePackaging');
export const VodidiStorageBarcodeLocationAssociation = barcodePage('locationAssociation/LocationAssociation');
export const VodidiStorageBarcodePackagingAssociation = barcodePage('packagingAssociationBeforeStorage/PackagingAssociationBeforeStorage');
