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

/** A period in days. Either end may be missing. */
export const daysText = (start: DateValue, end: DateValue): string => {
  const days = [start, end].map((date) => unit.formatDate(date, 'YYYY.MM.DD'));
  return days.some(Boolean) ? days.join('~') : '';
};

/** The parameters of a record's own screen. They include those of the task, as the record needs them. */
export type RecordParams = RouteParams & { routeData?: RouteParams };

/** The parameters of the task to which a record belongs. */
export const routeOf = ({ routeData = {} }: RecordParams): Pick<Page, 'routeParams'> => ({ routeParams: routeData });

/** A list with a single record, which fills the tab. */
export const alone = <Answer extends object>({ method, body }: Call<Answer | undefined>): Call<Answer[]> => ({
  method: async ({ rel }: { rel?: string } = {}) => {
    const answer = await method({ ...body, ...(rel && { rel }) });
    return answer ? [answer] : [];
  },
  body: {},
});

/** The routes for the records of a kind of tasks, and for the list of the tasks. */
interface RecordRoutes {
  record: string;
  list: string;
}

/**
 * Information about a task, or its records: a menu on the screen switches between the two. The tabs are numbered from 0. Records with
 * details open under the route for their kind of tasks, and are read again there.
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
