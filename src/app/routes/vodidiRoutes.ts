import { administrationRoutes } from '@/screens/vodidi/administration/routes';
import { afterSaleRoutes } from '@/screens/vodidi/afterSale/routes';
import { equipmentRoutes } from '@/screens/vodidi/equipment/routes';
import { financeRoutes } from '@/screens/vodidi/finance/routes';
import { issuingRoutes } from '@/screens/vodidi/issuing/routes';
import { marketingRoutes } from '@/screens/vodidi/marketing/routes';
import { orderingRoutes } from '@/screens/vodidi/ordering/routes';
import { peopleRoutes } from '@/screens/vodidi/people/routes';
import { productionRoutes } from '@/screens/vodidi/production/routes';
import { purchasingRoutes } from '@/screens/vodidi/purchasing/routes';
import { qualityRoutes } from '@/screens/vodidi/quality/routes';
import { receivingRoutes } from '@/screens/vodidi/receiving/routes';
import { saleProjectsRoutes } from '@/screens/vodidi/saleProjects/routes';
import { scanningRoutes } from '@/screens/vodidi/scanning/routes';
import { specialSalesRoutes } from '@/screens/vodidi/specialSales/routes';
import { tradeRoutes } from '@/screens/vodidi/trade/routes';
import { homeRoutes } from '../home/routes';
import { systemTabButton } from '../home/SystemTabButton';
import { type SystemRoutes, tabRoutes } from './route';

const pages = {
  ...homeRoutes,
  ...orderingRoutes,
  ...receivingRoutes,
  ...issuingRoutes,
  ...scanningRoutes,
  ...saleProjectsRoutes,
  ...specialSalesRoutes,
  ...marketingRoutes,
  ...afterSaleRoutes,
  ...purchasingRoutes,
  ...tradeRoutes,
  ...productionRoutes,
  ...equipmentRoutes,
  ...qualityRoutes,
  ...financeRoutes,
  ...peopleRoutes,
  ...administrationRoutes,
};

export const vodidiRoutes = {
  tabNav: tabRoutes(pages, {
    VodidiHome: { title: '工作', icon: 'tab-work', activeIcon: 'tab-work-active' },
    VodidiMessage: { title: '消息', icon: 'tab-message', activeIcon: 'tab-message-active' },
    VodidiYavel: { title: '岚信', icon: 'tab-contacts', tabBarButton: systemTabButton('yavel') },
    VodidiUserIndex: { title: '我的', icon: 'tab-my', activeIcon: 'tab-my-active' },
  }),
  commercialTabNav: tabRoutes(pages, {
    VodidiCommercialHome: { title: '首页', icon: 'tab-home', activeIcon: 'tab-home-active' },
    VodidiCommercialOperate: { title: '运营', icon: 'workbench' },
    VodidiCommercialCustomer: { title: '客户', icon: 'tab-customer' },
    VodidiCommercialUserIndex: { title: '我的', icon: 'my' },
  }),
  pages,
} satisfies SystemRoutes & { commercialTabNav: SystemRoutes['tabNav'] };
