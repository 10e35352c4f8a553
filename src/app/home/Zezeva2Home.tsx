import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { zezeva2Menu } from '@/core/menus/zezeva2';
import { MenuHome } from './MenuHome';

/** What a trading account sells, buys and settles. */
export default (props: PageProps): React.ReactNode => <MenuHome {...props} menu={zezeva2Menu} />;
