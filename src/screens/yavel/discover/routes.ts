import type { Routes } from '@/frame/routes/route';

export const discoverRoutes: Routes = {
  YavelMicroClass: () => import('./YavelMicroClass'),
  YavelMoments: () => import('./YavelMoments'),
};
