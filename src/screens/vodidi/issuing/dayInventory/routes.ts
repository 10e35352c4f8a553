import type { Routes } from '@/core/route';

const screens = () => import('./dayInventoryScreens');

export const routes: Routes = {
  VodidiStorageDayInventory: async () => ({ default: (await screens()).VodidiStorageDayInventory }),
  VodidiStorageDayInventoryDetail: async () => ({ default: (await screens()).VodidiStorageDayInventoryDetail }),
};
