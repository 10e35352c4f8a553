import { type Call, call } from '@/api/endpoint';
import type { TradeDirection, TradeTerms } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import { textOf } from '@/components/form/entries';
import type { Chosen, FieldSettings } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { form, type Question } from '@/documents/ask';
import { termsPicker } from './tradeLookups';

/** Changes on the details of an order abroad. */

/** The entered text. Throws if it is empty. */
export function needed(entry: Choice | undefined, name: string): string {
  const text = textOf(entry);
  if (!text) throw `${name}不能为空`;
  return text;
}

interface TermsValues {
  tradeWay?: Chosen<TradeTerms>;
}

export const termsForm = (): Question<TermsValues> =>
  form<TermsValues>('修改', [{ type: 'select', title: '交易条件', name: 'tradeWay', isMarked: true, attr: termsPicker() }]);

export const otherTerms = (internationalType: TradeDirection, orderId: string = '', { tradeWay }: TermsValues): Call =>
  call(vodidiInternational.importOrderTradeWay, {
    internationalType,
    orderId,
    transactionTerms: needed(tradeWay && { value: tradeWay.label }, '交易条件'),
    transactionTermsId: tradeWay?.transactionId,
  });

export const ladingForm = (number?: string): Question<{ sn?: Choice }> =>
  form<{ sn?: Choice }>('添加/修改', [{ type: 'input', title: '提单号', name: 'sn', isMarked: true, attr: { maxLen: 64 } }], {
    sn: number,
  });

/** The form for the day when the ship leaves. */
export const scheduleForm = (schedule?: string, more: Pick<FieldSettings, 'minDate'> = {}): Question<{ date?: Choice }> =>
  form<{ date?: Choice }>('添加/修改', [{ type: 'date', title: '船期', name: 'date', isMarked: true, attr: { ...more } }], {
    date: unit.formatDate(schedule),
  });
