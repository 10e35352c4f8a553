import type { Routes } from '@/core/route';

export const specialSalesRoutes: Routes = {};
