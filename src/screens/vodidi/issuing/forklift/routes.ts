import type { Routes } from '@/core/route';

const screens = () => import('./forkliftScreens');

export const routes: Routes = {
  VodidiStorageForklift: async () => ({ default: (await screens()).VodidiStorageForklift }),
  VodidiStorageForkliftDetail: async () => ({ default: (await screens()).VodidiStorageForkliftDetail }),
};
