import type { Routes } from '@/core/route';

export const zezevaAgentRoutes: Routes = {};
