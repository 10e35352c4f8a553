import { routesOf } from '@/core/route';

export const routes = routesOf(() => import('../stockOutScreens'), ['VodidiStockoutPicking', 'VodidiStockoutPickingDetail']);
