import dayjs from 'dayjs';
import type React from 'react';
import { call, type Paged, pagedAs, type PageQuery } from '@/api/endpoint';
import { momQuality } from '@/api/momQuality';
import type { LineOee, LineProgress, LineQuality, LineQuery } from '@/api/records/mom/monitors';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentTreeField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { DocumentList } from '@/documents/DocumentList';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { timeSearch } from '../../kit/search';
import { OeeCard, ProgressCard, QualityCard, TasksCard } from './cards';
import { taskRows, type TaskRow } from './taskKinds';

/** The period of a search in the history. */
interface Period {
  startTime?: string;
  endTime?: string;
}

type Asked = PageQuery<'pageIndex' | 'pageSize'> & PageQuery<'currentPage'> & Period & { departmentId?: string };

interface Monitor<Row> {
  title: string;
  /** The noun after the total, with its measure word. */
  noun: string;
  pageSize: number;
  current: ((asked: Asked) => Promise<PageAnswer<Row>>) & Paged;
  history: ((asked: Asked) => Promise<PageAnswer<Row>>) & Paged;
  /** Whether a row gets a card. */
  shows?: (row: Row) => boolean;
  /** Whether the history shows its period beside the total. */
  hasPeriod?: boolean;
  Card: (props: { doc: Row }) => React.ReactNode;
}

const departments = call(vodidiHuman.selectDepartmentListByType, { sysId: 1, departmentPropertyEnum: 'product' });

function department(): FormField {
  const field = departmentTreeField('部门名称', 'departmentId', departments);
  return { ...field, attr: { ...field.attr, placeholder: '请选择部门' } };
}

/** The period of the first row: ",2024.05.01~2024.05.31". Empty if the row has none. */
const periodOf = ([first]: Period[]): string =>
  first?.startTime && first.endTime
    ? `,${[first.startTime, first.endTime].map((date) => unit.formatDate(date, 'YYYY.MM.DD')).join('~')}`
    : '';

/** The figures of the production lines: the current ones, and their history. */
function monitorKind<Row extends object>(monitor: Monitor<Row>): Kind {
  const { title, noun, pageSize, shows = () => true, hasPeriod, Card } = monitor;
  const figures = (name: string, value: string, read: Monitor<Row>['current'], isPast: boolean) =>
    tab<Row>({
      title: name,
      value,
      Card,
      detail: noDetail,
      list: { method: read, body: {} },
      complete: async (rows) => rows.filter(shows),
      search: () => (isPast ? [department(), timeSearch] : [department()]),
      total: (count, _figure, _isSearched, _page, rows) => `当前共有${count}${noun}${isPast && hasPeriod ? periodOf(rows) : ''}`,
    });
  return {
    title,
    tabCount: 4,
    searchesTabsApart: true,
    paging: { pageSize },
    tabs: [figures('当前数据', 'CURRENT_DATA', monitor.current, false), figures('历史记录', 'HISTORY_RECORD', monitor.history, true)],
  };
}

/** Reads the figures again each time that the user comes back to a tab, as they change all the time. */
class MonitorPage extends DocumentList {
  override componentDidUpdate({ isActive }: { isActive?: boolean }): void {
    if (this.props.isActive && !isActive) this.onRefresh();
  }
}

const inList = ({ departmentId, ...asked }: Asked) => ({ ...asked, departmentIdList: departmentId ? [departmentId] : [] });
const inText = ({ departmentId, ...asked }: Asked) => ({ ...asked, ...(departmentId && { departmentIds: departmentId }) });

/** The server's search needs a line name, which this screen leaves empty. */
const ofLines = (asked: Asked): LineQuery => ({ prodLineName: '', ...inText(asked) });

/** If no period was chosen, the last seven days. */
function lastDays({ startTime, endTime, ...asked }: LineQuery): LineQuery {
  if (startTime && endTime) return { ...asked, startTime, endTime };
  const day = (before: number): string => dayjs().subtract(before, 'day').format('YYYY-MM-DD');
  return { ...asked, startTime: `${day(6)} 00:00:00`, endTime: `${day(0)} 23:59:59` };
}

export const lineMonitor = monitorKind<LineProgress>({
  title: '生产线监控',
  noun: '条生产线',
  pageSize: 5,
  hasPeriod: true,
  Card: ProgressCard,
  current: pagedAs(momQuality.ProductionLineMonitoring, (asked: Asked) => momQuality.ProductionLineMonitoring(ofLines(asked))),
  history: pagedAs(momQuality.productionLineMonitoringHistory, (asked: Asked) =>
    momQuality.productionLineMonitoringHistory(lastDays(ofLines(asked))),
  ),
  shows: ({ productItems }) => Boolean(productItems?.length),
});

export const oeeMonitor = monitorKind<LineOee>({
  title: '生产线OEE',
  noun: '条生产线',
  pageSize: 5,
  Card: OeeCard,
  current: pagedAs(momQuality.lineMasterOee, (asked: Asked) => momQuality.lineMasterOee(ofLines(asked))),
  history: pagedAs(momQuality.lineMasterOeeHistory, (asked: Asked) => momQuality.lineMasterOeeHistory(ofLines(asked))),
});

export const qualityMonitor = monitorKind<LineQuality>({
  title: '本日质量监控',
  noun: '条生产线',
  pageSize: 10,
  Card: QualityCard,
  current: pagedAs(momQuality.todayQualityMonitoringByLine, (asked: Asked) =>
    momQuality.todayQualityMonitoringByLine({ className: '', ...inList(asked) }),
  ),
  history: pagedAs(momQuality.todayQualityMonitoringByLineHistory, (asked: Asked) =>
    momQuality.todayQualityMonitoringByLineHistory({ className: '', ...inList(asked) }),
  ),
});

/** The server sends all lines at once; each has several kinds of tasks. */
export const taskMonitor = monitorKind<TaskRow>({
  title: '定时任务监控',
  noun: '条定时任务',
  pageSize: 5,
  hasPeriod: true,
  Card: TasksCard,
  current: pagedAs(momQuality.searchScheduledTaskMonitoring, async (asked: Asked) =>
    taskRows(readPage(await momQuality.searchScheduledTaskMonitoring(ofLines(asked))).rows),
  ),
  history: pagedAs(momQuality.scheduledTaskMonitoringHistory, async (asked: Asked) =>
    taskRows(readPage(await momQuality.scheduledTaskMonitoringHistory(ofLines(asked))).rows),
  ),
});

export const MomOverviewProductionMonitor = listOf(lineMonitor, MonitorPage);
export const MomOverviewProductLineOee = listOf(oeeMonitor, MonitorPage);
export const MomOverviewQualityMonitor = listOf(qualityMonitor, MonitorPage);
export const MomOverviewScheduledTask = listOf(taskMonitor, MonitorPage);
