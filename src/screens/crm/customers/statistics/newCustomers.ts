import dayjs from 'dayjs';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { PageOf } from '@/api/endpoint';
import type { TrackingDue } from '@/api/records/crm/leads';
import { readAll } from '@/components/list/readAll';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { type DateValue, startOfWeek, toDate } from '@/core/unit/dates';
import type { Figure } from './StatisticsPanel';

interface Newcomer {
  createDate?: DateValue;
}

/** The periods in which a customer is new, with their starts. */
function periodsAt(now: number): [caption: string, start: number][] {
  const today = dayjs(now).startOf('day');
  return [
    ['今日', today.valueOf()],
    ['本周', startOfWeek(today).valueOf()],
    ['本月', today.startOf('month').valueOf()],
    ['本年', today.startOf('year').valueOf()],
  ];
}

/** How many customers or leads came today, this week, this month and this year. Unknown before the first answer. */
export const newcomers = (rows: Newcomer[] | undefined, now = Date.now()): Figure[] =>
  periodsAt(now).map(([caption, start]) => [caption, rows?.filter(({ createDate }) => toDate(createDate).getTime() >= start).length]);

/** The first day of all periods. At the start of a year, the week may have begun in the last year. */
const sinceWhen = (): string => dayjs(Math.min(...periodsAt(Date.now()).map(([, start]) => start))).format('YYYY-MM-DD HH:mm:ss');

type Read = (staffId: string, permission: PermissionRecord) => Promise<Newcomer[]>;

const asked = (saleSupervisorId: string, current: number) => ({
  saleSupervisorId,
  startTime: sinceWhen(),
  endTime: dayjs().format('YYYY-MM-DD 23:59:59'),
  current,
  size: 100,
});

const all = (load: (page: number) => Promise<PageOf<Newcomer>>): Promise<Newcomer[]> => readAll(load);

const dues: TrackingDue[] = ['TODAY_TRACK', 'TO_BE_TRACKED', 'WAIT_TRACKED'];

/** All customers of a person. Each of them is in one of the three lists of 客户跟踪. */
export const readCustomers: Read = async (staffId, permission) => {
  const lists = dues.map((customerTrackType) =>
    all((page) => crmCustomerVisit.getCustomerNotTrackPageList(withRel({ ...asked(staffId, page), customerTrackType }, permission))),
  );
  return (await Promise.all(lists)).flat();
};

export const readLeads: Read = (staffId, permission) =>
  all((page) => crmCustomerVisit.getClueTrackMonitorPageList(withRel(asked(staffId, page), permission)));
