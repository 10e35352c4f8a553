import type { Amount } from '@/core/unit/money';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Order } from '@/api/records/ordering/orders';
import { TextTips } from '@/components/base/TextTips';
import { payPriceLabel } from '@/components/business/paymentTerms';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { getPayTerm } from '@/vocabulary/orders';
import { instalmentsOf } from './goods/instalments';

/** Shows an amount, or hides it from whom it is secret. */
export type Money = (amount: Amount) => string | undefined;

/** When an order is paid, and how much each time. */
export function paymentDates(order: Order, money: Money): [label: string, value: string][] {
  const term = getPayTerm(order.payTerm);
  if (term === '货到付款') return [['货到付款时间', `${Number(order.maxPayDayAfterReceipt) || 0}天`]];
  if (term !== '分期付款') return [];
  const instalments = instalmentsOf(order);
  // Of the three payments that have fields of their own, only the third is called the last.
  const last = Math.max(instalments.length - 1, order.paymentTerms?.payDetailList?.length ? 0 : 2);
  return instalments.flatMap(({ payTime = '', payMoney }, index) => [
    [payPriceLabel(index, index === last), unit.formatDate(payTime, 'YYYY-MM-DD')],
    ['金额', money(payMoney) ?? '-'],
  ]);
}

interface TermProps {
  order: Order;
  money: Money;
}

/** How an order is paid. A press tells when. */
export function PaymentTerm({ order, money }: TermProps): React.ReactNode {
  const dates = paymentDates(order, money);
  const term = getPayTerm(order.payTerm);
  if (!dates.length) return <Text style={styles.text}>{term || '--'}</Text>;
  const renderDates = (): React.ReactNode =>
    dates.map(([label, value], index) => (
      <View key={index} style={styles.row}>
        <Text style={styles.label}>{label}：</Text>
        <Text style={styles.text}>{value}</Text>
      </View>
    ));
  return <TextTips value={term} numberOfLines={1} placement="bottom-end" TipsComponent={renderDates} textStyle={styles.link} />;
}

/** Money that the partner's balance has paid a part of. A press tells out of which bills. */
export function CutBillMoney({ order, text, money }: { order: Order; text?: string; money: Money }): React.ReactNode {
  const parts = order.orderCutbillDTOS ?? [];
  if (!parts.length) return <Text style={styles.text}>{text}</Text>;
  const columns = [
    { name: '订单号', key: 'orderNo' as const },
    { name: '割账金额', render: ({ row }: { row: (typeof parts)[0] }) => ` ${money(row.cutbillPrice) ?? '-'}` },
  ];
  return (
    <TextTips
      value={text}
      placement="top-end"
      TipsComponent={() => <KtPolicyTable columns={columns} data={parts} />}
      textStyle={[styles.link, styles.money]}
    />
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { minWidth: 108, fontSize: 14, lineHeight: 24, color: role.quiet },
  link: { fontSize: 14, lineHeight: 20, color: role.action },
  money: { color: role.amount },
});
