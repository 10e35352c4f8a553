import { routesOf } from '@/core/route';

export const receivingRoutes = routesOf(
  async () => (await import('@/screens/businessScreens')).businessScreens.receiving(),
  [
    'VodidiStockinCommodity',
    'VodidiStockinCommodityDetail',
    'VodidiStockinProduce',
    'VodidiStockinProduceDetail',
    'VodidiStockinRemote',
    'VodidiStockinRemoteDetail',
    'VodidiStockinByproduct',
    'VodidiStockinByproductDetail',
    'VodidiStockinDefective',
    'VodidiStockinDefectiveDetail',
    'VodidiStockinDismantling',
    'VodidiStockinDismantlingDetail',
    'VodidiStorageinWeigh',
    'VodidiStorageinWeighDetail',
    'VodidiInstallStock',
    'VodidiInstallPicking',
    'VodidiInstallPickingDetail',
    'VodidiInstallRequisition',
    'VodidiInstallRequisitionDetail',
    'VodidiStorageCollarUse',
    'VodidiStorageCollarUseDetail',
  ],
);
