import type { Routes } from '@/core/route';

export const routes: Routes = {
  VodidiStockinProduce: () => import('./VodidiStockinProduce'),
  VodidiStockinProduceDetail: () => import('./VodidiStockinProduceDetail'),
};
