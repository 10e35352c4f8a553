import { routesOf } from '@/core/route';

export const orderingRoutes = routesOf(
  () => import('./screens'),
  [
    'VodidiSaleOrder',
    'VodidiSaleOrderDetail',
    'VodidiPurchaseDomestic',
    'VodidiPurchaseDomesticDetail',
    'VodidiCollection',
    'VodidiMallSupplierList',
    'VodidiMallProductSearchList',
    'VodidiMallProductDetail',
    'VodidiMallShopCart',
    'VodidiCheckInIndex',
    'VodidiCommercialOperate',
    'VodidiCommercialCustomer',
  ],
);
