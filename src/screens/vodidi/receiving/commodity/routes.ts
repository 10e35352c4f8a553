import type { Routes } from '@/core/route';

export const routes: Routes = {
  VodidiStockinCommodity: () => import('./VodidiStockinCommodity'),
  VodidiStockinCommodityDetail: () => import('./VodidiStockinCommodityDetail'),
};
