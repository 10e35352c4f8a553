import type { Routes } from '@/core/route';

export const equipmentRoutes: Routes = {};
