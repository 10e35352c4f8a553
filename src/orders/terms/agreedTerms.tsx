import React from 'react';
import { call } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { dialog } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { editing } from '@/documents/usual';
import { getPayTerm, toPayTerm } from '@/vocabulary/orders';
import { PaymentTerm } from '../OrderCells';
import { yuanOn } from '../secrecy';
import { termsBody } from './paymentTerms';
import { PaymentTermsDialog } from './PaymentTermsDialog';

/** Until it is approved, the two sides can agree on how an order is paid. */
const defineTerms = editing({
  needed: 'never',
  isFor: ({ orderStatus = '' }: Order) => ['Wait_Submit', 'PENDING_REVIEW_ORDER_STATUS'].includes(orderStatus),
  ask: (order: Order) => dialog(PaymentTermsDialog, { order }),
  send: (order, entered) => call(vodidiOrder.autoPriceOrderPayKindVerification, termsBody(order, entered)),
});

/** How an order is paid. Who may define that does so here; all others read when it is due. */
export const termsFact = (order: Order, page: Page): Fact => termsFactOf(defineTerms, order, page);

export function termsFactOf(define: Operation<Order>, order: Order, page: Page): Fact {
  const change = changedBy(define, order, page);
  const payTerm = toPayTerm(order.payTerm) ?? 'UnKnown';
  return change
    ? { label: '付款条件', value: payTerm === 'UnKnown' ? '定义' : getPayTerm(payTerm), ...change }
    : { label: '付款条件', render: () => <PaymentTerm order={order} money={yuanOn(page)} /> };
}
