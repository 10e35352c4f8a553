/*
 * Draws a line of totals and below it one line per product. Bills that wait and finished invoices
 * share the `Line` layout; `isWaiting` just picks the drawing function, and with it the pair of
 * fields for quantity and money. The totals are not added up here but read from the first record,
 * so an empty list shows "-" for both.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { InvoicedGoods } from '@/api/records/finance/invoices';
import { Lines } from '@/components/base/Lines';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { isKnown, yuan } from '@/core/unit/money';

/** "12.5元/件" */
const priceOf = ({ shopPrice, unitName }: InvoicedGoods): string =>
  isKnown(shopPrice) ? `${unit.math.round(shopPrice, 4)}元/${unitName || '-'}` : '-';

/**
 * The quantity is passed on as it is, so a missing one leaves its cell empty, while price and
 * money arrive with "-" as their fallback.
 */
const Line = ({ name, price, quantity, money }: Record<'name' | 'price' | 'quantity' | 'money', React.ReactNode>): React.ReactNode => (
  <View style={styles.line}>
    <Text numberOfLines={2} style={styles.name}>
      {name}
    </Text>
    <View style={styles.figures}>
      <Text style={styles.price}>{price}</Text>
      <Text style={styles.quantity}>{quantity}</Text>
      <Text style={styles.money}>{money}</Text>
    </View>
  </View>
);

/**
 * Takes the quantity and money that are not invoiced yet; the price comes from the same field as
 * in `drawInvoiced`.
 */
const drawWaiting = (line: InvoicedGoods): React.ReactNode => (
  <Line name={line.productName} price={priceOf(line)} quantity={line.noInvoiceNum} money={yuan(line.noInvoiceMoney) ?? '-'} />
);
const drawInvoiced = (line: InvoicedGoods): React.ReactNode => (
  <Line name={line.productName} price={priceOf(line)} quantity={line.invoiceNum} money={yuan(line.invoiceMoney) ?? '-'} />
);

/** The goods of an invoice, or of a bill that waits for one, with their sums. */
export const InvoicedGoodsList = ({ goods, isWaiting }: { goods: InvoicedGoods[]; isWaiting: boolean }): React.ReactNode => (
  <>
    <Text style={styles.sum}>
      合计数量：{goods[0]?.sumShopNum ?? '-'}；合计金额：{yuan(goods[0]?.sumMoney) ?? '-'}
    </Text>
    <Lines lines={goods} draw={isWaiting ? drawWaiting : drawInvoiced} />
  </>
);

/**
 * The figures share their row 2 : 1 : 2 after the two gaps of 8. In a row of 316 points, 300
 * remain, which gives 120, 60 and 120, so the columns line up from product to product.
 */
const styles = StyleSheet.create({
  sum: { padding: 12, fontSize: 14, lineHeight: 20, color: role.quiet },
  line: { marginBottom: 1, paddingHorizontal: 12, paddingVertical: 8, backgroundColor: role.surface },
  name: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: role.ink },
  figures: { flexDirection: 'row', gap: 8 },
  price: { flex: 2, fontSize: 14, lineHeight: 20, color: role.quiet },
  quantity: { flex: 1, fontSize: 14, lineHeight: 20, textAlign: 'right', color: role.ink },
  money: { flex: 2, fontSize: 14, lineHeight: 20, fontWeight: '600', textAlign: 'right', color: role.ink },
});
