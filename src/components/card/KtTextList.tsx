import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { role } from '../theme';
import { KtTextItems, type TextRow } from './KtTextItem';

interface Props extends React.PropsWithChildren {
  title?: string;
  list?: TextRow[];
  style?: StyleProp<ViewStyle>;
}

/** A white block of labelled lines, under a title when it has one. */
export const KtTextList = ({ title = '', list = [], children, style }: Props): React.ReactNode => (
  <View style={[styles.block, style]}>
    {Boolean(title) && (
      <View style={styles.bar}>
        <View style={styles.mark} />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      </View>
    )}
    <KtTextItems rows={list} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  block: { backgroundColor: role.surface, marginBottom: 8 },
  bar: { height: 43, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, borderBottomWidth: 1, borderColor: role.line },
  mark: { width: 3, height: 14, borderRadius: 2, backgroundColor: role.action, marginRight: 8 },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
});
