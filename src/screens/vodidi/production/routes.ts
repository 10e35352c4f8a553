import type { Routes } from '@/core/route';

export const productionRoutes: Routes = {};
