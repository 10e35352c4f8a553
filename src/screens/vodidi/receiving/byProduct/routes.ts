import type { Routes } from '@/frame/routes/route';

export const routes: Routes = {
  VodidiStockinByproduct: () => import('./VodidiStockinByproduct'),
  VodidiStockinByproductDetail: () => import('./VodidiStockinByproductDetail'),
};
