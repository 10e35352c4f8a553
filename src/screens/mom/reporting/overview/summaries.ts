import { momQuality } from '@/api/momQuality';
import { readPage } from '@/components/list/readPage';
import { color } from '@/components/theme';
import { percentOf } from '../monitors/percent';
import { taskRows } from '../monitors/taskKinds';

/** A bar that shows how much is done, in percent. */
export interface Bar {
  name: string;
  percent: number;
  /** The text that is shown instead of `percent`. */
  info?: string;
  /** The figures that the percentage is calculated from. */
  note?: string;
  tint?: string;
}

export interface Summary {
  title: string;
  /** The screen with all bars. */
  route: string;
  read: () => Promise<Bar[]>;
}

const firstLines = { pageIndex: 1, pageSize: 3, prodLineName: '' };

interface Line {
  prodLineName?: string;
  groupName?: string;
}

const nameOf = ({ prodLineName, groupName }: Line): string => [prodLineName, groupName].filter(Boolean).join(' ');

/** The tasks of all lines, summed up by kind. */
async function tasksByKind(): Promise<Bar[]> {
  const rows = taskRows(readPage(await momQuality.searchScheduledTaskMonitoring({ currentPage: 1, pageSize: 5, prodLineName: '' })).rows);
  return [...new Set(rows.map(({ name }) => name))].map((name) => {
    const own = rows.filter((row) => row.name === name);
    const sum = (read: (row: (typeof own)[number]) => number): number => own.reduce((total, row) => total + read(row), 0);
    const [done, total] = [sum(({ alreadyNum }) => alreadyNum), sum(({ totalNum }) => totalNum)];
    return { name, percent: percentOf(done / total), note: `${done}/${total}`, tint: own[0]?.tint };
  });
}

/** The short versions of the monitors. */
export const summaries: Summary[] = [
  {
    title: '生产线监控',
    route: 'MomOverviewProductionMonitor',
    read: async () =>
      readPage(await momQuality.ProductionLineMonitoring(firstLines)).rows.map((line) => ({
        name: nameOf(line),
        percent: percentOf(line.productionSchedule),
        note: [...new Set(line.productItems?.map(({ productName }) => productName))].join('、'),
      })),
  },
  {
    title: '生产线OEE',
    route: 'MomOverviewProductLineOee',
    read: async () =>
      readPage(await momQuality.lineMasterOee(firstLines)).rows.map((line) => ({
        name: nameOf(line),
        percent: percentOf(line.oee),
        info: `${percentOf(line.oee)}%`,
        note: `A ${percentOf(line.timeRate)}%　P ${percentOf(line.performanceRate)}%　Q ${percentOf(line.qualifiedRate)}%`,
      })),
  },
  {
    title: '本日质量监控',
    route: 'MomOverviewQualityMonitor',
    read: async () =>
      readPage(await momQuality.todayQualityMonitoringByLine({ pageIndex: 1, pageSize: 3, className: '' })).rows.map((line) => ({
        name: nameOf(line),
        percent: percentOf(line.qualifiedRate),
        tint: color.menuBg2,
        note: `合格${line.qualifiedQuantity ?? 0}　不合格${line.unqualifiedQuantity ?? 0}`,
      })),
  },
  { title: '定时任务监控', route: 'MomOverviewScheduledTask', read: tasksByKind },
];
