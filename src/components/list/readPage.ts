import type { PageOf } from '@/api/endpoint';
import { firstFilled } from '@/core/firstFilled';

/** What a list method may answer: a page in either of the server's shapes, a bare list, or nothing. */
export type PageAnswer<Row> = PageOf<Row> | Row[] | undefined | void;

export interface ReadPage<Row> {
  rows: Row[];
  /** Undefined if the answer doesn't say. */
  page?: number;
  pages: number;
  total?: number;
}

const toNumber = (...values: unknown[]): number | undefined => {
  const value = values.find((candidate) => candidate !== undefined && candidate !== null && candidate !== '');
  return value === undefined || Number.isNaN(Number(value)) ? undefined : Number(value);
};

/** An answer that names no page count is the only page. */
export function readPage<Row>(answer: PageAnswer<Row>): ReadPage<Row> {
  if (Array.isArray(answer)) return { rows: answer, pages: 1, total: answer.length };
  const page = answer ?? {};
  return {
    rows: firstFilled(page.itemList, page.records),
    page: toNumber(page.currentPage, page.current),
    pages: toNumber(page.totalPage, page.pages) ?? 1,
    total: toNumber(page.totalNumber, page.totalNum, page.total),
  };
}

/** The same answer with other rows. */
export function mapRows<Row>(answer: PageAnswer<Row>, change: (row: Row) => Row): PageAnswer<Row> {
  if (!answer || Array.isArray(answer)) return answer?.map(change);
  return { ...answer, itemList: readPage(answer).rows.map(change) };
}

/** The number of all records. If the answer doesn't give it, the number of its rows. */
export function countOf(answer: PageAnswer<unknown>): number {
  const { total, rows } = readPage(answer);
  return total ?? rows.length;
}

/** The row, if there is only one to choose. */
export function onlyRow<Row>(answer: PageAnswer<Row>): Row | undefined {
  const { rows } = readPage(answer);
  return rows.length === 1 ? rows[0] : undefined;
}
