import type { Routes } from '@/frame/routes/route';

export const routes: Routes = {
  VodidiStockinRemote: () => import('./VodidiStockinRemote'),
  VodidiStockinRemoteDetail: () => import('./VodidiStockinRemoteDetail'),
};
