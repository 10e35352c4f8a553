import type { Routes } from '@/core/route';
import { routes as byProduct } from './byProduct/routes';
import { routes as commodity } from './commodity/routes';
import { installationRoutes } from './installation/routes';
import { routes as production } from './production/routes';
import { routes as rework } from './rework/routes';
import { routes as transfer } from './transfer/routes';
import { routes as weighing } from './weighing/routes';

export const receivingRoutes: Routes = {
  ...commodity,
  ...production,
  ...transfer,
  ...byProduct,
  ...rework,
  ...weighing,
  ...installationRoutes,
};
