import { lesRoutes as pages } from '@/screens/les/routes';
import type { SystemRoutes } from './route';

export const lesRoutes: SystemRoutes = { tabNav: {}, pages };
