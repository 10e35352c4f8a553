import type { Routes } from '@/core/route';

export const financeRoutes: Routes = {};
