import type { Routes } from '@/frame/routes/route';

export const routes: Routes = {
  VodidiStorageinWeigh: () => import('./VodidiStorageinWeigh'),
  VodidiStorageinWeighDetail: () => import('./VodidiStorageinWeighDetail'),
};
