import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { lesPages } from './lesMenu';
import { MenuEditor } from './MenuEditor';

/** Adds pages to the home of logistics. */
export default (props: PageProps): React.ReactNode => <MenuEditor {...props} own={lesPages} isEditing />;
