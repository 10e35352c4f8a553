import React from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { TextTips } from '@/components/base/TextTips';
import { role } from '@/components/theme';
import { withUnitName } from '@/vocabulary/quantities';

interface Props {
  quantity?: string | number;
  /** The unit of goods that are only counted or weighed. Pieces with numbers need none. */
  unitName?: string;
  /** The numbers of the pieces, if they have any. */
  numbers: string[];
}

/** How many pieces there are, and which: "2/A1". A press shows all their numbers. */
export const NumberedQuantity = ({ quantity, unitName, numbers }: Props): React.ReactNode =>
  numbers.length ? (
    <TextTips
      value={`${quantity ?? 0}/${numbers[0]}`}
      placement="top-end"
      textStyle={styles.link}
      style={styles.press}
      TipsComponent={() => (
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.list}>
          {numbers.map((number) => (
            <Text key={number} style={styles.number}>
              {number}
            </Text>
          ))}
        </ScrollView>
      )}
    />
  ) : (
    <Text style={styles.quantity}>{withUnitName(quantity ?? 0, unitName)}</Text>
  );

const styles = StyleSheet.create({
  // The area to press is larger than the text, which stands in a line.
  press: { marginVertical: -12, justifyContent: 'center' },
  link: { color: role.action },
  quantity: { fontSize: 14, lineHeight: 20, color: role.ink },
  list: { maxHeight: 240 },
  number: { fontSize: 14, lineHeight: 24, color: role.quiet },
});
