import type { Routes } from '@/frame/routes/route';

export const momReportingRoutes: Routes = {};
