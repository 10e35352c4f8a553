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

/** Typed prices that were not accepted yet: how each is sent, by the line and the price that it replaces. */
const unsettled = new Map<string, () => Promise<void>>();

/** Waits until the order has all typed prices. Refused ones are sent again. Rejects if one is refused. */
export async function pricesSettled(): Promise<void> {
  await changes.done();
  for (const send of unsettled.values()) await changes.run(send);
}

interface Props {
  order: BillOrder;
  line: SoldLine;
  page: Page;
}

/** Waits until typed prices are sent. The user is told if one is refused, and asked before it is given up. */
const sent = (): Promise<unknown> => behindWait('正在保存中...', () => Promise.allSettled([changes.done()]));

/** The price of a line, which is still being agreed on. It stands above the quantity. */
export function LinePrice({ order, line, page }: Props): React.ReactNode {
  const price = String(line.dealPrice ?? '');
  // The line with the price that is replaced. It changes when the order is read again.
  const replaced = `${line.id} ${price}`;
  const [typed, setTyped] = useTyped(replaced, price);
  const enter = async (text: string): Promise<void> => {
    // An emptied field keeps the old price: the goods don't become free.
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
