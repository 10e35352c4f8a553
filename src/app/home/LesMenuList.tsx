import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { lesPages } from './lesMenu';
import { MenuEditor } from './MenuEditor';

/** Adds pages of logistics to those that its home shows. */
export default (props: PageProps): React.ReactNode => <MenuEditor {...props} own={lesPages} isEditing />;
