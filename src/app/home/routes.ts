import { type Routes, routesOf } from '@/core/route';
import { placeholderRoutes } from './placeholders';
import { VodidiHome } from './VodidiHome';

/** The tabs of all systems' homes, and what these open. */
export const homeRoutes: Routes = {
  // What people see of a start when they are signed in: it comes with the start. Imported by name, it is evaluated only when it is drawn.
  VodidiHome: async () => ({ default: VodidiHome }),
  ...routesOf(
    () => import('./screens'),
    [
      'YavelMainTab',
      'VodidiMenuList',
      'VodidiMessage',
      'VodidiUserIndex',
      'VodidiCommercialHome',
      'VodidiCommercialUserIndex',
      'VodidiUserLog',
      'PushSimulator',
      'Zezeva2Home',
      'Zezeva2UserIndex',
      'LesHome',
      'LesMenuList',
      'LesUserIndex',
      'GroupMenu',
      'GroupUserIndex',
      'CrmHome',
      'CrmMenu',
      'CrmMenuList',
      'CrmUserIndex',
      'MomHome',
      'MomMenu',
      'MomMenuList',
      'MomUserIndex',
    ],
  ),
  ...placeholderRoutes,
};
