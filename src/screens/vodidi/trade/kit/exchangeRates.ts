import type { Currency } from '@/api/records/trade/foreignTrade';
import { vodidiFinance } from '@/api/vodidiFinance';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { isNumber } from '@/vocabulary/quantities';

/** The currency in which the company keeps its books needs no rate. Its id is 0, whatever it is called. */
export const isLocal = ({ currencyId, currencyUnit }: Currency = {}): boolean =>
  String(currencyId) === '0' || currencyUnit === '人民币' || currencyUnit === '元';

/** What one of a foreign currency is worth. Empty when nobody has set it, which the user is told. */
export async function getRateByName(name: string): Promise<string> {
  const rate = Number((await vodidiFinance.getRateByName({ name }))?.exchangeRate);
  if (!rate) unit.Toast.show(missingRate);
  return rate ? String(rate) : '';
}

export const missingRate = '请前往:财务管理-币别汇率设置';

export const wrongRate = '汇率应为大于零的数字(最多六位小数)';
export const isRate = (text: string): boolean => isNumber(text, { decimals: 6 });

/** What one of a currency is worth, as it was entered. Throws what is wrong with it, or that nobody knows it. */
export function checkedRate(currency: Currency, rate: string): string {
  if (!rate && !isLocal(currency)) throw missingRate;
  if (rate && !isRate(rate)) throw wrongRate;
  return rate || '1';
}

/** With four decimals, or all that it has: a currency may be worth less than the fourth one tells. */
export function rateText(rate: Amount): string {
  const text = unit.currency(rate, { prefix: '', fixed: 4 });
  return Number(text) === Number(rate) ? text : String(rate);
}

/** An amount in a currency. One without a sign is named. */
export function foreignMoney(amount: Amount, { currencyMark, currencyUnit }: Currency): string {
  if (amount === undefined || amount === null) return '--';
  return unit.currency(amount, { prefix: currencyMark ?? '', fixed: 2, format: true }) + (currencyMark ? '' : (currencyUnit ?? ''));
}
