import type { Routes } from '@/core/route';
import * as login from './Login';

export const accountRoutes: Routes = {
  // Most starts lead here: it comes with the start, and is evaluated when it is drawn.
  Login: async () => login,
  Forget: () => import('./Forget'),
  RegIndustry: () => import('./RegIndustry'),
  RegAccount: () => import('./RegAccount'),
  RegLocation: () => import('./RegLocation'),
  RegCompany: () => import('./RegCompany'),
  RegReview: () => import('./RegReview'),
  ChangeSystem: () => import('./ChangeSystem'),
};
