import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { LineInput } from '@/components/base/LineInput';
import { Lines } from '@/components/base/Lines';
import { Touch } from '@/components/base/Touch';
import { KtProductItem } from '@/components/card/KtProductItem';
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
export class BillLines extends React.Component<Props> {
  private enter(index: number, text: string): void {
    const { lines, onChange } = this.props;
    onChange(lines.map((line, place) => (place === index ? { ...line, quantity: Number(text) || 0 } : line)));
  }

  private remove(index: number): void {
    const { lines, onChange } = this.props;
    onChange(lines.filter((_line, place) => place !== index));
  }

  private renderLine = (line: BillLine, index: number): React.ReactNode => {
    const { unitPrice, quantity, label } = line;
    const right = (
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
            onEnter={(text) => this.enter(index, text)}
          />
          <Touch accessibilityRole="button" accessibilityLabel={`删除${label}`} onPress={() => this.remove(index)} style={styles.bin}>
            <Icon name="del" style={styles.delete} />
          </Touch>
        </View>
      </View>
    );
    return <KtProductItem data={soldGoods(line)} right={right} />;
  };

  override render(): React.ReactNode {
    const { lines } = this.props;
    const total = unit.math.add(...lines.map((line) => unit.math.multiply(line.unitPrice, line.quantity)));
    return (
      <>
        <View style={styles.list}>
          <Lines lines={lines} draw={this.renderLine} />
        </View>
        <KtProductListBottom total={total} totalQuantity={unit.math.add(...lines.map(({ quantity }) => quantity))} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  list: { marginTop: 8, backgroundColor: role.surface },
  right: { alignItems: 'flex-end', gap: 4 },
  price: { fontSize: 14, color: role.ink },
  entry: { flexDirection: 'row', alignItems: 'center' },
  // The control is larger than its drawing, which ends where the text does.
  bin: { alignItems: 'center', marginRight: -12 },
  delete: { fontSize: 20, color: role.danger },
});
