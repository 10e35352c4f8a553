import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Skeleton } from '@/components/extras/Skeleton';
import { role } from '@/components/theme';

/** Replaces the user card while its data load. */
export const UserCardSkeleton = (): React.ReactNode => (
  <View style={styles.block} accessibilityLabel="加载中">
    <View style={styles.row}>
      <View style={styles.lines}>
        <Skeleton width="30%" height={18} />
        <Skeleton width="40%" height={14} />
      </View>
      <Skeleton width={56} height={56} />
    </View>
    <Skeleton width="100%" height={14} />
  </View>
);

/**
 * `flex: 1` on the lines pushes the 56-point square to the right edge.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: 12, paddingVertical: 12, backgroundColor: role.surface },
  row: { height: 78, flexDirection: 'row', alignItems: 'center' },
  lines: { flex: 1 },
});
