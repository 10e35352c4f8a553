import type { Routes } from '@/core/route';

const exchange = () => import('./exchangeScreens');

export const routes: Routes = {
  VodidiStoragePurchaseReturn: async () => ({ default: (await exchange()).VodidiStoragePurchaseReturn }),
  VodidiStoragePurchaseReturnDetail: async () => ({ default: (await exchange()).VodidiStoragePurchaseReturnDetail }),
  VodidiStorageSaleReturn: async () => ({ default: (await exchange()).VodidiStorageSaleReturn }),
  VodidiStorageSaleReturnDetail: async () => ({ default: (await exchange()).VodidiStorageSaleReturnDetail }),
};
