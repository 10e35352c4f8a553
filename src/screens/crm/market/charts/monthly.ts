import { dateText } from '@/core/unit/dates';
import dayjs from 'dayjs';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { MonthRange } from '@/api/records/crm/statistics';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { type Amount, math } from '@/core/unit/money';
import { unit } from '@/core/unit';
import { type Chart, chart, type Read } from './chart';
import { CrmRepairPieChart } from './CrmRepairPieChart';
import type { BarAxes } from './CrmStatisticsBarChart';
import { type Cell, countCells, exactly, keyCells, monthLabel, shareCells, type Slice } from './figures';

interface Asked {
  kind: '柱状图' | '环状图';
  /** The text of the period, unless it is the past year. */
  window?: string;
  months: MonthRange;
}

interface Values {
  date?: DateRange;
  type?: Choice;
}

const search: FormField<Values>[] = [
  { ...periodField, attr: { placeholder: '请选择' } },
  {
    type: 'picker',
    title: '类别',
    name: 'type',
    required: true,
    attr: {
      items: [
        { label: '柱状图', value: 'BarChart' },
        { label: '环状图', value: 'PieChart' },
      ],
      showAll: false,
    },
  },
];

const monthOf = (day?: string | Date): string => dayjs(day).format('YYYY-MM');

/** The months since the same month of the last year. */
const pastYear = (): string => `${monthOf(dayjs().subtract(1, 'year').toDate())}~${monthOf()}`;

/** The conditions of a search. They cover whole months, whichever days were chosen. */
export function searched({ date: { startTime, endTime } = {}, type }: Values): Asked {
  return {
    kind: type?.value === 'PieChart' ? '环状图' : '柱状图',
    window: startTime && [startTime, endTime].filter(Boolean).map(monthOf).join('~'),
    months: {
      ...(startTime && { startMonth: `${monthOf(startTime)}-01` }),
      ...(endTime && { endMonth: dayjs(endTime).endOf('month').format('YYYY-MM-DD') }),
    },
  };
}

interface Monthly {
  title?: string;
  /** The values of each month. */
  months: (range: MonthRange, read: Read) => Promise<{ day?: string; value?: Amount }[] | undefined>;
  axes: BarAxes;
  /** The names of the highest and the lowest value, the average and the sum. */
  cells: readonly [string, string, string, string];
  /** The name of a month. `isEnd`: it is the first or the last one. */
  labelOf?: (day: string | undefined, isEnd: boolean) => string;
  partOf?: (value: Amount) => number;
  /** The values of the same period, by category. */
  categories: (range: MonthRange, read: Read) => Promise<Slice[] | undefined>;
  ringCells?: (slices: Slice[]) => Cell[];
  Ring?: Chart['Ring'];
}

const bySize = (one: Slice, other: Slice): number => exactly(other.value) - exactly(one.value);

/** A chart of values by month or by category. */
const monthly = ({
  title = '图表分析',
  months,
  axes,
  cells,
  // After a year, the last month has the name of the first one.
  labelOf = (day, isEnd) => (isEnd ? unit.formatDate(day, 'YY年M月') : monthLabel(day)),
  partOf,
  categories,
  ringCells = shareCells,
  Ring,
}: Monthly): Chart =>
  chart<Asked, Values>({
    title,
    Ring,
    searched,
    search: () => search,
    first: () => searched({}),
    strip: ({ window, kind }) => [
      ['时间', window ?? pastYear()],
      ['类别', kind],
    ],
    read: async ({ kind, months: range }, read) => {
      if (kind === '环状图') {
        const slices = ((await categories(range, read)) ?? []).sort(bySize);
        return { slices, cells: ringCells(slices) };
      }
      const rows = (await months(range, read)) ?? [];
      return {
        bars: rows.map(({ day, value }, index) => ({
          name: labelOf(day, [0, rows.length - 1].includes(index)),
          value: Number(value) ? value : '',
        })),
        axes,
        cells: keyCells(
          cells,
          rows.map(({ value }) => value),
          partOf,
        ),
      };
    },
  });

const cellsOf = (figure: string): Monthly['cells'] => [`月最高${figure}`, `月最低${figure}`, `月平均${figure}`, `月总${figure}`];

export const repairChart = monthly({
  months: async (range, read) =>
    (await read(call(vodidiOrder.getRepairListForChart, range)))?.map(({ monthStr, repairTimes }) => ({
      day: monthStr,
      value: repairTimes,
    })),
  axes: { xName: '月份', interval: 2, yName: '单位（次）', yMax: 20 },
  cells: cellsOf('返修次数'),
  categories: async (range, read) =>
    (await read(call(vodidiOrder.getRepairClassNameForPieChart, { repairEnum: 'CATEGORY', ...range })))?.map(
      ({ className, complaintItem, repairTimes }) => ({ name: className ?? complaintItem ?? '', value: repairTimes }),
    ),
  ringCells: countCells,
});

const returned = async (range: MonthRange, read: Read) =>
  (await read(call(vodidiOrder.getReturnListForChart, range)))?.map(({ monthStr, sumPrice }) => ({ day: monthStr, value: sumPrice }));

const returnedCategories: Monthly['categories'] = async (range, read) =>
  (await read(call(vodidiOrder.getReturnClassNameForPieChart, range)))?.map(({ className, complaintItem, actualAllQuantity }) => ({
    name: className ?? complaintItem ?? '',
    value: actualAllQuantity,
  }));

/** Returns: the bars show amounts of money, and the ring shows quantities. */
export const returnChart = monthly({
  months: returned,
  axes: { xName: '月份', interval: 1, yName: '单位（元）', hasTooltip: true },
  cells: cellsOf('退换金额'),
  categories: returnedCategories,
});

export const serviceChart = monthly({
  months: async (range, read) =>
    (await read(call(crmCustomerVisit.getOtherServiceAppForChart, range)))?.map(({ monthStr, serviceTimes }) => ({
      day: monthStr,
      value: serviceTimes,
    })),
  axes: { interval: 1, yName: '单位（次）', isCount: true },
  cells: cellsOf('服务次数'),
  categories: async (range, read) =>
    (await read(call(crmCustomerVisit.getOtherServiceAppForPieChart, range)))?.map(({ serviceType, complaintItem, serviceTimes }) => ({
      name: serviceType ?? complaintItem ?? '',
      value: serviceTimes,
    })),
});

// Trends, in units of ten thousand yuan

const LargeRing: Monthly['Ring'] = (props) => CrmRepairPieChart({ ...props, labelSize: 40 });

const trend = {
  axes: { yName: '金额（万元）', hasSolidLines: true },
  partOf: exactly,
  Ring: LargeRing,
  // After a year, the last month has the name of the first one.
  labelOf: (day, isEnd) => unit.formatDate(day, isEnd ? 'YY年M月' : 'M月'),
} satisfies Partial<Monthly>;

/** The period of sales, which the server takes in days. Without a search, it covers the months that the chart names. */
function daysOf({ startMonth, endMonth }: MonthRange) {
  const now = dayjs();
  return {
    startTime: `${startMonth ?? `${monthOf(now.subtract(1, 'year').toDate())}-01`} 00:00:00`,
    endTime: `${endMonth ?? now.endOf('month').format('YYYY-MM-DD')} 23:59:59`,
  };
}

export const turnoverTrend = monthly({
  ...trend,
  title: '成交额走势',
  months: async (range, read) =>
    (await read(call(crmCustomerVisit.getCompanyClassSalesByCondition, daysOf(range))))?.objectList?.map(
      ({ monthTime, monthRealitySales }) => ({ day: dateText(monthTime), value: monthRealitySales }),
    ),
  cells: cellsOf('成交额'),
  categories: async (range, read) =>
    (await read(call(crmCustomerVisit.getCustomerClassSalesByCustomer, daysOf(range))))?.objectList?.map(
      ({ className, classRealitySales }) => ({ name: className ?? '', value: classRealitySales }),
    ),
});

export const returnTrend = monthly({
  ...trend,
  title: '退货走势',
  months: async (range, read) =>
    (await returned(range, read))?.map(({ day, value }) => ({ day, value: unit.currency(math.divide(value, 10_000), { prefix: '' }) })),
  cells: cellsOf('退货额'),
  categories: returnedCategories,
});
