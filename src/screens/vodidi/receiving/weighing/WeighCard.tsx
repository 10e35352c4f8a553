import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { ButtonProps } from '@/components/base/Button';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtTextList } from '@/components/card/KtTextList';
import { color, surface } from '@/components/theme';
import type { Weighing } from './weights';

interface Props {
  weighing: Weighing;
  buttons?: ButtonProps[];
  onPress?: () => void;
}

/** A vehicle's load, and what of it has been weighed. */
export function WeighCard({ weighing, buttons = [], onPress }: Props): React.ReactNode {
  const { carNo, customerName, consignmentNo, productInfoDTO, warehouseName, grossWeight, tare, netWeight } = weighing;
  const { productName, unitName = '' } = productInfoDTO ?? {};
  const facts = [
    { label: '车牌号', value: carNo },
    { label: '客户名称', value: customerName },
    { label: '托运单号', value: consignmentNo },
    { label: '货品名称', value: productName },
    ...(warehouseName ? [{ label: '仓库', value: warehouseName }] : []),
  ];
  const weights = [
    ['毛重', grossWeight],
    ['皮重', tare],
    ['净重', netWeight],
  ];
  return (
    <View style={styles.card}>
      <Pressable accessibilityRole="button" accessibilityLabel={`查看${carNo ?? ''}`} disabled={!onPress} onPress={onPress}>
        <KtTextList list={facts} style={styles.facts} />
        <View style={styles.weights}>
          {weights.map(([label, weight]) => (
            <View key={label} style={styles.weight}>
              <Text style={styles.number}>{weight ? `${weight}${unitName}` : '-'}</Text>
              <Text style={styles.label}>{label}</Text>
            </View>
          ))}
        </View>
      </Pressable>
      {buttons.length > 0 && <KtButtonGroup list={buttons} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 10, marginTop: 10, borderRadius: 12, overflow: 'hidden', backgroundColor: color.white },
  facts: { marginBottom: 0 },
  weights: { flexDirection: 'row', paddingVertical: 12, borderTopWidth: StyleSheet.hairlineWidth, borderColor: surface.line },
  weight: { flex: 1, alignItems: 'center' },
  number: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: color.black2 },
  label: { fontSize: 12, lineHeight: 18, color: color.gray3 },
});
