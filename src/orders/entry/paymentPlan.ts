import type { Instalment, Order } from '@/api/records/ordering/orders';
import type { PaymentKind } from '@/api/records/ordering/trade';
import { type PaymentValues, toCent } from '@/components/business/paymentTerms';
import { unit } from '@/core/unit';
import { getPayTerm, termsByCode } from '@/vocabulary/orders';

const money = (amount: number | string): string => unit.currency(amount, { prefix: '' });

/** The terms of an order itself, which need not be those of its partner. Nothing where the order tells none. */
export function paymentKindOf({ payTerm, paymentTerms = {} }: Order): PaymentKind {
  const { codeListId, codeListName, limitMoney } = paymentTerms;
  const limit = limitMoney === undefined ? {} : { limitMoney };
  // An order has the term's name where partners have its number, and the other way round.
  if (codeListName) return { codeListId: codeListName, codeListName: codeListId, ...limit };
  const term = termsByCode.find(({ label }) => label === getPayTerm(paymentTerms.payTerm ?? payTerm));
  return term ? { codeListId: term.value, codeListName: term.label, ...limit } : {};
}

/** The first payment as the partner wants it, and the last one with what is left. An order that comes to less has neither. */
export const presetPayments = (first: number, total: number, count: number): PaymentValues =>
  first && first < total ? { price1: money(first), [`price${count}`]: money(unit.math.subtract(total, first)) } : {};

/** Whether the payments come to a total, to the cent. */
export const comeTo = (payments: Instalment[], total: unknown): boolean =>
  toCent(unit.math.add(0, ...payments.map(({ payMoney }) => payMoney))) === toCent(total);

/** Payments that were agreed on for another total are to be settled again. */
export const isSettled = (instalments: Instalment[], total: number): boolean =>
  instalments.length > 0 && (!total || comeTo(instalments, total));

/** What the payment dialog starts with: the plan that was agreed on, or else some payments with the partner's usual first one. */
export function paymentValues(instalments: Instalment[], first: number, total: number, count = 3): PaymentValues {
  const payType = 'PERIODPAYMONEY';
  if (!instalments.length) return { payType, payCount: count, ...presetPayments(first, total, count) };
  const amounts = instalments.map(({ payMoney }) => payMoney);
  const others = amounts.slice(0, -1);
  const left = unit.math.subtract(toCent(total), ...others);
  const entries = [...others, total ? left : amounts.at(-1)].flatMap((payMoney, index) => {
    const { payTime } = instalments[index]!;
    return [
      [`date${index + 1}`, payTime ? unit.formatDate(payTime, 'YYYY-MM-DD') : undefined] as const,
      [`price${index + 1}`, payMoney] as const,
    ];
  });
  return { payType, payCount: instalments.length, ...Object.fromEntries(entries) };
}
