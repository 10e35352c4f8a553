import type { PayTerms, PayTermsEntry } from '@/api/records/finance/fixedAssets';
import { type PaymentValues, toCent } from '@/components/business/paymentTerms';
import { textOf } from '@/components/form/entries';
import type { FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { form } from '@/documents/ask';
import { isNumber } from '@/vocabulary/quantities';
import { given, plain } from '../../kit/figures';

/** The terms of payment for assets that are bought or sold. */

export const payStates: Record<string, string | undefined> = { WAIT: '未付款', PARTPAY: '部分付款', FINISH: '已付款' };

/** The terms as their dialog takes them. If the price has changed since, the last instalment is the rest of the new one. */
export function payValuesOf(terms: PayTerms, price?: Amount): PaymentValues {
  const { payCondition, days, firstDate, firstMoney, secondDate, secondMoney, lastDate, lastMoney } = terms;
  if (payCondition === 'GOODSPAYMONEY') return { days: String(days ?? '') };
  if (payCondition !== 'PERIODPAYMONEY') return {};
  const hasThird = Boolean(lastDate && lastMoney);
  const rest = unit.math.subtract(toCent(price), firstMoney, hasThird ? secondMoney : 0);
  const left = rest > 0 ? rest : undefined;
  return {
    payCount: hasThird ? 3 : 2,
    dateFirst: unit.formatDate(firstDate),
    priceFirst: given(firstMoney),
    dateSecond: unit.formatDate(secondDate),
    priceSecond: given((!hasThird && left) || secondMoney),
    ...(hasThird && { dateThree: unit.formatDate(lastDate), priceThree: given(left ?? lastMoney) }),
  };
}

/** The entered terms for an asset with this price, as the server takes them. Throws what is wrong. */
export function payTermsBody(values: FormValues, price: Amount): PayTermsEntry {
  const valueOf = (name: string) => values[name]?.value;
  const payCondition: string = valueOf('payType');
  if (payCondition === 'GOODSPAYMONEY') {
    const days = textOf(values['days']);
    if (!isNumber(days, { decimals: 0 })) throw '货到付款时间请填写整数天数';
    return { payCondition, goodsPayMoney: { days } };
  }
  if (payCondition !== 'PERIODPAYMONEY') return { payCondition };
  const payNum = Number(valueOf('payCount'));
  const last = payNum === 3 && { lastDate: valueOf('dateThree'), lastMoney: valueOf('priceThree') };
  const periodPayMoney = {
    firstDate: valueOf('dateFirst'),
    firstMoney: valueOf('priceFirst'),
    secondDate: valueOf('dateSecond'),
    secondMoney: valueOf('priceSecond'),
    ...last,
    payNum,
  };
  const sum = unit.math.add(periodPayMoney.firstMoney, periodPayMoney.secondMoney, last ? last.lastMoney : 0);
  if (toCent(sum) !== toCent(price)) throw '分期付款总金额不等于出售金额';
  return { payCondition, periodPayMoney };
}

export const depositRows: FormField<{ deposit?: Choice }>[] = [
  {
    type: 'input',
    title: '金额',
    name: 'deposit',
    required: true,
    number: { decimals: 2, length: 11, fault: '非法金额,可保留两位小数' },
    attr: { placeholder: '请填写', suffix: '元' },
  },
];

export const askForDeposit = (deposit: Amount) => form(deposit ? '修改订金' : '添加订金', depositRows, { deposit: given(deposit) });

/** The entered deposit as it is sent. */
export const depositOf = (entry?: Choice): string => plain(textOf(entry));
