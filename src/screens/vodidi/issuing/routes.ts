import type { Routes } from '@/core/route';

const stockOut = () => import('./stockOutScreens');

export const issuingRoutes: Routes = {
  VodidiStockoutCommodity: async () => ({ default: (await stockOut()).VodidiStockoutCommodity }),
  VodidiStockoutCommodityDetail: async () => ({ default: (await stockOut()).VodidiStockoutCommodityDetail }),
};
