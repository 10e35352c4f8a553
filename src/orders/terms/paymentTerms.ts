import type { TermsDefinition } from '@/api/records/saleProjects/independentOrders';
import type { Instalment, Order, PaymentTerms } from '@/api/records/ordering/orders';
import type { EnteredTerms, PaymentValues, PayType } from '@/components/business/paymentTerms';
import { isByInstalments, payTerms, toPayTerm, toPayType } from '@/vocabulary/orders';
import { isNumber } from '@/vocabulary/quantities';
import { comeTo, paymentValues } from '../entry/paymentPlan';
import { instalmentsOf } from '../goods/instalments';

const termOf = (given: unknown) => payTerms.find(({ payTerm }) => payTerm === toPayTerm(given));

/** The number by which the server takes a term, however it is given. */
export function termCode(given: unknown): string | undefined {
  const term = termOf(given);
  return term && 'code' in term ? term.code : undefined;
}

/** The condition with which the dialog begins. */
export const payTypeOf = ({ payTerm }: { payTerm?: unknown }): PayType => toPayType(payTerm) ?? 'HAVEMONEYGOODS';

/** The terms of an order, as the dialog takes them. Whoever chooses another term enters what belongs to it. */
export function termsOf(order: Order, payCount?: number): PaymentValues {
  const payType = payTypeOf(order);
  if (payType === 'PERIODPAYMONEY') return paymentValues(instalmentsOf(order), 0, Number(order.orderDealTotalPrice) || 0, payCount);
  return payType === 'GOODSPAYMONEY' ? { days: order.maxPayDayAfterReceipt } : {};
}

const unequal = '分期付款总金额不等于出售金额';

/** What is wrong with payments that were agreed on for another total: the order was changed since. Lists may not tell all payments. */
export function planFault(order: Order): string | undefined {
  const { payTerm, orderDealTotalPrice: total } = order;
  const payments = isByInstalments(payTerm) ? instalmentsOf(order) : [];
  return payments.length > 1 && total !== undefined && !comeTo(payments, total) ? unequal : undefined;
}

const asList = (payDetailList: Instalment[]): PaymentTerms => ({ payDetailList });

/** The terms as the server takes them, with the payments of a plan as `toPayments` names them. Throws what is wrong. */
export function termsBody(order: Order, { values, instalments }: EnteredTerms, toPayments = asList): TermsDefinition {
  const { orderId, orderNo, customerId, orderDealTotalPrice = 0 } = order;
  const payType: PayType = values['payType']?.value;
  const days = String(values['days']?.value ?? '');
  if (payType === 'PERIODPAYMONEY' && !comeTo(instalments, orderDealTotalPrice)) throw unequal;
  if (payType === 'GOODSPAYMONEY' && !isNumber(days, { decimals: 0, from0: true })) throw '货到付款时间请填写整数天数';
  return {
    orderId,
    orderNo,
    customerId,
    paymentTerms: {
      payTerm: termCode(payType),
      ...toPayments(payType === 'PERIODPAYMONEY' ? instalments : []),
      ...(payType === 'GOODSPAYMONEY' && { maxPayDayAfterReceipt: days }),
    },
  };
}
