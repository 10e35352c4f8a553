import { routesOf } from '@/core/route';

export const crmMarketRoutes = routesOf(async () => (await import('../../vodidi/businessScreens')).businessScreens.customerMarket(), []);
