import type { Routes } from '@/core/route';

export const administrationRoutes: Routes = {};
