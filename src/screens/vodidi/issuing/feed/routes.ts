import { routesOf } from '@/core/route';

export const routes = routesOf(() => import('./feedScreens'), ['VodidiStockoutFeed', 'VodidiStockoutFeedDetail']);
