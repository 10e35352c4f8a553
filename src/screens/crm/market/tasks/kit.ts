import type { Call } from '@/api/endpoint';
import type { CrmTask } from '@/api/records/crm/tasks';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';
import { type Kind, noDetail, type Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import type { TaskKind } from './taskKinds';
import { TaskName } from './TaskName';

/** The task whose screen this is. */
export const taskOf = ({ routeParams }: Pick<Page, 'routeParams'>): CrmTask => routeParams as CrmTask;

export const taskIdOf = (page: Pick<Page, 'routeParams'>, { idName }: TaskKind): string | undefined => taskOf(page)[idName];

/** From one day to another. One of them may be open. */
export const daysText = (start: DateValue, end: DateValue): string => {
  const days = [start, end].map((date) => unit.formatDate(date, 'YYYY.MM.DD'));
  return days.some(Boolean) ? days.join('~') : '';
};

/** Something recorded in a task opens a screen of its own, which must know the task. */
export type RecordParams = RouteParams & { routeData?: RouteParams };

/** The task to which that record belongs. */
export const routeOf = ({ routeData = {} }: RecordParams): Pick<Page, 'routeParams'> => ({ routeParams: routeData });

/** The one record that fills a tab. */
export const alone = <Answer extends object>({ method, body }: Call<Answer | undefined>): Call<Answer[]> => ({
  method: async ({ rel }: { rel?: string } = {}) => {
    const answer = await method({ ...body, ...(rel && { rel }) });
    return answer ? [answer] : [];
  },
  body: {},
});

/** Where the records of a kind of task are shown, and its list. */
interface RecordRoutes {
  record: string;
  list: string;
}

/**
 * What a task is, or what was done in it: its screen has a menu of the two. The tabs count from 0. What has details opens under
 * the route of its kind of task, and asks for its record anew.
 */
export const subjectOf = (title: '活动信息' | '活动任务', tabs: Tab<any>[], { record = '', list }: Partial<RecordRoutes> = {}): Kind => ({
  title,
  detailTitle: '详情',
  subject: { value: title },
  tabs: tabs.map((tab, place) => ({
    ...tab,
    value: String(place),
    Head: TaskName,
    ...(tab.detail !== noDetail && {
      opens: (doc: object, { routeParams: routeData }: Page) => [record, { ...doc, tabValue: String(place), routeData, path: list }],
    }),
  })),
});
