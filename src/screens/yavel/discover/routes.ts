import { routesOf } from '@/core/route';

export const discoverRoutes = routesOf(() => import('./screens'), ['YavelMicroClass', 'YavelMoments']);
