import type { Routes } from '@/core/route';

const weighing = () => import('./weighingScreens');

export const routes: Routes = {
  VodidiStockoutWeigh: async () => ({ default: (await weighing()).VodidiStockoutWeigh }),
  VodidiStockoutWeighDetail: async () => ({ default: (await weighing()).VodidiStockoutWeighDetail }),
};
