import type { ImportOrder } from '@/api/records/trade/foreignTrade';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import { paymentName } from '../entry/instalments';

/** How, when and at which rate an order abroad is paid. */
export const paymentFacts = (order: Pick<ImportOrder, 'paymentName' | 'paymentType' | 'arrSale' | 'exchangeRate'>): Fact[] => [
  ['付款方式', order.paymentName],
  ['付款条件', order.paymentType],
  ...(order.arrSale ?? []).map(({ paymentRatio, payDate }, index): Fact => [
    paymentName(index),
    `${unit.percent(paymentRatio)}  ${unit.formatDate(payDate)}`,
  ]),
  ['汇率', order.exchangeRate],
];
