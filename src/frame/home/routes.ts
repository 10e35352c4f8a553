import type { Routes } from '../routes/route';
import { placeholderRoutes } from './placeholders';

export const homeRoutes: Routes = {
  VodidiHome: () => import('./VodidiHome'),
  VodidiMenuList: () => import('./VodidiMenuList'),
  VodidiMessage: () => import('./VodidiMessage'),
  VodidiUserIndex: () => import('./VodidiUserIndex'),
  VodidiCommercialUserIndex: () => import('./VodidiCommercialUserIndex'),
  VodidiUserLog: () => import('./VodidiUserLog'),
  ...placeholderRoutes,
};
