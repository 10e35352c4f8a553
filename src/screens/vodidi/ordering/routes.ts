import { routesOf } from '@/core/route';

export const orderingRoutes = routesOf(
  () => import('../businessScreens'),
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
