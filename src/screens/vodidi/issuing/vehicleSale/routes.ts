import type { Routes } from '@/core/route';

const screens = () => import('./screens');

export const routes: Routes = {
  VodidiStorageVehicleSale: async () => ({ default: (await screens()).VodidiStorageVehicleSale }),
  VodidiStorageVehicleSaleDetail: async () => ({ default: (await screens()).VodidiStorageVehicleSaleDetail }),
};
