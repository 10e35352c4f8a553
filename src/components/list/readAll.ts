import { type PageAnswer, readPage } from './readPage';

/** All records of a look-up that answers in pages. */
export async function readAll<Row>(load: (page: number) => Promise<PageAnswer<Row>>): Promise<Row[]> {
  const all: Row[] = [];
  for (let page = 1, pages = 1; page <= pages; page += 1) {
    const answer = readPage(await load(page));
    all.push(...answer.rows);
    pages = answer.pages;
  }
  return all;
}
