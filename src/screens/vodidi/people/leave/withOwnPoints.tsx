import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { user } from '@/core/user';

/** Adds its permissions to a list that was opened from the work tab, whose cards don't pass them. */
export const withOwnPoints = (path: string, List: React.ComponentType<PageProps>) =>
  function ListWithPoints({ route, ...props }: PageProps): React.ReactNode {
    const { authorityId, pointList } = user.getPointRelPath(path);
    return <List {...props} route={{ ...route, params: { authorityId, pointList, ...route.params } }} />;
  };
