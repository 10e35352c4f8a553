import type { PaymentDates } from '@/api/records/ordering/orders';

/** Throws if the first instalment is undefined. It must be defined before the approval, as it can't be defined afterwards. */
export function checkInstalments({ payCategory, firstPayTime, firstPayMoney }: PaymentDates & { payCategory?: string }): void {
  if (payCategory === 'Installment' && !(firstPayTime && Number(firstPayMoney))) throw '请先定义完整的付款条件';
}
