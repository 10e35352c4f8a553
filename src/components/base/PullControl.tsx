import React from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { role } from '../theme';

interface Props extends Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  /** Reads again what stands on the page. */
  onRefresh: () => Promise<unknown>;
}

/** What a pull at a page brings down. It turns until the page has been read again. */
export function PullControl({ onRefresh, ...props }: Props): React.ReactNode {
  const [refreshing, setRefreshing] = React.useState(false);
  const refresh = (): void => {
    setRefreshing(true);
    void onRefresh().finally(() => setRefreshing(false));
  };
  return <RefreshControl colors={[role.action]} tintColor={role.action} {...props} refreshing={refreshing} onRefresh={refresh} />;
}
