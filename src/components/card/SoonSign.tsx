import React from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { role } from '../theme';

/** A small clock at the corner of an entry's icon: the entry cannot be used yet. The icon keeps its colours, so that people find it. */
export const SoonSign = ({ style }: { style?: StyleProp<TextStyle> }): React.ReactNode => (
  <Icon name="clock" allowFontScaling={false} style={[styles.sign, style]} />
);

const styles = StyleSheet.create({
  sign: {
    position: 'absolute',
    right: -6,
    bottom: -4,
    width: 16,
    height: 16,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 12,
    // A line as high as the background puts the clock in the middle.
    lineHeight: 16,
    textAlign: 'center',
    color: role.edge,
    backgroundColor: role.surface,
  },
});
