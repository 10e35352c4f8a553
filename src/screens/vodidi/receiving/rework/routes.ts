import type { Routes } from '@/core/route';

export const routes: Routes = {
  VodidiStockinDefective: () => import('./VodidiStockinDefective'),
  VodidiStockinDefectiveDetail: () => import('./VodidiStockinDefectiveDetail'),
  VodidiStockinDismantling: () => import('./VodidiStockinDismantling'),
  VodidiStockinDismantlingDetail: () => import('./VodidiStockinDismantlingDetail'),
};
