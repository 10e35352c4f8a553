import type { Routes } from '@/core/route';

export const routes: Routes = {
  VodidiStorageinWeigh: () => import('./VodidiStorageinWeigh'),
  VodidiStorageinWeighDetail: () => import('./VodidiStorageinWeighDetail'),
};
