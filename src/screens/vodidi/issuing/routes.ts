import type { Routes } from '@/core/route';

const stockOut = () => import('./stockOutScreens');

export const issuingRoutes: Routes = {
  VodidiStockoutCommodity: async () => ({ default: (await stockOut()).VodidiStockoutCommodity }),
  VodidiStockoutCommodityDetail: async () => ({ default: (await stockOut()).VodidiStockoutCommodityDetail }),
  VodidiStockoutUse: async () => ({ default: (await stockOut()).VodidiStockoutUse }),
  VodidiStockoutUseDetail: async () => ({ default: (await stockOut()).VodidiStockoutUseDetail }),
  VodidiStockoutRemote: async () => ({ default: (await stockOut()).VodidiStockoutRemote }),
  VodidiStockoutRemoteDetail: async () => ({ default: (await stockOut()).VodidiStockoutRemoteDetail }),
  VodidiStockoutDefective: async () => ({ default: (await stockOut()).VodidiStockoutDefective }),
  VodidiStockoutDefectiveDetail: async () => ({ default: (await stockOut()).VodidiStockoutDefectiveDetail }),
  VodidiStockoutDismantling: async () => ({ default: (await stockOut()).VodidiStockoutDismantling }),
  VodidiStockoutDismantlingDetail: async () => ({ default: (await stockOut()).VodidiStockoutDismantlingDetail }),
};
