import type { Routes } from '@/frame/routes/route';

import { installationRoutes } from './installation/routes';

export const receivingRoutes: Routes = { ...installationRoutes };
