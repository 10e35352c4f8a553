import type { Routes } from '@/core/route';

export const groupRoutes: Routes = {};
