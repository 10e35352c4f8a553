import React from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { role } from '@/components/theme';

interface Option {
  name?: string;
  title?: string;
  value?: unknown;
}

interface Props<Item extends Option> {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** The modes in the menu at the right. Without any there is no menu. */
  options?: readonly Item[];
  /** The chosen mode's place among them. */
  navIndex?: number;
  /** Answers false to refuse a mode. */
  validator?: (option: Item) => boolean;
  onPress?: (option: Item) => void;
  showRight?: boolean;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** The title of a list, and the mode in which it is worked on. */
export function StorageScannerHeader<Item extends Option>(props: Props<Item>): React.ReactNode {
  const { title, titleStyle, options = [], navIndex, validator, onPress, showRight = true, color = role.action, style } = props;
  return (
    <View style={[styles.row, style]}>
      <Text style={[styles.title, titleStyle]}>{title}</Text>
      {showRight && (
        <KtHeaderMenu list={options} index={navIndex} onPress={(option) => onPress?.(option)} validator={validator} color={color} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 12, backgroundColor: role.surface },
  title: { flex: 1, fontSize: 16, lineHeight: 22, color: role.ink },
});
