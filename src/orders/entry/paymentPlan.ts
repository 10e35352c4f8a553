import type { Instalment } from '@/api/records/ordering/orders';
import type { PaymentValues } from '@/components/business/paymentTerms';
import { unit } from '@/core/unit';

const money = (amount: number | string): string => unit.currency(amount, { prefix: '' });

/** The first payment as the partner wants it, and the last one with what is left. */
export const presetPayments = (first: number, total: number, count: number): PaymentValues =>
  first ? { price1: money(first), [`price${count}`]: money(unit.math.subtract(total, first)) } : {};

/** Whether it is agreed what is paid each time. */
export const isPlanned = (instalments: Instalment[]): boolean => instalments.length > 0 && instalments.every(({ payMoney }) => payMoney);

/** What the payment dialog starts with: the plan that was made before, or some payments with the partner's own first one. */
export function paymentValues(instalments: Instalment[], first: number, total: number, count = 3): PaymentValues {
  const payType = 'PERIODPAYMONEY';
  if (!instalments.length) return { payType, payCount: count, ...presetPayments(first, total, count) };
  const entries = instalments.flatMap(({ payTime, payMoney }, index) => [
    [`date${index + 1}`, payTime ? unit.formatDate(payTime, 'YYYY-MM-DD') : undefined] as const,
    [`price${index + 1}`, payMoney || undefined] as const,
  ]);
  const payCount = instalments.length;
  return { payType, payCount, ...Object.fromEntries(entries), ...(!isPlanned(instalments) && presetPayments(first, total, payCount)) };
}
