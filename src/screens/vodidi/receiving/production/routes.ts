import type { Routes } from '@/frame/routes/route';

export const routes: Routes = {
  VodidiStockinProduce: () => import('./VodidiStockinProduce'),
  VodidiStockinProduceDetail: () => import('./VodidiStockinProduceDetail'),
};
