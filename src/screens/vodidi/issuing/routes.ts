import type { Routes } from '@/core/route';

export const issuingRoutes: Routes = {};
