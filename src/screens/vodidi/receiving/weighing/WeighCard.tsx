import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Weighing } from '@/api/records/receiving/weighing';
import { Touch } from '@/components/base/Touch';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { type CardProps, operationsOf } from '@/documents/kind';
import { buttonsOf } from '@/documents/run';

export const loadFacts = ({ carNo, customerName, consignmentNo, productInfoDTO, warehouseName }: Weighing) => [
  { label: '车牌号', value: carNo },
  { label: '客户名称', value: customerName },
  { label: '托运单号', value: consignmentNo },
  { label: '货品名称', value: productInfoDTO?.productName },
  ...(warehouseName ? [{ label: '仓库', value: warehouseName }] : []),
];

/** The load of a vehicle, with the weights that are known. */
export function WeighBody({ doc }: { doc: Weighing }): React.ReactNode {
  const { productInfoDTO, grossWeight, tare, netWeight } = doc;
  const weights = [
    ['毛重', grossWeight],
    ['皮重', tare],
    ['净重', netWeight],
  ];
  return (
    <View style={styles.body}>
      <KtTextList list={loadFacts(doc)} style={styles.facts} />
      <View style={styles.weights}>
        {weights.map(([label, weight]) => (
          <View key={label} style={styles.weight}>
            <Text style={styles.number}>{weight ? `${weight}${productInfoDTO?.unitName ?? ''}` : '-'}</Text>
            <Text style={styles.label}>{label}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/** A weighing in the list. */
export function WeighCard({ doc, tab, page, onOpen }: CardProps<Weighing>): React.ReactNode {
  const buttons = buttonsOf(operationsOf(tab, doc), doc, page);
  return (
    <View style={styles.card}>
      <Touch accessibilityRole="button" accessibilityLabel={`查看${doc.carNo ?? ''}`} onPress={() => onOpen(doc)}>
        <WeighBody doc={doc} />
      </Touch>
      {buttons.length > 0 && <KtButtonGroup list={buttons} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  body: { backgroundColor: role.surface },
  facts: { marginBottom: 0 },
  weights: { flexDirection: 'row', paddingVertical: 12, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  weight: { flex: 1, alignItems: 'center' },
  number: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  label: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
