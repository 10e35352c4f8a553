import type { Routes } from '../routes/route';

export const accountRoutes: Routes = {
  Login: () => import('./Login'),
  Forget: () => import('./Forget'),
  RegIndustry: () => import('./RegIndustry'),
  RegAccount: () => import('./RegAccount'),
  RegLocation: () => import('./RegLocation'),
  RegCompany: () => import('./RegCompany'),
  RegReview: () => import('./RegReview'),
  ChangeSystem: () => import('./ChangeSystem'),
};
