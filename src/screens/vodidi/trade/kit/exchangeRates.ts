import type { Currency } from '@/api/records/trade/foreignTrade';
import { vodidiFinance } from '@/api/vodidiFinance';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { isNumber } from '@/vocabulary/quantities';

/** Whether a currency is the company's own, which needs no rate. Its id is 0, whatever its name. */
export const isLocal = ({ currencyId, currencyUnit }: Currency = {}): boolean =>
  String(currencyId) === '0' || currencyUnit === '人民币' || currencyUnit === '元';

/** The exchange rate of a currency. If there is none, the user is told, and the text is empty. */
export async function getRateByName(name: string): Promise<string> {
  const rate = Number((await vodidiFinance.getRateByName({ name }))?.exchangeRate);
  if (!rate) unit.Toast.show(missingRate);
  return rate ? String(rate) : '';
}

export const missingRate = '请前往:财务管理-币别汇率设置';

export const wrongRate = '汇率应为大于零的数字(最多六位小数)';
export const isRate = (text: string): boolean => isNumber(text, { decimals: 6 });

/** The entered exchange rate. Throws if it is missing or wrong. */
export function checkedRate(currency: Currency, rate: string): string {
  if (!rate && !isLocal(currency)) throw missingRate;
  if (rate && !isRate(rate)) throw wrongRate;
  return rate || '1';
}

/** A rate with four decimals. If that would change its value, with all of its decimals. */
export function rateText(rate: Amount): string {
  const text = unit.currency(rate, { prefix: '', fixed: 4 });
  return Number(text) === Number(rate) ? text : String(rate);
}

/** A price with the sign of its currency, or with its name if it has no sign. Small parts have prices with up to four decimals. */
export function foreignPrice(price: Amount, { currencyMark, currencyUnit }: Currency, fixed?: number): string {
  if (price === undefined || price === null) return '--';
  return unit.currency(price, { prefix: currencyMark ?? '', fixed, format: true }) + (currencyMark ? '' : (currencyUnit ?? ''));
}

/** The same of an amount, which has two decimals. */
export const foreignMoney = (amount: Amount, currency: Currency): string => foreignPrice(amount, currency, 2);
