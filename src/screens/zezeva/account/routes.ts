import type { Routes } from '@/core/route';

export const zezevaAccountRoutes: Routes = {};
