import type { Routes } from '@/core/route';

export const afterSaleRoutes: Routes = {};
