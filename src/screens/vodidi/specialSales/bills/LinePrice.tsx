import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { BillOrder, SoldLine } from '@/api/records/specialSales/billOrders';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { LineInput, useTyped } from '@/components/base/LineInput';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { behindWait } from '@/components/overlay/waitFor';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { numberOf } from '@/vocabulary/quantities';
import { priceFault } from '@/orders/goods/quantityChecks';
import { Turns } from '@/orders/goods/Turns';

const changes = new Turns();

/** How the prices are sent that stand on the screen and were not accepted yet, by what they are to replace. */
const unsettled = new Map<string, () => Promise<void>>();

/** Sees to it that the order has the prices that were typed: refused ones are tried again. Rejects when one is refused. */
export async function pricesSettled(): Promise<void> {
  await changes.done();
  for (const send of unsettled.values()) await changes.run(send);
}

interface Props {
  order: BillOrder;
  line: SoldLine;
  page: Page;
}

/** The user has been told what was refused, and is asked before it is given up. */
const sent = (): Promise<unknown> => behindWait('正在保存中...', () => Promise.allSettled([changes.done()]));

/** A price that is still being agreed on, above the quantity that it is for. */
export function LinePrice({ order, line, page }: Props): React.ReactNode {
  const price = String(line.dealPrice ?? '');
  // Another line's price has the order read again.
  const replaced = `${line.id} ${price}`;
  const [typed, setTyped] = useTyped(replaced, price);
  const enter = async (text: string): Promise<void> => {
    // Whoever empties the field gives nothing away.
    const isKept = !text.trim();
    setTyped(isKept ? price : text);
    unsettled.delete(replaced);
    if (isKept) return;
    const dealPrice = text.trim();
    const send = async (): Promise<void> => {
      // Goods are free only if somebody has typed 0.
      const fault = numberOf(dealPrice, { from0: true }) !== 0 && priceFault(dealPrice, knownPriceDecimals());
      if (fault) throw fault;
      await page.read(call(vodidiOrder.updatePrice, { applyNo: order.applyNo, id: line.id, dealPrice: Number(dealPrice) }));
      unsettled.delete(replaced);
      documentsChanged();
    };
    unsettled.set(replaced, send);
    await changes.run(send).catch((refusal: unknown) => unit.Toast.show(refusal));
  };
  React.useEffect(() => () => void unsettled.delete(replaced), [replaced]);
  return (
    <View style={styles.cell}>
      <LineInput
        isBoxed
        accessibilityLabel={`${line.productName ?? ''} 单价`}
        placeholder="请填写"
        keyboardType="numeric"
        maxLength={12}
        selectTextOnFocus
        value={typed}
        onEnter={(text) => void enter(text)}
      />
      <UnsavedPage holds={() => unsettled.has(replaced)} settle={sent} />
      <Text style={styles.text}>
        {line.smallUnitName && `元/${line.smallUnitName}  `}
        <Text style={styles.quantity}>
          {line.orderQuantity}
          {line.unitName || line.smallUnitName}
        </Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'flex-end' },
  text: { fontSize: 12, lineHeight: 18, color: role.quiet },
  quantity: { fontSize: 14, fontWeight: '600', color: role.ink },
});
