import React from 'react';
import type { IndependentOrder } from '@/api/independentOrders';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { getPayTerm, toPayTerm } from '@/vocabulary/orders';
import { yuan } from '../../ordering/entry/OrderInfo';
import { PaymentTerm } from '../../ordering/orders/OrderCells';
import { defineTerms } from './independentOperations';

/** How an order is paid. Who may define that does so here; all others read when it is due. */
export function termsFact(order: IndependentOrder, page: Page): Fact {
  const change = changedBy(defineTerms, order, page);
  const payTerm = toPayTerm(order.payTerm) ?? 'UnKnown';
  return change
    ? { label: '付款条件', value: payTerm === 'UnKnown' ? '定义' : getPayTerm(payTerm), ...change }
    : { label: '付款条件', render: () => <PaymentTerm order={order} money={yuan} /> };
}
