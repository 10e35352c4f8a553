import type { Instalment, PaymentTerms } from '@/api/orders';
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

/** The payments of an existing order. */
export function instalmentsOf(terms?: PaymentTerms | null): Instalment[] {
  if (!terms) return [];
  const named = names.map((name) => ({ payTime: terms[`${name}PayTime`], payMoney: terms[`${name}PayMoney`] }));
  const list = terms.payDetailList?.length ? terms.payDetailList : named.filter(({ payTime, payMoney }) => payTime && Number(payMoney));
  return list.map(({ payTime, payMoney }, index) => ({ payNumber: index + 1, payTime: payTime ?? undefined, payMoney: Number(payMoney) }));
}
