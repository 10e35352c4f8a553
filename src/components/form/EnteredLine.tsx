import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DeleteIcon } from '../base/DeleteIcon';
import { KtTextItemList } from '../card/KtTextItemList';
import { role } from '../theme';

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
      <DeleteIcon onPress={onDelete} style={styles.bin} />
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
});
