import { type BottomTabBarButtonProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import React from 'react';
import { Icon } from '@/components/base/Icon';
import { AboveBar } from '@/components/base/SafeBottom';
import { lazyComponent } from '@/components/lazyComponent';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import type { Loader } from '@/core/route';
import { guarded } from './FaultPage';
import { SystemTabButton } from './home/SystemTabButton';

export interface TabRoute {
  load: Loader;
  title: string;
  /** The title of a tab whose target depends on the account. Called whenever the tabs open. */
  titleNow?: () => string;
  icon: string;
  activeIcon?: string;
  /** Replaces the tab's button. If it leads to another system, the tab needs no screen. */
  tabBarButton?: (props: BottomTabBarButtonProps) => React.ReactNode;
}

export type TabRoutes = Record<string, TabRoute>;

const Tabs = createBottomTabNavigator<Record<string, object | undefined>>();

/** The main screen of a system, with its tabs. The first tab is loaded with it, each other one when it is first shown. */
export async function createMainTab(tabNav: TabRoutes, initialRouteName = ''): Promise<React.ComponentType<PageProps>> {
  const firstTab = initialRouteName || Object.keys(tabNav)[0]!;
  // If the first tab can't be loaded, the tab itself says so, and offers to try again.
  const first = await tabNav[firstTab]?.load().catch(() => undefined);
  const tabs = Object.entries(tabNav).map(([name, tab]) => ({
    name,
    ...tab,
    screen: guarded(name, (name === firstTab && first?.default) || lazyComponent(async () => (await tab.load()).default)),
  }));
  return function MainTabNavigator({ route }: PageProps) {
    return (
      <Tabs.Navigator
        initialRouteName={initialRouteName || undefined}
        screenLayout={({ children }) => <AboveBar>{children}</AboveBar>}
        screenOptions={{
          headerShown: false,
          tabBarActiveTintColor: role.action,
          tabBarInactiveTintColor: role.quiet,
          tabBarStyle: { backgroundColor: role.surface, borderTopColor: role.line },
          tabBarLabelStyle: { fontSize: 12, lineHeight: 16 },
          // The bar keeps its height if the user has chosen large texts.
          tabBarAllowFontScaling: false,
          tabBarIconStyle: { height: 24 },
          tabBarHideOnKeyboard: true,
        }}
      >
        {tabs.map(({ name, title, titleNow, icon, activeIcon = icon, tabBarButton = SystemTabButton, screen }) => (
          <Tabs.Screen
            key={name}
            name={name}
            component={screen}
            // The parameters that opened the system are for its first screen, such as a notification's record.
            initialParams={name === firstTab ? route.params : undefined}
            options={{
              title: titleNow?.() ?? title,
              tabBarIcon: ({ focused, color: tint }) => (
                <Icon name={focused ? activeIcon : icon} allowFontScaling={false} style={{ fontSize: 22, color: tint }} />
              ),
              tabBarButton,
            }}
          />
        ))}
      </Tabs.Navigator>
    );
  };
}
