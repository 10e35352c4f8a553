import { routesOf } from '@/core/route';

export const purchasingRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiPurchaseDomesticCartList',
    'VodidiPurchaseDomesticCart',
    'VodidiPurchaseLimitedGoodsList',
    'VodidiPurchaseLimitedGoodsDetail',
    'VodidiPurchaseBloc',
    'VodidiPurchaseBlocDetail',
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
    'VodidiPurchaseComplaint',
    'VodidiPurchaseComplaintDetail',
    'VodidiPurchaseRepair',
  ],
);
