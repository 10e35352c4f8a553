import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CirculationEntry } from '@/api/records/mom/collections';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import { approvalResultName } from '@/vocabulary/manufacturing';
import { withUnitName } from '@/vocabulary/quantities';

interface Props {
  results: CirculationEntry[];
  onOpen: (result: CirculationEntry) => void;
}

/** The results of a review, each with its quantity. A press shows the details of a result. */
export const ReviewResults = ({ results, onOpen }: Props): React.ReactNode => (
  <View style={styles.list}>
    {results.map((result, index) => {
      const name = approvalResultName(result.rejectsApprovalResult) || '-';
      const quantity = withUnitName(result.approveQuantity ?? 0, result.baseUnitName);
      return (
        <Touch
          key={index}
          accessibilityRole="button"
          accessibilityLabel={`查看${name} ${quantity}`}
          onPress={() => onOpen(result)}
          style={styles.row}
        >
          <Text style={styles.name}>{name}</Text>
          <Text style={styles.quantity}>{quantity}</Text>
          <Icon name="back" style={styles.forward} />
        </Touch>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  list: { paddingBottom: 4 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 12 },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  quantity: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  forward: { marginLeft: 8, fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
});
