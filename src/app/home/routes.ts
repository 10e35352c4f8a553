import { type Routes, routesOf } from '@/core/route';
import { placeholderRoutes } from './placeholders';
import { VodidiHome } from './VodidiHome';

/** The routes of all systems' homes and their tabs, and of the pages that they open. */
export const homeRoutes: Routes = {
  // Loaded with the start of the application, which often shows this home. As a named import, it is only evaluated when it is drawn.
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
    ['VodidiMessage', 'YavelMainTab'],
  ),
  ...placeholderRoutes,
};
