import { routesOf } from '@/core/route';

export const financeRoutes = routesOf(async () => (await import('../businessScreens')).businessScreens.finance(), []);
