import type { Instalment, PaymentDates, PaymentTerms } from '@/api/records/ordering/orders';
import { unit } from '@/core/unit';

/** The server has fields for three payments; more of them travel as a list. */
const names = ['first', 'second', 'third'] as const;

export function instalmentTerms(instalments: Instalment[]): PaymentTerms {
  const list = instalments.map((instalment) => ({ ...instalment, payTime: unit.formatDate(instalment.payTime ?? '', 'YYYY-MM-DD') }));
  const named = list.flatMap(({ payTime, payMoney }, index) => {
    const name = names[index];
    return name ? [[`${name}PayTime`, payTime] as const, [`${name}PayMoney`, payMoney] as const] : [];
  });
  return { ...Object.fromEntries(named), ...(list.length > names.length && { payDetailList: list }) };
}

/** The payments of an existing order: a list of its terms, or the fields that stand there or beside them. */
export function instalmentsOf(order: PaymentDates & { paymentTerms?: PaymentTerms }): Instalment[] {
  const { paymentTerms } = order;
  const named = [paymentTerms ?? {}, order].map((terms) =>
    names
      .map((name) => ({ payTime: terms[`${name}PayTime`], payMoney: terms[`${name}PayMoney`] }))
      .filter(({ payTime, payMoney }) => payTime && Number(payMoney)),
  );
  const found = [paymentTerms?.payDetailList ?? [], ...named].find((list) => list.length) ?? [];
  return found.map(({ payTime, payMoney }, index) => ({ payNumber: index + 1, payTime, payMoney: Number(payMoney) }));
}
