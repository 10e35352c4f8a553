import type { Routes } from '@/core/route';

export const peopleRoutes: Routes = {};
