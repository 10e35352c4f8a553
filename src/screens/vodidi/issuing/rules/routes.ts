import type { Routes } from '@/core/route';

const screens = () => import('./ruleScreens');

export const routes: Routes = {
  VodidiStorageSecrecyRule: async () => ({ default: (await screens()).VodidiStorageSecrecyRule }),
  VodidiStorageCustomAddress: async () => ({ default: (await screens()).VodidiStorageCustomAddress }),
  VodidiStorageShelfRule: async () => ({ default: (await screens()).VodidiStorageShelfRule }),
  VodidiStorageShelfRuleDetail: async () => ({ default: (await screens()).VodidiStorageShelfRuleDetail }),
};
