import React from 'react';
import { Text } from 'react-native';
import type { IndependentOrder } from '@/api/independentOrders';
import { TextTips } from '@/components/base/TextTips';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { getPayTerm, toPayTerm } from '@/vocabulary/orders';
import { yuan } from '../../ordering/entry/OrderInfo';
import { PaymentTerm } from '../../ordering/orders/OrderCells';
import { defineTerms } from './independentOperations';

/** Who looks after the customer. */
export const managersOf = ({ staffDTOS, staffName }: IndependentOrder): string[] =>
  (staffDTOS?.length ? staffDTOS : [{ staffName }]).flatMap((manager) => manager.staffName ?? []);

/** The first of them. A press names all. */
export function managersCell(order: IndependentOrder): React.ReactNode {
  const names = managersOf(order);
  if (!names.length) return null;
  const text = `主管：${names[0]}`;
  if (names.length === 1) return text;
  return <TextTips value={text} placement="bottom-end" TipsComponent={() => names.map((name) => <Text key={name}>{name}</Text>)} />;
}

/** How an order is paid. Who may define that does so here; all others read when it is due. */
export function termsFact(order: IndependentOrder, page: Page): Fact {
  const change = changedBy(defineTerms, order, page);
  const payTerm = toPayTerm(order.payTerm) ?? 'UnKnown';
  return change
    ? { label: '付款条件', value: payTerm === 'UnKnown' ? '定义' : getPayTerm(payTerm), ...change }
    : { label: '付款条件', render: () => <PaymentTerm order={order} money={yuan} /> };
}
