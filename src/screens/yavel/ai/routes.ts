import { routesOf } from '@/core/route';

export const aiRoutes = routesOf(() => import('./screens'), ['YavelAiAssistant', 'YavelAiChat']);
