import { routesOf } from '@/core/route';

export const purchasingRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiPurchaseDomesticCartList',
    'VodidiPurchaseDomesticCart',
    'VodidiPurchaseLimitedGoodsList',
    'VodidiPurchaseLimitedGoodsDetail',
    'VodidiPurchaseDemand',
    'VodidiPurchaseDemandDetail',
    'VodidiPurchaseSupplierContract',
    'VodidiPurchaseSupplierContractDetail',
    'VodidiPurchaseOrderStatus',
    'VodidiPurchaseOrderStatusDetail',
    'VodidiPurchaseSubcontract',
    'VodidiPurchaseSubcontractDetail',
    'VodidiPurchaseSupplierInfo',
    'VodidiPurchaseSupplierFile',
  ],
);
