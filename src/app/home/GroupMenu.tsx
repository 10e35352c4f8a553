import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { groupMenu } from '@/core/menus/group';
import { MenuHome } from './MenuHome';

/** The pages for the head office of a group of companies. */
export default (props: PageProps): React.ReactNode => <MenuHome {...props} menu={groupMenu} />;
