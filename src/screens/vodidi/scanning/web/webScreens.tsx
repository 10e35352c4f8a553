import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { WebViewPage } from '@/components/viewer/WebViewPage';
import { config } from '@/core/config/config';

/** Barcode work for which the web application has the page. */
const webPage = (path: string) => (props: PageProps) => (
  <WebViewPage {...props} url={`${config.webUrl}redirect?path=/storage/barcode/stockInput/warehouseManagement/${path}`} />
);

export const VodidiStorageBarcodeOutReturn = webPage('commodityReturn/OutReturn');
export const VodidiStorageBarcodeReturn = webPage('commodityReturn/Return');
export const VodidiStorageBarcodePackAndUnpack = webPage('packAndUnpack/PackAndUnpack');
export const VodidiStorageBarcodeInventoryCheck = webPage('inventoryCheck/InventoryCheck');
export const VodidiStorageBarcodePickingAndReturning = webPage('pickingAndReturning/PickingAndReturning');
export const VodidiStorageBarcodeSalesReturns = webPage('salesReturns/SalesReturns');
export const VodidiStorageBarcodeSalesExchange = webPage('salesExchange/SalesExchange');
export const VodidiStorageBarcodePurchaseReturns = webPage('purchaseReturns/PurchaseReturns');
export const VodidiStorageBarcodePurchaseExchange = webPage('purchaseExchange/PurchaseExchange');
export const VodidiStorageBarcodeAssociation = webPage('barcodeAssociation/BarcodeAssociation');
export const VodidiStorageBarcodePackaging = webPage('barcodePackaging/BarcodePackaging');
export const VodidiStorageBarcodeLocationAssociation = webPage('locationAssociation/LocationAssociation');
export const VodidiStorageBarcodePackagingAssociation = webPage('packagingAssociationBeforeStorage/PackagingAssociationBeforeStorage');
