import { lesRoutes as pages } from '@/screens/les/routes';
import { homeRoutes } from '../home/routes';
import { type SystemRoutes, tabRoutes } from './route';

export const lesRoutes: SystemRoutes = {
  tabNav: tabRoutes(homeRoutes, {
    LesHome: { title: '首页', icon: 'tab-home', activeIcon: 'tab-home-active' },
    LesUserIndex: { title: '我的', icon: 'tab-my', activeIcon: 'tab-my-active' },
  }),
  pages,
};
