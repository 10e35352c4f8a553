import type { Routes } from '@/core/route';

export const qualityRoutes: Routes = {};
