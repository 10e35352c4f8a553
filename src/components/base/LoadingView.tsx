import React from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { role } from '../theme';

export interface LoadingViewProps {
  spinner?: boolean;
  text?: string;
  color?: string;
}

/** The row below a list that fetches its next page. */
export function LoadingView({ spinner = true, text = '正在加载...', color = role.quiet }: LoadingViewProps): React.ReactNode {
  if (!spinner) return null;
  return (
    <View style={styles.row} accessibilityRole="progressbar" accessibilityLabel={text}>
      <ActivityIndicator color={color} />
      <Text style={[styles.text, { color }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingVertical: 10 },
  text: { marginLeft: 8, fontSize: 14 },
});
