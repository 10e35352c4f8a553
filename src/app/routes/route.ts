import type { TabRoute, TabRoutes } from '../MainTabNavigator';
import type { Loader, Routes } from '@/core/route';
import { allCode } from '@/platform/allCode';

/** All screens of one system. */
export interface SystemRoutes {
  tabNav: TabRoutes;
  pages: Routes;
}

/** Loads a page that replaces a screen that is not built yet. */
export const pending =
  (title: string): Loader =>
  async () => {
    await allCode();
    return { default: (await import('../home/PendingPage')).createPendingPage(title) };
  };

/** The empty screen of a tab whose button leads to another system. */
const nothing: Loader = async () => ({ default: () => null });

/** The tabs of a main-tab host, in their order. Their screens are looked up among the system's pages. */
export function tabRoutes(pages: Routes, tabs: Record<string, Omit<TabRoute, 'load'>>): TabRoutes {
  return Object.fromEntries(
    Object.entries(tabs).map(([name, tab]) => [name, { load: pages[name] ?? (tab.tabBarButton ? nothing : pending(tab.title)), ...tab }]),
  );
}

export const screensOf = (tabNav: TabRoutes): Routes => Object.fromEntries(Object.entries(tabNav).map(([name, { load }]) => [name, load]));
