import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { LoadingView } from '../base/LoadingView';
import { Touch } from '../base/Touch';
import { role } from '../theme';

interface Props {
  isLoading?: boolean;
  data?: readonly unknown[];
  /** There are more rows, so the footer doesn't say that all are loaded. */
  hasMore?: boolean;
  /** Given if the last page could not be loaded: the footer offers to try again. */
  onRetry?: () => void;
}

export function KtListFooterView({ isLoading = false, data = [], hasMore = false, onRetry }: Props): React.ReactNode {
  if (isLoading) return <LoadingView />;
  if (!data.length) return null;
  if (onRetry) {
    return (
      <Touch accessibilityRole="button" onPress={onRetry} style={styles.retry}>
        <Text style={styles.retryText}>加载失败，点击重试</Text>
      </Touch>
    );
  }
  return hasMore ? null : <Text style={styles.text}>已加载完毕</Text>;
}

const styles = StyleSheet.create({
  text: { fontSize: 14, color: role.quiet, textAlign: 'center', marginVertical: 10 },
  retry: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  retryText: { fontSize: 14, color: role.action },
});
