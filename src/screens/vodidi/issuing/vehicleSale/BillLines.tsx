import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { LineInput } from '@/components/base/LineInput';
import { Touch } from '@/components/base/Touch';
import { KtProductList } from '@/components/card/KtProductList';
import { KtProductListBottom } from '@/components/card/KtProductListBottom';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { BillLine } from './bill';
import { soldGoods } from './soldGoods';

interface Props {
  lines: BillLine[];
  onChange: (lines: BillLine[]) => void;
}

/** The goods on a bill, whose quantities can be changed, and what they come to. */
export function BillLines({ lines, onChange }: Props): React.ReactNode {
  const enter = (index: number, text: string): void =>
    onChange(lines.map((line, place) => (place === index ? { ...line, quantity: Number(text) || 0 } : line)));
  const renderRight = (index: number): React.ReactNode => {
    const { unitPrice, quantity, label } = lines[index]!;
    return (
      <View style={styles.right}>
        <Text style={styles.price}>{unit.currency(unitPrice)}</Text>
        <View style={styles.entry}>
          <LineInput
            isBoxed
            accessibilityLabel={`${label}销售量`}
            placeholder="请填写"
            keyboardType="numeric"
            maxLength={12}
            value={String(quantity)}
            onEnter={(text) => enter(index, text)}
          />
          <Touch
            accessibilityRole="button"
            accessibilityLabel={`删除${label}`}
            onPress={() => onChange(lines.filter((_line, place) => place !== index))}
            style={styles.bin}
          >
            <Icon name="del" style={styles.delete} />
          </Touch>
        </View>
      </View>
    );
  };
  const total = unit.math.add(...lines.map((line) => unit.math.multiply(line.unitPrice, line.quantity)));
  return (
    <>
      <KtProductList list={lines.map(soldGoods)} right={({ index }) => renderRight(index)} style={styles.list} />
      <KtProductListBottom total={total} totalQuantity={unit.math.add(...lines.map(({ quantity }) => quantity))} />
    </>
  );
}

const styles = StyleSheet.create({
  list: { marginTop: 8 },
  right: { alignItems: 'flex-end', gap: 4 },
  price: { fontSize: 14, color: role.ink },
  entry: { flexDirection: 'row', alignItems: 'center' },
  // The control is larger than its drawing, which ends where the text does.
  bin: { alignItems: 'center', marginRight: -12 },
  delete: { fontSize: 20, color: role.danger },
});
