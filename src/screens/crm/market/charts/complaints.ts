import { dateText } from '@/core/unit/dates';
import dayjs from 'dayjs';
import { call } from '@/api/endpoint';
import type { ComplaintShare, KeyFigures, MonthRange } from '@/api/records/crm/statistics';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { Choice } from '@/components/picker/choice';
import type { Amount } from '@/core/unit/money';
import { unit } from '@/core/unit';
import { monthRange } from '../../customers/kit/monthRange';
import { RingChart, ringColours } from '../../customers/kit/RingChart';
import { chart, type Drawing, type Read } from './chart';
import { givenCells } from './figures';

type Query = MonthRange & { type?: string };

interface View {
  label: string;
  value: string;
  read: (asked: Query, read: Read) => Promise<Drawing>;
}

const names: Record<keyof KeyFigures, string> = {
  maxValue: '月最高投诉次数',
  minValue: '月最低投诉次数',
  averageValue: '月平均投诉次数',
  sumValue: '总投诉次数',
};

const bars = (rows: { name?: string; value?: Amount }[] = [], figures: KeyFigures = {}): Drawing => ({
  bars: rows.map(({ name, value }) => ({ name: name ?? '', value: value || 0 })),
  axes: { interval: 1, yName: '单位（次）', isCount: true },
  cells: givenCells(names, figures),
});

const ring = (rows: ComplaintShare[] = []): Drawing => ({
  slices: rows.map(({ className, complaintItem, complaintRate }) => ({ name: className ?? complaintItem ?? '', value: complaintRate })),
  cells: rows.map(({ className, complaintItem, complaintRate }) => ({
    name: className ?? complaintItem ?? '',
    value: unit.percent(complaintRate) || '--',
  })),
});

const views: View[] = [
  {
    label: '客户投诉',
    value: '0',
    read: async (asked, read) => {
      const answer = await read(call(vodidiOrder.queryComplaintInformationByMonth, asked));
      return bars(
        answer?.returnCrmDTOList?.map(({ monthStr, returnTimes }) => ({ name: monthStr, value: returnTimes })),
        answer,
      );
    },
  },
  {
    label: '客户抱怨',
    value: '1',
    read: async (asked, read) => {
      const answer = await read(call(vodidiOrder.overviewComplainByMonth, asked));
      return bars(
        answer?.overviewCrmDTOList?.map(({ time, frequency }) => ({ name: dateText(time), value: frequency })),
        answer,
      );
    },
  },
  { label: '分品类', value: '2', read: async (asked, read) => ring(await read(call(vodidiOrder.queryComplaintClassChart, asked))) },
  { label: '投诉项目', value: '3', read: async (asked, read) => ring(await read(call(vodidiOrder.queryComplaintItemChart, asked))) },
];

/** The months since the same month of the last year, as the server takes them and as users read them. */
export function pastYear(now?: Date): { months: Required<MonthRange>; text: string } {
  const end = dayjs(now);
  const start = end.subtract(1, 'year');
  return { months: monthRange(start, end), text: `${start.format('YYYY.M')}~${end.format('YYYY.M')}` };
}

/** What customers have complained about in the last year. */
export const complaintChart = chart<{ view: View; isSearched: boolean }, { type?: Choice }>({
  title: '图表分析',
  caption: '环形图',
  isBoxed: true,
  Ring: RingChart,
  colours: ringColours,
  first: () => ({ view: views[0]!, isSearched: false }),
  search: () => [
    {
      type: 'picker',
      title: '类别',
      name: 'type',
      required: true,
      attr: { items: views.map(({ label, value }) => ({ label, value })), showAll: false },
    },
  ],
  searched: ({ type }, before) => {
    const view = views.find(({ value }) => value === type?.value);
    return view ? { view, isSearched: true } : before;
  },
  strip: ({ view }) => [
    ['时间', pastYear().text],
    ['类型', view.label],
  ],
  read: ({ view, isSearched }, read) => view.read({ ...pastYear().months, ...(isSearched && { type: view.value }) }, read),
});
