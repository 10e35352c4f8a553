import type { Routes } from '@/core/route';

export const scanningRoutes: Routes = {};
