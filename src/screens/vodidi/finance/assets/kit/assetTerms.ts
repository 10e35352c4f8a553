import type { AssetOrder, AssetPaymentTerms } from '@/api/records/issuing/assetOrders';
import type { PaymentValues } from '@/components/business/paymentTerms';
import type { FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { paymentValues } from '@/orders/entry/paymentPlan';
import { instalmentsOf } from '@/orders/goods/instalments';
import { isByInstalments, toPayTerm } from '@/vocabulary/orders';
import { isNumber } from '@/vocabulary/quantities';

/** Terms that are agreed with the supplier while an order waits for its approval. */

/** The terms of an order as their dialog takes them. The supplier's usual first payment is for a plan that isn't agreed on yet. */
export const termsOf = (order: AssetOrder, firstPayment: number): PaymentValues =>
  isByInstalments(order.payTerm)
    ? paymentValues(instalmentsOf(order), firstPayment, Number(order.orderDealTotalPrice) || 0)
    : { days: String(order.maxPayDayAfterReceipt ?? '') };

const valueOf = (entry?: Choice): any => entry?.value ?? '';

/** The entered terms, as the server takes them. Throws what is wrong. */
export function termsBody({ orderId, orderNo }: AssetOrder, values: FormValues): AssetPaymentTerms {
  const payType = valueOf(values['payType']);
  const days = valueOf(values['days']);
  if (payType === 'GOODSPAYMONEY' && !isNumber(String(days), { decimals: 0 })) throw '时间请输入正整数';
  return {
    orderId,
    orderNo,
    paymentTerms: {
      payTerm: toPayTerm(payType),
      ...(payType === 'GOODSPAYMONEY' && { maxPayDayAfterReceipt: days }),
      ...(payType === 'PERIODPAYMONEY' && {
        firstPayTime: valueOf(values['dateFirst']),
        firstPayMoney: valueOf(values['priceFirst']),
        secondPayTime: valueOf(values['dateSecond']),
        secondPayMoney: valueOf(values['priceSecond']),
        thirdPayTime: valueOf(values['dateThree']),
        thirdPayMoney: valueOf(values['priceThree']),
      }),
    },
  };
}
