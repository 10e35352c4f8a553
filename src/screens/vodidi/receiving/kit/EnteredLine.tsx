import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { role } from '@/components/theme';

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
      <Touch accessibilityRole="button" accessibilityLabel="删除" onPress={onDelete} style={styles.bin}>
        <Icon name="del" style={styles.delete} />
      </Touch>
    </View>
    <KtTextItemList list={facts} textStyle={styles.text} />
  </View>
);

const styles = StyleSheet.create({
  line: { marginTop: 8, paddingHorizontal: 12, paddingVertical: 12, backgroundColor: role.surface },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  title: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  // The control is larger than its drawing, which ends where the text does.
  bin: { marginVertical: -8, marginRight: -12 },
  text: { fontSize: 14, lineHeight: 22 },
  delete: { fontSize: 20, color: role.danger },
});
