/*
 * Pairs the ordering route names with a loader that imports the screens only when it is called, so
 * listing the names does not load their code.
 */
import { routesOf } from '@/core/route';

export const orderingRoutes = routesOf(
  async () => (await import('@/screens/businessScreens')).businessScreens.ordering(),
  [
    'VodidiSaleOrder',
    'VodidiSaleOrderDetail',
    'VodidiPurchaseDomestic',
    'VodidiPurchaseDomesticDetail',
    'VodidiCollection',
    'VodidiMallIndex',
    'VodidiMallSupplierList',
    'VodidiMallProductSearchList',
    'VodidiMallProductDetail',
    'VodidiMallShopCart',
    'VodidiCheckInIndex',
    'VodidiCommercialOperate',
    'VodidiCommercialCustomer',
  ],
);
