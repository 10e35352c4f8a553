import type { Routes } from '@/core/route';

const screens = () => import('./screens');

export const routes: Routes = {
  VodidiStorageShelving: async () => ({ default: (await screens()).VodidiStorageShelving }),
  VodidiStoragePickingUse: async () => ({ default: (await screens()).VodidiStoragePickingUse }),
  VodidiStoragePickingUseDetail: async () => ({ default: (await screens()).VodidiStoragePickingUseDetail }),
};
