import type { Routes } from '@/core/route';

export const discoverRoutes: Routes = {
  YavelMicroClass: () => import('./YavelMicroClass'),
  YavelMoments: () => import('./YavelMoments'),
};
