import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { GoodsToReceive } from '@/api/records/scanning/scanning';
import type { StockInItem } from '@/api/records/receiving/stockIn';
import { LineInput } from '@/components/base/LineInput';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { shownQuantity, timesText } from '@/vocabulary/quantities';
import type { ScannedLine } from '../work/lines';
import { TypedCode } from '../work/TypedCode';
import { receivedQuantity } from '@/stock/stockInLines';
import { secondFault, secondQuantity } from './stockInWork';

interface Props {
  line: ScannedLine<GoodsToReceive>;
  onChange: (changed: Partial<ScannedLine<GoodsToReceive>>) => void;
  onRead: (code: string) => void;
}

/** The counted quantity, and below it a field for the same in the second unit. */
export function SecondUnit({ line, onChange, onRead }: Props): React.ReactNode {
  const { quantity, oldUnitName, unitName, convertUnitName } = line;
  const shown = secondQuantity(line) ?? '';
  const [typed] = React.useState(() => new TypedCode());
  const enter = (text: string): void => {
    const parts = typed.split(text);
    const entered = (convertQuantity: string) => ({ convertQuantity, convertedOf: quantity });
    const [number, code] = secondFault({ ...line, ...entered(text.trim()) }) ? parts : [text.trim()];
    const changed = entered(number.trim());
    // A faulty quantity stays in the field until it is corrected.
    onChange(changed);
    const fault = secondFault({ ...line, ...changed });
    if (fault) unit.Toast.show(fault);
    else if (code) onRead(code);
  };
  return (
    <>
      <Text style={styles.quantity}>{`x${quantity}${oldUnitName || unitName || ''}`}</Text>
      <View style={styles.entry}>
        <LineInput
          accessibilityLabel={`${convertUnitName ?? ''}数量`}
          placeholder="请填写"
          keyboardType="numeric"
          value={shown}
          onChangeText={(text) => typed.type(text, shown)}
          onEnter={enter}
          isBoxed
        />
        <Text style={styles.unit}>{convertUnitName}</Text>
      </View>
    </>
  );
}

/** The received quantity in the second unit, if somebody has entered it. */
export function receivedInSecondUnit(item: StockInItem = {}): React.ReactNode {
  const { convertRatio, convertInboundQuantity, convertDefectiveQuantity, convertScrapQuantity, convertUnitName, unitName } = item;
  const converted = unit.math.add(convertInboundQuantity, convertDefectiveQuantity, convertScrapQuantity);
  if (!convertRatio || !converted) return undefined;
  return (
    <>
      <Text style={styles.quantity}>{timesText(shownQuantity(receivedQuantity(item), unitName))}</Text>
      <Text style={styles.unit}>{`x${converted}${convertUnitName ?? ''}`}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  quantity: { fontSize: 16, lineHeight: 20, fontWeight: '600', color: role.ink },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 4 },
  unit: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
