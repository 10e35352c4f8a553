import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { momMenu } from '@/core/menus/mom';
import { MenuHome } from './MenuHome';

/** All pages of manufacturing. */
export default (props: PageProps): React.ReactNode => <MenuHome {...props} menu={momMenu} />;
