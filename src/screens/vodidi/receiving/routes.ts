import type { Routes } from '@/core/route';
import { installationRoutes } from './installation/routes';
import { routes as weighing } from './weighing/routes';

const stockIn = () => import('./stockInScreens');

export const receivingRoutes: Routes = {
  VodidiStockinCommodity: async () => ({ default: (await stockIn()).VodidiStockinCommodity }),
  VodidiStockinCommodityDetail: async () => ({ default: (await stockIn()).VodidiStockinCommodityDetail }),
  VodidiStockinProduce: async () => ({ default: (await stockIn()).VodidiStockinProduce }),
  VodidiStockinProduceDetail: async () => ({ default: (await stockIn()).VodidiStockinProduceDetail }),
  VodidiStockinRemote: async () => ({ default: (await stockIn()).VodidiStockinRemote }),
  VodidiStockinRemoteDetail: async () => ({ default: (await stockIn()).VodidiStockinRemoteDetail }),
  VodidiStockinByproduct: async () => ({ default: (await stockIn()).VodidiStockinByproduct }),
  VodidiStockinByproductDetail: async () => ({ default: (await stockIn()).VodidiStockinByproductDetail }),
  VodidiStockinDefective: async () => ({ default: (await stockIn()).VodidiStockinDefective }),
  VodidiStockinDefectiveDetail: async () => ({ default: (await stockIn()).VodidiStockinDefectiveDetail }),
  VodidiStockinDismantling: async () => ({ default: (await stockIn()).VodidiStockinDismantling }),
  VodidiStockinDismantlingDetail: async () => ({ default: (await stockIn()).VodidiStockinDismantlingDetail }),
  ...weighing,
  ...installationRoutes,
};
