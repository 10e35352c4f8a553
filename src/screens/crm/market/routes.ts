import type { Routes } from '@/core/route';

export const crmMarketRoutes: Routes = {};
