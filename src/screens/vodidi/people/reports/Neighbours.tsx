import React from 'react';
import type { Id, Params } from '@/api/endpoint';
import type { Report } from '@/api/records/people/reports';
import { HeaderIcon } from '@/components/base/Header';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import type { RouteParams } from '@/components/page/pageProps';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import type { ReportType } from './reportTypes';

/** The parameters of a report that was opened from a list. */
export interface ReportRoute extends RouteParams {
  /** The ids of all reports that the list has loaded. */
  idList?: Id[];
  searchData?: Params;
}

/** The next reports of the list. It is read again from its start, since each review shortens it. Known reports are left out. */
export async function furtherIds<Doc extends Report>(type: ReportType<Doc>, page: Page, known: Id[]): Promise<Id[]> {
  const { tabValue: reviewStatus, searchData } = page.routeParams as ReportRoute;
  for (let current = 1; ; current++) {
    // oxlint-disable-next-line no-await-in-loop -- a page is needed only if the one before it has nothing new.
    const answer = await page.read({ method: type.received, body: { current, size: 20, reviewStatus, ...searchData } });
    const { rows, pages } = readPage(answer);
    const further = rows.map((report) => report[type.id] as Id).filter((id) => !known.some((other) => isSame(other, id)));
    if (further.length || current >= pages) return further;
  }
}

interface Props<Doc> {
  type: ReportType<Doc & Report>;
  doc: Doc;
  page: Page;
}

/** Buttons that open the report before this one and the one after it, in the order of the list. */
export function Neighbours<Doc extends Report>({ type, doc, page }: Props<Doc>): React.ReactNode {
  const { idList, tabValue, subject, path, searchData, authorityId, pointList } = page.routeParams as ReportRoute;
  if (!idList) return null;
  const open = (ids: Id[], step: number): void => {
    const id = ids[ids.findIndex((each) => isSame(each, doc[type.id])) + step];
    const route: ReportRoute = { idList: ids, tabValue, subject, path, searchData, authorityId, pointList };
    if (id === undefined) unit.Toast.show(step > 0 ? '已经是最后一篇' : '已经是第一篇');
    else page.openRoute('VodidiDailyLogReviewDetail', { ...route, [type.id]: id });
  };
  const openNext = async (): Promise<void> => {
    let ids = idList;
    const isLast = isSame(ids.at(-1), doc[type.id]);
    if (isLast && !(await waitFor('数据加载中...', async () => void (ids = [...ids, ...(await furtherIds(type, page, ids))])))) return;
    open(ids, 1);
  };
  return (
    <>
      <HeaderIcon name="up" label="上一篇" onPress={() => open(idList, -1)} />
      <HeaderIcon name="down" label="下一篇" onPress={() => void openNext()} />
    </>
  );
}
