import React from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ButtonProps } from '@/components/base/Button';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtComCard } from '@/components/card/KtComCard';
import { KtProductItem, type ProductLine } from '@/components/card/KtProductItem';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { color } from '@/components/theme';
import { unit } from '@/core/unit';
import { factsOf, type InstallTab } from './installKinds';
import { type InstallItem, type InstallRecord, itemsOf } from './installRecords';

/** A line of the record as products are shown. */
export const installLine = (item: InstallItem, { counts = [] }: InstallTab): ProductLine => ({
  ...item,
  className: item.className ?? item.productAttributes,
  quantity: `${item.outPlanCount || item.planCount || ''}${item.unitName ?? ''}`,
  expandList: counts.map(([label, field]) => ({ label, value: item[field] ?? (field === 'warehouseName' ? '' : '0') })),
});

interface Props {
  record: InstallRecord;
  tab: InstallTab;
  buttons: ButtonProps[];
  onPress: () => void;
}

/** A picking or requisition in its list. */
export const InstallCard = ({ record, tab, buttons, onPress }: Props): React.ReactNode => (
  <View style={styles.card}>
    <Pressable accessibilityRole="button" accessibilityLabel={`查看${record.customerName ?? ''}`} onPress={onPress}>
      <KtComCard com={{ name: record.customerName, date: record.createDate && unit.formatDate(record.createDate, 'YYYY-MM-DD') }} />
      {itemsOf(record).map((item, index) => (
        <KtProductItem key={index} data={installLine(item, tab)} />
      ))}
      <KtTextItemList list={factsOf(tab, record)} style={styles.facts} />
    </Pressable>
    {buttons.length > 0 && <KtButtonGroup list={buttons} />}
  </View>
);

const styles = StyleSheet.create({
  card: { marginHorizontal: 10, marginTop: 10, borderRadius: 12, overflow: 'hidden', backgroundColor: color.white },
  facts: { paddingHorizontal: 16, paddingBottom: 12 },
});
