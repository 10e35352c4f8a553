import type { PaymentDates } from '@/api/records/ordering/orders';

/** What is paid by instalments needs the first of them before anybody agrees to it: nobody could define them afterwards. */
export function checkInstalments({ payCategory, firstPayTime, firstPayMoney }: PaymentDates & { payCategory?: string }): void {
  if (payCategory === 'Installment' && !(firstPayTime && Number(firstPayMoney))) throw '请先定义完整的付款条件';
}
