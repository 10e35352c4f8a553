import { routesOf } from '@/core/route';

export const administrationRoutes = routesOf(async () => (await import('../businessScreens')).businessScreens.administration(), []);
