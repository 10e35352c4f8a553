import type { Routes } from '@/core/route';

export const momReportingRoutes: Routes = {};
