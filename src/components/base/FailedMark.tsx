import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '../theme';

/** Says on the lower edge of a field that its number has failed. It takes no room: what stands below mustn't move under the finger. */
export const FailedMark = (): React.ReactNode => (
  <View pointerEvents="none" style={styles.edge}>
    <Text style={styles.text}>不合格</Text>
  </View>
);

const styles = StyleSheet.create({
  edge: { position: 'absolute', left: 0, right: 0, bottom: -6, alignItems: 'center' },
  text: { paddingHorizontal: 4, fontSize: 12, lineHeight: 14, color: role.danger, backgroundColor: role.surface },
});
