import type { AssetOrder, AssetPaymentTerms } from '@/api/records/issuing/assetOrders';
import type { PaymentValues } from '@/components/business/paymentTerms';
import type { FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isByInstalments, toPayTerm } from '@/vocabulary/orders';
import { isNumber } from '@/vocabulary/quantities';

/** Terms that are agreed with the supplier while an order waits for its approval. */

const money = (amount: number): string => unit.currency(amount, { prefix: '' });

/** The amount that the supplier wants first, and the rest of the order for the last instalment. Undefined if the first isn't known. */
export function firstAndLast({ orderDealTotalPrice }: AssetOrder, firstPayment = 0, between: unknown = 0) {
  const rest = unit.math.subtract(orderDealTotalPrice, firstPayment, Number(between) || 0);
  return firstPayment > 0 && rest > 0 ? { first: money(firstPayment), last: money(rest) } : undefined;
}

/** The terms of an order as their dialog takes them. */
export function termsOf(order: AssetOrder, firstPayment?: number): PaymentValues {
  const days = String(order.maxPayDayAfterReceipt ?? '');
  if (!isByInstalments(order.payTerm)) return { days };
  const { firstPayTime, firstPayMoney, secondPayTime, secondPayMoney, thirdPayTime, thirdPayMoney } = order;
  const hasThird = Boolean(thirdPayTime && thirdPayMoney);
  const between = hasThird ? secondPayMoney : 0;
  const agreed = unit.math.add(firstPayMoney, secondPayMoney, hasThird ? thirdPayMoney : 0);
  // If the order was changed after that, the last instalment is the rest of its new total.
  const isOutdated = agreed !== Number(order.orderDealTotalPrice);
  const wanted =
    firstAndLast(order, firstPayment, between) ?? (isOutdated ? firstAndLast(order, Number(firstPayMoney), between) : undefined);
  return {
    days,
    payCount: hasThird ? 3 : 2,
    dateFirst: unit.formatDate(firstPayTime),
    priceFirst: wanted?.first ?? firstPayMoney,
    dateSecond: unit.formatDate(secondPayTime),
    priceSecond: (!hasThird && wanted?.last) || secondPayMoney,
    ...(hasThird && { dateThree: unit.formatDate(thirdPayTime), priceThree: wanted?.last ?? thirdPayMoney }),
  };
}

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
