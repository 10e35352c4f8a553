import type { Routes } from '@/core/route';
import { placeholderRoutes } from './placeholders';

export const homeRoutes: Routes = {
  VodidiHome: () => import('./VodidiHome'),
  VodidiMenuList: () => import('./VodidiMenuList'),
  VodidiMessage: () => import('./VodidiMessage'),
  VodidiUserIndex: () => import('./VodidiUserIndex'),
  VodidiCommercialHome: () => import('./VodidiCommercialHome'),
  VodidiCommercialUserIndex: () => import('./VodidiCommercialUserIndex'),
  VodidiUserLog: () => import('./VodidiUserLog'),
  PushSimulator: () => import('./PushSimulator'),
  ...placeholderRoutes,
};
