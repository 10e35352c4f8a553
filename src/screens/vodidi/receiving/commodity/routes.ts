import type { Routes } from '@/frame/routes/route';

export const routes: Routes = {
  VodidiStockinCommodity: () => import('./VodidiStockinCommodity'),
  VodidiStockinCommodityDetail: () => import('./VodidiStockinCommodityDetail'),
};
