import { crmCustomersRoutes } from '@/screens/crm/customers/routes';
import { crmMarketRoutes } from '@/screens/crm/market/routes';
import { homeRoutes } from '../home/routes';
import { type SystemRoutes, tabRoutes } from './route';

const pages = { ...crmCustomersRoutes, ...crmMarketRoutes };

export const crmRoutes: SystemRoutes = {
  tabNav: tabRoutes(homeRoutes, {
    CrmHome: { title: '首页', icon: 'tab-home', activeIcon: 'tab-home-active' },
    CrmMenu: { title: '功能', icon: 'tab-menu', activeIcon: 'tab-menu-active' },
    CrmUserIndex: { title: '我的', icon: 'tab-my', activeIcon: 'tab-my-active' },
  }),
  pages,
};
