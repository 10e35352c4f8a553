import type { Routes } from '@/core/route';

const screens = () => import('./transferLocalScreens');

export const routes: Routes = {
  VodidiStorageTransferLocal: async () => ({ default: (await screens()).VodidiStorageTransferLocal }),
  VodidiStorageTransferLocalDetail: async () => ({ default: (await screens()).VodidiStorageTransferLocalDetail }),
};
