import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { role } from '../theme';

interface Line {
  label: string;
  value?: React.ReactNode;
  color?: string;
  render?: () => React.ReactNode;
}

interface Props {
  list?: Line[];
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Lines of "label：value", as cards show them. A line that continues the one above has a blank label. */
export const KtTextItemList = ({ list = [], style, textStyle }: Props): React.ReactNode => (
  <View style={style}>
    {list.map(({ label, value, color, render }, index) => (
      <View key={index} style={styles.line}>
        <Text style={[styles.text, styles.label, textStyle]}>{label.trim() && `${label}：`}</Text>
        {render ? render() : <Text style={[styles.text, styles.value, textStyle, color ? { color } : null]}>{value}</Text>}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start' },
  text: { fontSize: 16, lineHeight: 23 },
  label: { color: role.quiet },
  value: { flex: 1, color: role.ink },
});
