import type { Routes } from '@/frame/routes/route';

export const routes: Routes = {
  VodidiStockinDefective: () => import('./VodidiStockinDefective'),
  VodidiStockinDefectiveDetail: () => import('./VodidiStockinDefectiveDetail'),
  VodidiStockinDismantling: () => import('./VodidiStockinDismantling'),
  VodidiStockinDismantlingDetail: () => import('./VodidiStockinDismantlingDetail'),
};
