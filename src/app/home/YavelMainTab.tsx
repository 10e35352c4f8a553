import React from 'react';
import { startMessaging } from '@/chat/messagingStart';
import type { PageProps } from '@/components/page/pageProps';
import { lazyComponent } from '@/components/lazyComponent';
import { createMainTab } from '../MainTabNavigator';
import { yavelRoutes } from '../routes/yavelRoutes';

const Tabs = lazyComponent(() => createMainTab(yavelRoutes.tabNav));

/** The tabs of messaging. Users without a messaging account sign in to one first. */
export default function YavelMainTab(props: PageProps): React.ReactNode {
  const { navigation } = props;
  React.useEffect(() => startMessaging(() => navigation.replace('YavelLogin')), [navigation]);
  return <Tabs {...props} />;
}
