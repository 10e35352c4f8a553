import type { Routes } from '@/core/route';

const screens = () => import('./transferScreens');

export const routes: Routes = {
  VodidiStorageTransferRemote: async () => ({ default: (await screens()).VodidiStorageTransferRemote }),
  VodidiStorageTransferRemoteDetail: async () => ({ default: (await screens()).VodidiStorageTransferRemoteDetail }),
};
