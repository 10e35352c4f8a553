import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { color, surface } from '@/components/theme';

export interface LineFact {
  label: string;
  value?: string | number;
}

interface Props {
  title?: string;
  facts: LineFact[];
  onDelete: () => void;
}

/** What was entered in a form that is filled in again and again; it stands below the form. */
export const EnteredLine = ({ title, facts, onDelete }: Props): React.ReactNode => (
  <View style={styles.line}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      <Pressable accessibilityRole="button" accessibilityLabel="删除" hitSlop={12} onPress={onDelete}>
        <Icon name="del" style={styles.delete} />
      </Pressable>
    </View>
    <KtTextItemList list={facts} textStyle={styles.text} />
  </View>
);

const styles = StyleSheet.create({
  line: { marginTop: 10, paddingHorizontal: 16, paddingVertical: 12, backgroundColor: color.white },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  title: { flex: 1, fontSize: 15, fontWeight: '600', color: color.black2 },
  text: { fontSize: 14, lineHeight: 22 },
  delete: { fontSize: 20, color: surface.danger },
});
