import { type Routes, routesOf } from '@/core/route';
import { Login } from './Login';

export const accountRoutes: Routes = {
  // Many starts lead here: it comes with the start. Imported by name, it is evaluated only when it is drawn.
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
