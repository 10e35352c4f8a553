import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { zezeva2Menu } from '@/core/menus/zezeva2';
import { MenuHome } from './MenuHome';

/** The home of a trading account, with its pages for selling, buying and settling. */
export default (props: PageProps): React.ReactNode => <MenuHome {...props} menu={zezeva2Menu} />;
