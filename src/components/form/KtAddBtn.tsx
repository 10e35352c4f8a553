import React from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { Icon } from '../base/Icon';
import { color as themeColor } from '../theme';

interface Props {
  onPress?: () => void;
  color?: string;
}

/** The bar that adds a row to a dialog's table. */
export const KtAddBtn = ({ onPress, color = themeColor.main }: Props): React.ReactNode => (
  <Pressable accessibilityRole="button" accessibilityLabel="添加" onPress={onPress} style={styles.bar}>
    <Icon name="add" style={{ fontSize: 17, color }} />
    <Text style={[styles.text, { color }]}>添加</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  bar: { height: 45, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', backgroundColor: themeColor.white },
  text: { marginLeft: 5, fontSize: 17 },
});
