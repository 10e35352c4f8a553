import type { Routes } from '@/core/route';

export const lesRoutes: Routes = {};
