import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../base/Icon';
import { role } from '../theme';

/** A small clock at the corner of an entry's icon: the entry cannot be used yet. Its colours stay, so that people find it where it was. */
export const SoonSign = (): React.ReactNode => (
  <View aria-hidden style={styles.sign}>
    <Icon name="clock" style={styles.clock} />
  </View>
);

const styles = StyleSheet.create({
  sign: {
    position: 'absolute',
    right: -6,
    bottom: -4,
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: role.surface,
  },
  clock: { fontSize: 12, color: role.edge },
});
