import { accountRoutes } from '../account/routes';
import { createMainTab, type TabRoutes } from '../MainTabNavigator';
import { crmRoutes } from './crmRoutes';
import { groupRoutes } from './groupRoutes';
import { lesRoutes } from './lesRoutes';
import { momRoutes } from './momRoutes';
import type { Loader, Routes } from '@/core/route';
import { type SystemRoutes, screensOf } from './route';
import { vodidiRoutes } from './vodidiRoutes';
import { yavelRoutes } from './yavelRoutes';
import { zezeva2Routes, zezevaAgentRoutes } from './zezevaRoutes';

const mainTab =
  (tabNav: TabRoutes, initialRouteName = ''): Loader =>
  async () => ({ default: await createMainTab(tabNav, initialRouteName) });

const mainTabs: Routes = {
  VodidiMainTab: mainTab(vodidiRoutes.tabNav, 'VodidiHome'),
  VodidiCommercialMainTab: mainTab(vodidiRoutes.commercialTabNav, 'VodidiCommercialHome'),
  MomMainTab: mainTab(momRoutes.tabNav, 'MomHome'),
  CrmMainTab: mainTab(crmRoutes.tabNav, 'CrmHome'),
  Zezeva2MainTab: mainTab(zezeva2Routes.tabNav),
  // Both kinds of trading accounts use the same screens. Their rights decide which ones they may open.
  Zezeva4MainTab: mainTab(zezeva2Routes.tabNav),
  LesMainTab: mainTab(lesRoutes.tabNav),
  GroupHome: mainTab(groupRoutes.tabNav),
};

const systemRoutes = ({ tabNav, pages }: SystemRoutes): Routes => ({ ...screensOf(tabNav), ...pages });

/** All routes that have a screen. If two have the same name, the later one counts. */
export const appRoutes: Routes = {
  ...mainTabs,
  ...accountRoutes,
  ...systemRoutes(vodidiRoutes),
  ...systemRoutes(yavelRoutes),
  ...zezevaAgentRoutes.pages,
  ...systemRoutes(zezeva2Routes),
  ...systemRoutes(momRoutes),
  ...systemRoutes(crmRoutes),
  ...systemRoutes(lesRoutes),
  ...systemRoutes(groupRoutes),
};
