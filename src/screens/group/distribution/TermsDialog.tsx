import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import type { DistributionChange, GroupDistribution } from '@/api/records/group/distributions';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import { textOf } from '@/components/form/entries';
import type { FormValues } from '@/components/form/formField';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import { toPayTerm, toPayType } from '@/vocabulary/orders';
import { daysIn } from './distributionLines';

/** The first values of the dialog. */
function termsOf(distribution: GroupDistribution): Record<string, string | number> {
  const { payCategory, maxPayDayAfterReceipt, firstPayTime, firstPayMoney, secondPayTime, secondPayMoney } = distribution;
  const { thirdPayTime, thirdPayMoney } = distribution;
  if (payCategory !== 'Installment') return { days: maxPayDayAfterReceipt ?? 0 };
  const date = (time?: WrittenDate): string => (time ? unit.formatDate(time, 'YYYY-MM-DD') : '');
  const money = (amount: Amount): string => (Number(amount) ? unit.currency(amount, { prefix: '', fixed: 2 }) : '');
  const hasThird = Boolean(thirdPayTime && thirdPayMoney);
  return {
    payCount: hasThird ? 3 : 2,
    dateFirst: date(firstPayTime),
    priceFirst: money(firstPayMoney),
    dateSecond: date(secondPayTime),
    priceSecond: money(secondPayMoney),
    ...(hasThird && { dateThree: date(thirdPayTime), priceThree: money(thirdPayMoney) }),
  };
}

/** The terms as the server takes them. Throws what is wrong. */
export function termsBody({ id, thirdPayTime }: GroupDistribution, values: FormValues): DistributionChange {
  const payCategory = toPayTerm(values['payType']?.value);
  const body = { id, payCategory, maxPayDayAfterReceipt: '' };
  if (payCategory === 'CashOnDelivery') return { ...body, maxPayDayAfterReceipt: daysIn(values['days']) };
  const [first, second, third] = ['First', 'Second', 'Three'].map((name) => ({
    time: textOf(values[`date${name}`]) && unit.formatDate(textOf(values[`date${name}`]), 'YYYY-MM-DD HH:mm:ss'),
    money: textOf(values[`price${name}`]),
  }));
  if (!first?.time || !first.money) throw '请先定义完整的付款条件';
  return {
    ...body,
    firstPayTime: first.time,
    firstPayMoney: first.money,
    secondPayTime: second?.time,
    secondPayMoney: second?.money,
    ...(thirdPayTime && { thirdPayTime: '', thirdPayMoney: '' }),
    ...(third?.time && third.money && { thirdPayTime: third.time, thirdPayMoney: third.money }),
  };
}

interface Props extends Asked<FormValues> {
  distribution: GroupDistribution;
}

/** Asks when a distribution is paid. The payment term itself was agreed on with the supplier, and can't change. */
export const TermsDialog = ({ distribution, onSubmit, close }: Props): React.ReactNode => (
  <KtPaymentTerms
    values={termsOf(distribution)}
    payConditon={toPayType(distribution.payCategory) ?? 'PERIODPAYMONEY'}
    payConditonDisabled
    item={{ discountPrice: distribution.totalMoney ?? 0, createDate: unit.formatDate(distribution.createDate) }}
    onSubmit={({ values }) => onSubmit(values)}
    close={close}
  />
);
