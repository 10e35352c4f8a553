import type { Portrait, PortraitPeriod } from '@/api/records/crm/behaviour';
import type { CrmRecord } from './customers';
import { sales } from './sales';
import { daysAgo } from '../dates';
import { at, type Body } from '../record';

/** A line of an order by a customer. */
export interface SoldLine {
  customerId: string;
  customerName: string;
  orderNo: string;
  createDate: number;
  channel: string;
  classId: string;
  className: string;
  brandName: string;
  money: number;
}

/** The sales channels. The last one is unknown to the client. */
const channels = ['DIRECT', 'DEALER', 'STORE', 'PROJECT', 'ONLINE', 'LIVE_STREAM'];

export const toCents = (money: number): number => Math.round(money * 100) / 100;

export const moneyOf = (lines: SoldLine[]): number => toCents(lines.reduce((sum, { money }) => sum + money, 0));

/** All lines that were sold in a period. */
export const soldIn = (asked: Body = {}): SoldLine[] =>
  sales(asked).map(({ customerId, customerName, orderNo, createDate, product: { classId, className, brandName }, money }) => ({
    customerId,
    customerName,
    orderNo,
    createDate,
    classId,
    className,
    brandName,
    money,
    channel: at(channels, Number(customerId)),
  }));

export interface Group {
  lines: SoldLine[];
  first: SoldLine;
  orderTimes: number;
  saleMoney: number;
}

/** Groups the lines by a key, the largest amount first. */
export function grouped(lines: SoldLine[], keyOf: (line: SoldLine) => string): Group[] {
  const groups = new Map<string, SoldLine[]>();
  for (const line of lines) groups.set(keyOf(line), [...(groups.get(keyOf(line)) ?? []), line]);
  return [...groups.values()]
    .map((own) => ({ lines: own, first: own[0]!, saleMoney: moneyOf(own), orderTimes: new Set(own.map(({ orderNo }) => orderNo)).size }))
    .sort((one, other) => other.saleMoney - one.saleMoney);
}

export const byCustomer = (asked?: Body): Group[] => grouped(soldIn(asked), ({ customerId }) => customerId);

// Credit

/** The credit points of a customer. They are never above 0, since late payments reduce them. */
export const creditOf = ({ companyId }: Pick<CrmRecord, 'companyId'>): number => -((Number(companyId) * 7) % 45);

export const creditTypes = (score: number): string[] => (score > -10 ? ['信用良好', '按期付款'] : score > -30 ? ['信用一般'] : []);

// Single customers

const days: Record<PortraitPeriod, number> = { ONR_MONTHS: 30, THREE_MONTHS: 90, SIX_MONTHS: 180 };

const grade = (value: number, most: number): string => (value > most / 2 ? '高' : value > most / 6 ? '中' : '低');

/** The statistics of one customer. Empty if it has bought nothing in the period. */
export function portraitOf(customerId: unknown, period: PortraitPeriod): Portrait {
  const groups = byCustomer({ startTime: daysAgo(days[period]).toISOString() });
  const own = groups.find(({ first }) => first.customerId === String(customerId));
  if (!own) return {};
  const measures: Record<'orderSize' | 'brandValue' | 'comprehensiveValue' | 'rfmValue', (group: Group) => number> = {
    orderSize: ({ saleMoney, orderTimes }) => toCents(saleMoney / orderTimes),
    brandValue: ({ lines }) => new Set(lines.map(({ brandName }) => brandName)).size,
    comprehensiveValue: ({ saleMoney }) => saleMoney,
    rfmValue: ({ orderTimes }) => orderTimes,
  };
  const standing = (measure: (group: Group) => number) => {
    const all = groups.map(measure);
    return { value: measure(own), maxValue: Math.max(...all), minValue: Math.min(...all) };
  };
  const [orderSize, brandValue, comprehensiveValue, rfmValue] = [
    standing(measures.orderSize),
    standing(measures.brandValue),
    standing(measures.comprehensiveValue),
    standing(measures.rfmValue),
  ];
  const credit = creditOf({ companyId: String(customerId) });
  return {
    orderSize,
    brandValue,
    comprehensiveValue,
    rfmValue,
    creditType: { value: credit, maxValue: 0, minValue: credit && -45 },
    priceSensitivity: { value: 1, maxValue: 1, minValue: 1 },
    orderSizeStr: `${grade(orderSize.value, orderSize.maxValue)}下单规模`,
    priceSensitivityStr: undefined,
    brandValueStr: `${brandValue.value}个品牌`,
    rfmValueStr: `${grade(rfmValue.value, rfmValue.maxValue)}频次客户`,
    comprehensiveValueStr: `${grade(comprehensiveValue.value, comprehensiveValue.maxValue)}价值客户`,
    creditTypeStr: creditTypes(credit),
  };
}
