import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { HandedGoods } from '@/api/records/issuing/shelving';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import { shownQuantity } from '@/vocabulary/quantities';

interface Props {
  data: HandedGoods;
  /** Called when the scan icon is pressed. */
  onPress?: (data: HandedGoods) => void;
  showBorder?: boolean;
  showButton?: boolean;
  /** A further line of text. */
  customDesc?: string;
  /** Makes the icon grey. A press is still answered with the reason. */
  disabledIcon?: boolean;
}

/** One of the goods on a document. */
export function ItemInfo({ data, onPress, showBorder, showButton, customDesc, disabledIcon }: Props): React.ReactNode {
  const { productName, sourceFromNumber, count, unitName } = data;
  return (
    <View style={[styles.row, showBorder && styles.border]}>
      <View style={styles.dot} />
      <View style={styles.texts}>
        <Text style={styles.name}>{productName}</Text>
        {Boolean(sourceFromNumber) && <Text style={styles.text}>{sourceFromNumber}</Text>}
        {Boolean(customDesc) && <Text style={styles.text}>{customDesc}</Text>}
      </View>
      <Text style={styles.count}>{shownQuantity(count, ` ${unitName ?? ''}`)}</Text>
      {showButton && (
        <Touch
          accessibilityRole="button"
          accessibilityLabel={`扫码领取${productName ?? ''}`}
          onPress={() => onPress?.(data)}
          style={styles.scan}
        >
          <Icon name="scan" style={[styles.icon, disabledIcon && styles.disabled]} />
        </Touch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, marginHorizontal: 12, paddingVertical: 4 },
  border: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: role.amount },
  texts: { flex: 1 },
  name: { fontSize: 14, lineHeight: 20, color: role.ink },
  text: { fontSize: 12, lineHeight: 18, color: role.quiet },
  count: { fontSize: 16, fontWeight: '600', color: role.ink },
  // The pressed area is larger than the icon. The margin aligns the icon with the text.
  scan: { alignItems: 'center', marginRight: -12 },
  icon: { fontSize: 20, color: role.action },
  disabled: { color: role.edge },
});
