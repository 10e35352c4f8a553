import React from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { role } from '../theme';

interface Props extends Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  /** Loads the page again. */
  onRefresh: () => Promise<unknown>;
}

/** The spinner after a page was pulled down. It turns until the page is loaded again. */
export function PullControl({ onRefresh, ...props }: Props): React.ReactNode {
  const [refreshing, setRefreshing] = React.useState(false);
  const refresh = (): void => {
    setRefreshing(true);
    void onRefresh().finally(() => setRefreshing(false));
  };
  return <RefreshControl colors={[role.action]} tintColor={role.action} {...props} refreshing={refreshing} onRefresh={refresh} />;
}
