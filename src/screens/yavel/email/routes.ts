import type { Routes } from '@/core/route';

export const emailRoutes: Routes = {
  YavelEmailList: () => import('./YavelEmailList'),
  YavelEmailEdit: () => import('./YavelEmailEdit'),
  YavelEmailDetail: () => import('./YavelEmailDetail'),
  YavelEmailAdd: () => import('./YavelEmailAdd'),
};
