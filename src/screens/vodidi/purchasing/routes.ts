import type { Routes } from '@/core/route';

export const purchasingRoutes: Routes = {};
