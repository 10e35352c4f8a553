import type { Balances, MonthIndicators, YearFigures } from '@/api/records/finance/figures';
import { type Amount, knownCurrency } from '@/core/unit/money';

/** The colours of the lines for income and expense. */
export const lineColours = { income: '#00bdab', expense: '#ff0000' };

export const indicators: { title: string; field: keyof MonthIndicators }[] = [
  { title: '营业收入', field: 'operatingIncome' },
  { title: '营业成本', field: 'operatingCost' },
  { title: '期间费用', field: 'periodExpense' },
  { title: '净利润', field: 'netProfit' },
];

export const balances: { icon: string; colour: string; title: string; field: keyof Balances }[] = [
  { icon: 'finance-cash', colour: '#00756a', title: '现金', field: 'cashMoney' },
  { icon: 'finance-bank', colour: '#1176b4', title: '银行存款', field: 'depositInBankMoney' },
  { icon: 'finance-receivable', colour: '#b3440b', title: '应收账款', field: 'accountsReceivableMoney' },
  { icon: 'finance-other', colour: '#6a4fd0', title: '其他应收账款', field: 'otherReceivablesMoney' },
  { icon: 'finance-payable', colour: '#c62f36', title: '应付账款', field: 'accountsPayableMoney' },
  { icon: 'finance-payables', colour: '#8a5a00', title: '其他应付账款', field: 'otherPayablesMoney' },
];

/** An amount, or "-" if it is unknown. */
export const figureText = (value: Amount): string => knownCurrency(value, { prefix: '', fixed: 2 }) ?? '-';

/** Income and expense from January to the last reported month. A month without a report in between counts as 0. */
export function monthSeries({ recPayMonthInfoDTOList }: YearFigures): { dataIn: number[]; dataOut: number[] } {
  const months = recPayMonthInfoDTOList ?? [];
  const last = Math.max(0, ...months.map(({ moon }) => Number(moon)));
  const reported = Array.from({ length: last }, (_, index) => months.find(({ moon }) => Number(moon) === index + 1));
  return { dataIn: reported.map((month) => Number(month?.receive ?? 0)), dataOut: reported.map((month) => Number(month?.pay ?? 0)) };
}
