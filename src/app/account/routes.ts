import { type Routes, routesOf } from '@/core/route';
import { Login } from './Login';

export const accountRoutes: Routes = {
  // Loaded with the start of the application, which often shows the login. As a named import, it is only evaluated when it is drawn.
  Login: async () => ({ default: Login }),
  ...routesOf(
    () => import('./screens'),
    [
      'Forget',
      'RegIndustry',
      'RegAccount',
      'RegLocation',
      'MapVerifyAddress',
      'RegCompany',
      'RegReview',
      'ChangeSystem',
      'VodidiUserAgreement',
      'VodidiUserPolicy',
      'VodidiUserAboutUs',
      'VodidiUserSettings',
      'VodidiUserCancelAccount',
    ],
  ),
};
