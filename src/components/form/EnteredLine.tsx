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

/** One of several entered lines. It stands below the form in which the next one is entered. */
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
  // The button is larger than its icon, which has to end where the text ends.
  bin: { marginVertical: -8, marginRight: -12 },
  text: { fontSize: 14, lineHeight: 22 },
});
