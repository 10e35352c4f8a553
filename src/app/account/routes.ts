import type { Routes } from '@/core/route';
import Login from './Login';

export const accountRoutes: Routes = {
  // Most starts lead here: it comes with the start, and is evaluated when it is drawn.
  Login: async () => ({ default: Login }),
  Forget: () => import('./Forget'),
  RegIndustry: () => import('./RegIndustry'),
  RegAccount: () => import('./RegAccount'),
  RegLocation: () => import('./RegLocation'),
  MapVerifyAddress: () => import('./MapVerifyAddress'),
  RegCompany: () => import('./RegCompany'),
  RegReview: () => import('./RegReview'),
  ChangeSystem: () => import('./ChangeSystem'),
};
