import { routesOf } from '@/core/route';

export const routes = routesOf(() => import('./weighingScreens'), ['VodidiStockoutWeigh', 'VodidiStockoutWeighDetail']);
