import React from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { role } from '../theme';
import { Icon } from './Icon';

interface Props {
  isChosen?: boolean;
  style?: StyleProp<TextStyle>;
}

/** Shows whether something is chosen. The control around it tells screen readers. */
export const Tick = ({ isChosen, style }: Props): React.ReactNode => (
  <Icon name={isChosen ? 'choose' : 'unchoose'} style={[isChosen ? styles.chosen : styles.open, style]} />
);

const styles = StyleSheet.create({ open: { fontSize: 22, color: role.edge }, chosen: { fontSize: 22, color: role.action } });
