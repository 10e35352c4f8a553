import { routesOf } from '@/core/route';

export const routes = routesOf(() => import('../stockOutScreens'), ['VodidiStockoutInstall', 'VodidiStockoutInstallDetail']);
