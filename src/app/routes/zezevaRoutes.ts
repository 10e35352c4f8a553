import { zezevaAccountRoutes } from '@/screens/zezeva/account/routes';
import { zezevaAgentRoutes as agentPages } from '@/screens/zezeva/agent/routes';
import { homeRoutes } from '../home/routes';
import { systemTabButton } from '../home/SystemTabButton';
import { type SystemRoutes, tabRoutes } from './route';

/** Pages on which ERP staff trade for others. They have no tabs of their own. */
export const zezevaAgentRoutes: SystemRoutes = { tabNav: {}, pages: agentPages };

/** The trading accounts of systems 2 and 4. */
export const zezeva2Routes: SystemRoutes = {
  tabNav: tabRoutes(homeRoutes, {
    Zezeva2Home: { title: '首页', icon: 'tab-home', activeIcon: 'tab-home-active' },
    Zezeva2Yavel: { title: '消息', icon: 'tab-message', tabBarButton: systemTabButton('yavel') },
    Zezeva2UserIndex: { title: '我的', icon: 'tab-my', activeIcon: 'tab-my-active' },
  }),
  pages: zezevaAccountRoutes,
};
