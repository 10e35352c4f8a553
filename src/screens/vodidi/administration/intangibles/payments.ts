import type { IntangiblePayment } from '@/api/records/administration/intangibles';
import { math, yuan } from '@/core/unit/money';

const isPartlyPaid = ({ payState, moneySum, moneyPayment }: IntangiblePayment): boolean =>
  payState === '已交费' && Number(moneyPayment ?? 0) !== Number(moneySum ?? 0);

/** The progress of a payment. */
export function payStateText(payment: IntangiblePayment): string {
  const { payState } = payment;
  if (payState === '已审批' || payState === '待交费') return '已审批/待交费';
  return isPartlyPaid(payment) ? '待交费/已交费' : (payState ?? '');
}

/** The amount that has to be paid. After a part payment, the rest and the paid part. */
export function amountText(payment: IntangiblePayment, whole = payment.moneySum): string | undefined {
  const { moneySum, moneyPayment } = payment;
  return isPartlyPaid(payment) ? `${yuan(math.subtract(moneySum, moneyPayment))} / ${yuan(moneyPayment) ?? '-'}` : yuan(whole);
}

/** The amount of one of the fees. */
export function feeText(fee: IntangiblePayment): string | undefined {
  const { paymentType, registerMoney, agentMoney } = fee;
  return amountText(fee, paymentType === '注册费' ? registerMoney : paymentType === '代理费' ? agentMoney : 0);
}
