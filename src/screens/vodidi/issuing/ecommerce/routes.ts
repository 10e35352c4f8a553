import type { Routes } from '@/core/route';

const ecommerce = () => import('./ecommerceScreens');

export const routes: Routes = {
  VodidiStockoutEcommerce: async () => ({ default: (await ecommerce()).VodidiStockoutEcommerce }),
  VodidiStockoutEcommerceDetail: async () => ({ default: (await ecommerce()).VodidiStockoutEcommerceDetail }),
};
