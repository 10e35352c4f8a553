import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtProductListBottom } from '@/components/card/KtProductListBottom';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type BillLine, lineFault } from './bill';
import { countedIn, soldGoods } from './soldGoods';

interface Props {
  lines: BillLine[];
  onChange: (lines: BillLine[]) => void;
}

const renderPrice = ({ unitPrice }: BillLine): React.ReactNode => <Text style={styles.price}>{unit.currency(unitPrice)}</Text>;

/** The goods on a bill, whose quantities can be changed, and their total price. */
export function BillLines({ lines, onChange }: Props): React.ReactNode {
  const total = unit.math.add(...lines.map((line) => unit.math.multiply(line.unitPrice, line.quantity)));
  return (
    <>
      <QuantityLines
        lines={lines}
        show={soldGoods}
        noun="销售量"
        unitOf={countedIn}
        renderAbove={renderPrice}
        faultOf={lineFault}
        onChange={onChange}
      />
      <KtProductListBottom total={total} totalQuantity={unit.math.add(...lines.map(({ quantity }) => quantity))} />
    </>
  );
}

const styles = StyleSheet.create({ price: { fontSize: 14, color: role.ink } });
