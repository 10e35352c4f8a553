import { type Routes, routesOf } from '@/core/route';
import Login from './Login';

export const accountRoutes: Routes = {
  // Most starts lead here: it comes with the start, and is evaluated when it is drawn.
  Login: async () => ({ default: Login }),
  ...routesOf(
    () => import('./screens'),
    ['Forget', 'RegIndustry', 'RegAccount', 'RegLocation', 'MapVerifyAddress', 'RegCompany', 'RegReview', 'ChangeSystem'],
  ),
};
