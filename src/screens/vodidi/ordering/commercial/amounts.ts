import type { DailyAmounts } from '@/api/vodidiCommercial';

export interface Amount {
  label: string;
  field: 'orderMoney' | 'orderSendMoney' | 'paymentMoney';
  color: string;
  unit: string;
}

export const numberList: Amount[] = [
  { label: '订单金额', field: 'orderMoney', color: '#1176b4', unit: '元' },
  { label: '出库金额', field: 'orderSendMoney', color: '#007b6f', unit: '元' },
  { label: '收款金额', field: 'paymentMoney', color: '#cb600f', unit: '元' },
];

/** The colour of a day without any amount. */
const breakColor = '#ccc';

const isBreak = (row?: DailyAmounts): boolean => numberList.every(({ field }) => row?.[field] === undefined || row[field] === null);

/** A line for each amount. Days without any amount interrupt all of them. */
export const getSeries = (rows: DailyAmounts[], amounts = numberList, toValue: (money: number) => number = (money) => money) =>
  amounts.map(({ label, field, color }) => ({
    type: 'line',
    name: label,
    symbolSize: 6,
    itemStyle: { color },
    lineStyle: { color },
    data: rows.map((row, index) => {
      const value = isBreak(row) ? '' : toValue(row[field] ?? 0);
      return {
        name: label,
        orderDate: row.orderDate,
        value,
        originalValue: value,
        // No line leads to a day between two breaks.
        symbol: isBreak(rows[index - 1]) && isBreak(rows[index + 1]) ? 'circle' : 'none',
        itemStyle: { color: isBreak(row) ? breakColor : color },
      };
    }),
  }));

export const sumOf = (rows: DailyAmounts[], { field }: Amount): number => rows.reduce((sum, row) => sum + (row[field] ?? 0), 0);

/** The direction of a swipe. Empty if the finger has moved too little. */
export const directionOf = (distance: number): 'right' | 'left' | '' => (Math.abs(distance) <= 5 ? '' : distance > 0 ? 'right' : 'left');
