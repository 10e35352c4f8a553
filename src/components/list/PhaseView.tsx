import React from 'react';
import { ActivityIndicator, Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { Icon } from '../base/Icon';
import { pictures } from '../pictures';
import { role } from '../theme';
import type { ListPhase } from './ListLoader';

/** Stands in the place of data: while they load, when there are none, after a failure. Each looks different. */
export const PhaseView = ({ phase, style }: { phase: ListPhase; style?: StyleProp<ViewStyle> }): React.ReactNode => (
  <View style={[styles.view, style]}>
    {phase === 'before' && <ActivityIndicator color={role.action} />}
    {phase === 'after' && <Image source={pictures.nodata} style={styles.picture} />}
    {phase === 'error' && <Icon name="report-fail" style={styles.failed} />}
    <Text style={styles.text}>{unit.emptyData(phase)}</Text>
  </View>
);

const styles = StyleSheet.create({
  view: { alignItems: 'center', justifyContent: 'center', gap: 8, padding: 16 },
  picture: { width: 62, height: 75 },
  failed: { fontSize: 30, color: role.danger },
  text: { fontSize: 14, color: role.quiet },
});
