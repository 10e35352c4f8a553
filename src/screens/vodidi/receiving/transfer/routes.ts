import type { Routes } from '@/core/route';

export const routes: Routes = {
  VodidiStockinRemote: () => import('./VodidiStockinRemote'),
  VodidiStockinRemoteDetail: () => import('./VodidiStockinRemoteDetail'),
};
