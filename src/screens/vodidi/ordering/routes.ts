import type { Routes } from '@/core/route';
import { commercialRoutes } from './commercial/routes';
import { mallRoutes } from './mall/routes';
import { orderRoutes } from './orders/routes';

export const orderingRoutes: Routes = {
  ...orderRoutes,
  ...mallRoutes,
  ...commercialRoutes,
};
