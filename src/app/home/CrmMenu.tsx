import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { crmMenu } from '@/core/menus/crm';
import { MenuHome } from './MenuHome';

/** All pages of customer relations. */
export default (props: PageProps): React.ReactNode => <MenuHome {...props} menu={crmMenu} />;
