import { routesOf } from '@/core/route';

export const purchasingRoutes = routesOf(
  () => import('../businessScreens'),
  [
    'VodidiPurchaseDemand',
    'VodidiPurchaseDemandDetail',
    'VodidiPurchaseSupplierContract',
    'VodidiPurchaseSupplierContractDetail',
    'VodidiPurchaseOrderStatus',
    'VodidiPurchaseOrderStatusDetail',
    'VodidiPurchaseSupplierInfo',
    'VodidiPurchaseSupplierFile',
    'VodidiPurchaseArrivalTime',
    'VodidiPurchaseMakeOrBuy',
    'VodidiPurchaseStatistics',
    'VodidiPurchaseRaw',
    'VodidiPurchaseRawDetail',
    'VodidiPurchaseResponse',
    'VodidiPurchaseResponseDetail',
    'VodidiPurchaseAbnormal',
    'VodidiPurchaseAbnormalDetail',
    'VodidiPurchaseSpecialPrimary',
    'VodidiPurchaseSpecialPrimaryDetail',
    'VodidiPurchaseCargoFlow',
    'VodidiPurchaseCargoFlowDetail',
  ],
);
