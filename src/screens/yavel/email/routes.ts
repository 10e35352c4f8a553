import { routesOf } from '@/core/route';

export const emailRoutes = routesOf(() => import('./screens'), ['YavelEmailList', 'YavelEmailEdit', 'YavelEmailDetail', 'YavelEmailAdd']);
