import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { user } from '@/core/user';

/** The cards on the work tab open a list without saying what its user may do there. */
export const withOwnPoints = (path: string, List: React.ComponentType<PageProps>) =>
  function ListWithPoints({ route, ...props }: PageProps): React.ReactNode {
    const { authorityId, pointList } = user.getPointRelPath(path);
    return <List {...props} route={{ ...route, params: { authorityId, pointList, ...route.params } }} />;
  };
