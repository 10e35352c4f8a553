import type { Routes } from '@/core/route';

export const momOperationsRoutes: Routes = {};
