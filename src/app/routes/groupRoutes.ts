import { groupRoutes as pages } from '@/screens/group/routes';
import type { SystemRoutes } from './route';

export const groupRoutes: SystemRoutes = { tabNav: {}, pages };
