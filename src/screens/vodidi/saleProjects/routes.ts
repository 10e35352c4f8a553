import type { Routes } from '@/core/route';

export const saleProjectsRoutes: Routes = {};
