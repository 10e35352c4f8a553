import type { Routes } from '@/core/route';

export const routes: Routes = {
  VodidiStockinByproduct: () => import('./VodidiStockinByproduct'),
  VodidiStockinByproductDetail: () => import('./VodidiStockinByproductDetail'),
};
