import type { OrNull } from '@/api/endpoint';
import type { DemandTerms } from '@/api/records/purchasing/demands';
import { lastAmount, payCountOf, type PaymentValues, toFormNames } from '@/components/business/paymentTerms';
import { textOf } from '@/components/form/entries';
import type { FormValues } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { toPayTerm } from '@/vocabulary/orders';
import { isNumber } from '@/vocabulary/quantities';

/** The terms of payment before any are agreed on. */
export const noTerms: OrNull<DemandTerms> = {
  payTerm: null,
  maxPayDayAfterReceipt: null,
  firstPayTime: null,
  firstPayMoney: 0,
  secondPayTime: null,
  secondPayMoney: 0,
  thirdPayTime: null,
  thirdPayMoney: 0,
};

/** Agreed terms of payment, and the total for which they were agreed. */
export interface AgreedTerms {
  /** The values of the dialog in which the terms were entered. */
  values: FormValues;
  terms: OrNull<DemandTerms>;
  total: number;
}

/** The agreed terms, if they hold for this total. Instalments divide another total, and don't. */
export const termsFor = <Agreed extends AgreedTerms>(agreed: Agreed | undefined, total: number): Agreed | undefined =>
  agreed?.terms.payTerm === 'Installment' && agreed.total !== total ? undefined : agreed;

/** What the terms' dialog begins with. Instalments of another total keep their days and amounts: the last one is what is left. */
export function valuesFor(agreed: AgreedTerms | undefined, total: number): PaymentValues | undefined {
  if (!agreed || !total || termsFor(agreed, total)) return agreed?.values;
  const held = toFormNames(agreed.values) as FormValues;
  const count = payCountOf(held);
  return { ...held, [`price${count}`]: lastAmount(total, held, count) };
}

/** The values of the terms' dialog, as the server takes them. Throws what is wrong. */
export function toTerms(values: FormValues): OrNull<DemandTerms> {
  const payTerm = toPayTerm(values['payType']?.value) ?? null;
  const terms = { ...noTerms, payTerm, createOderTime: unit.formatDate(new Date(), 'YYYY-MM-DD') };
  if (payTerm === 'CashOnDelivery') {
    const days = textOf(values['days']);
    if (!isNumber(days, { decimals: 0, from0: true })) throw '时间请输入正整数';
    return { ...terms, maxPayDayAfterReceipt: days };
  }
  if (payTerm !== 'Installment') return terms;
  return {
    ...terms,
    firstPayTime: textOf(values['dateFirst']),
    firstPayMoney: textOf(values['priceFirst']),
    secondPayTime: textOf(values['dateSecond']),
    secondPayMoney: textOf(values['priceSecond']),
    thirdPayTime: textOf(values['dateThree']) || null,
    thirdPayMoney: textOf(values['priceThree']),
  };
}
