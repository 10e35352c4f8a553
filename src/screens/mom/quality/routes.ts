import type { Routes } from '@/core/route';

export const momQualityRoutes: Routes = {};
