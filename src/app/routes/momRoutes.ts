import { momOperationsRoutes } from '@/screens/mom/operations/routes';
import { momQualityRoutes } from '@/screens/mom/quality/routes';
import { momReportingRoutes } from '@/screens/mom/reporting/routes';
import { homeRoutes } from '../home/routes';
import { type SystemRoutes, tabRoutes } from './route';

const pages = { ...momReportingRoutes, ...momOperationsRoutes, ...momQualityRoutes };

export const momRoutes: SystemRoutes = {
  tabNav: tabRoutes(
    { ...homeRoutes, ...pages },
    {
      MomHome: { title: '首页', icon: 'tab-home', activeIcon: 'tab-home-active' },
      MomMenu: { title: '功能', icon: 'tab-menu', activeIcon: 'tab-menu-active' },
      MomOverview: { title: '运营概览', icon: 'tab-overview', activeIcon: 'tab-overview-active' },
      MomUserIndex: { title: '我的', icon: 'tab-my', activeIcon: 'tab-my-active' },
    },
  ),
  pages,
};
