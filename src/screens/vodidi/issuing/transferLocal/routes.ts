import type { Routes } from '@/core/route';

export const routes: Routes = {};
