import type { Params } from '@/api/endpoint';
import type { Currency, ForeignAmount } from '@/api/records/trade/foreignTrade';
import type { Chosen, FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import type { Amount } from '@/core/unit/money';
import { isNumber } from '@/vocabulary/quantities';
import { CostAmountInput } from './CostAmountInput';
import { checkedRate, getRateByName, isLocal } from './exchangeRates';

/** An amount as it is entered, with its currency and the exchange rate. */
export interface CostAmount {
  value: string;
  currency?: Chosen<Currency>;
  exchangeRate: string;
}

/**
 * A row for an amount with its currency and rate. `params` name the customer or supplier for whom currencies are read, if they can
 * change after the amount is entered.
 */
export const amountField = <Name extends string>(
  title: string,
  name: Name,
  list: ChoiceLoader,
  { params, ...more }: Pick<FormField, 'required' | 'disabled'> & { params?: Params } = {},
): FormField & { name: Name } => ({
  type: 'control',
  title,
  name,
  ...more,
  attr: { Control: CostAmountInput, isTyped: true, list, params },
  // An order may name its currency without a rate, which is then read.
  follow: (held) => {
    const cost: CostAmount | undefined = held[name];
    if (!cost?.currency || cost.exchangeRate || isLocal(cost.currency)) return undefined;
    return getRateByName(cost.currency.label ?? '').then((exchangeRate) => ({ [name]: { ...cost, exchangeRate } }));
  },
});

/** The first values of the shipping costs: no amounts yet, but the currency and the rate of the order. */
export function openCosts({ currencyId, currencyUnit, currencyMark, exchangeRate }: Currency & { exchangeRate?: Amount }) {
  const currency = { currencyId, currencyUnit, currencyMark, label: currencyUnit ?? '', value: String(currencyId ?? '') };
  const cost: CostAmount = { value: '', currency: currencyUnit ? currency : undefined, exchangeRate: String(exchangeRate || '') };
  return { freight: cost, forwarding: cost, insurance: cost };
}

/** The amount as it is sent. Throws if it is missing or wrong. */
export function checkedAmount({ value, currency, exchangeRate }: CostAmount = { value: '', exchangeRate: '' }): ForeignAmount {
  if (!isNumber(value, { decimals: 2, length: 11 })) throw '金额为0以上11位以下的数字(最多两位小数)';
  if (!currency?.label) throw '请选择货币单位';
  const { currencyId, currencyUnit, currencyMark } = currency;
  return { money: value, currencyId, currencyUnit, currencyMark, exchangeRate: checkedRate(currency, exchangeRate) };
}
