import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { PickingUse } from '@/api/records/issuing/shelving';
import { Icon } from '@/components/base/Icon';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';

/** What a document's number is called, and who gets its goods. */
const kinds: Record<string, { label: string; recipient: 'produceGroupName' | 'departmentName' } | undefined> = {
  PRODUCTION_ORDER: { label: '领料单号', recipient: 'produceGroupName' },
  USE: { label: '领用单号', recipient: 'departmentName' },
};

/** The head of a document whose goods are handed out. */
export function ItemTop({ data }: { data: PickingUse }): React.ReactNode {
  const { planType = '', sourceFromNumber, createDate } = data;
  const kind = kinds[planType];
  return (
    <View style={styles.head}>
      <Icon name="menu-more" style={styles.icon} />
      <View style={styles.texts}>
        <Text style={styles.number}>{[kind?.label, sourceFromNumber ?? ''].filter((text) => text !== undefined).join('：')}</Text>
        <Text style={styles.time}>时间: {createDate ? unit.formatDate(createDate, 'YYYY.MM.DD') : '-'}</Text>
      </View>
      <Text style={styles.recipient}>{kind && data[kind.recipient]}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  icon: { fontSize: 16, color: role.action },
  texts: { flex: 1 },
  number: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  time: { fontSize: 12, lineHeight: 18, color: role.quiet },
  recipient: { maxWidth: '40%', fontSize: 14, color: role.ink },
});
