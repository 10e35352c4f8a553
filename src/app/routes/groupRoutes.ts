import { groupRoutes as pages } from '@/screens/group/routes';
import { homeRoutes } from '../home/routes';
import { type SystemRoutes, tabRoutes } from './route';

export const groupRoutes: SystemRoutes = {
  tabNav: tabRoutes(homeRoutes, {
    GroupMenu: { title: '首页', icon: 'tab-home', activeIcon: 'tab-home-active' },
    GroupUserIndex: { title: '我的', icon: 'tab-my', activeIcon: 'tab-my-active' },
  }),
  pages,
};
