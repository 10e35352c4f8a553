import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { OrderLine } from '@/api/records/ordering/orders';
import { LineInput, useTyped } from '@/components/base/LineInput';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { role } from '@/components/theme';
import { knownCurrency } from '@/core/unit/money';
import type { Page } from '@/documents/operation';
import { Turns } from '@/orders/goods/Turns';
import { changeQuantity, unitOf } from './lineQuantities';

const changes = new Turns();

/** The price and the quantity of a line. The quantity is sent when the user leaves its field. */
export function LineQuantity({ line, page }: { line: OrderLine; page: Page }): React.ReactNode {
  const quantity = String(line.orderQuantity ?? '');
  const [typed, setTyped] = useTyped(line, quantity);
  /** The quantity on the server, which may be newer than the line. Undefined after a failure. */
  const held = React.useRef<string>(undefined);
  React.useEffect(() => void (held.current = quantity), [line, quantity]);
  const enter = async (text: string): Promise<void> => {
    setTyped(text);
    await changes.run(async () => {
      if (text.trim() !== '' && Number(text) === Number(held.current)) return setTyped(held.current!);
      const isDone = await changeQuantity(line, text.trim(), page);
      held.current = isDone ? text : undefined;
      if (!isDone) setTyped(quantity);
    });
  };
  return (
    <>
      <Text style={styles.price}>{knownCurrency(line.unitPrice, { fixed: knownPriceDecimals(), format: true })}</Text>
      <View style={styles.entry}>
        <LineInput
          isBoxed
          accessibilityLabel={`${line.productName ?? ''} 业务量`}
          placeholder="请填写"
          keyboardType="decimal-pad"
          maxLength={12}
          selectTextOnFocus
          value={typed}
          onEnter={(text) => void enter(text)}
        />
        <Text style={styles.unit}>{unitOf(line)}</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  price: { fontSize: 14, lineHeight: 20, color: role.ink },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  unit: { fontSize: 14, color: role.quiet },
});
