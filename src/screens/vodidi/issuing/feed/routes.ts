import type { Routes } from '@/core/route';

const feed = () => import('./feedScreens');

export const routes: Routes = {
  VodidiStockoutFeed: async () => ({ default: (await feed()).VodidiStockoutFeed }),
  VodidiStockoutFeedDetail: async () => ({ default: (await feed()).VodidiStockoutFeedDetail }),
};
