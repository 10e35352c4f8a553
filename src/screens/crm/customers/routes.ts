import type { Routes } from '@/core/route';

export const crmCustomersRoutes: Routes = {};
