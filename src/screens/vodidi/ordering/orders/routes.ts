import type { Routes } from '@/core/route';

const orders = () => import('./orderScreens');

export const orderRoutes: Routes = {
  VodidiSaleOrder: async () => ({ default: (await orders()).VodidiSaleOrder }),
  VodidiSaleOrderDetail: async () => ({ default: (await orders()).VodidiSaleOrderDetail }),
  VodidiPurchaseDomestic: async () => ({ default: (await orders()).VodidiPurchaseDomestic }),
  VodidiPurchaseDomesticDetail: async () => ({ default: (await orders()).VodidiPurchaseDomesticDetail }),
};
