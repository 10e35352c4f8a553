import type { Params } from '@/api/endpoint';
import { type PageAnswer, readPage } from '../list/readPage';
import type { Choice, ChoiceLoader, FormField } from './formField';

/** Where a row has a text or an id: the field's name, or what makes it. */
type Source = string | ((row: any) => unknown);

const read = (row: Choice, source: Source): any => (typeof source === 'string' ? row[source] : source(row));

/** The rows of a look-up as a picker's choices. `more` is added to every request. */
export const choices =
  (load: (params: Params) => Promise<unknown>, label: Source, value: Source, more: () => Params = () => ({})): ChoiceLoader =>
  async (params) => {
    const { rows, page, pages, total } = readPage((await load({ ...params, ...more() })) as PageAnswer<Choice>);
    return {
      itemList: rows.map((row) => ({ ...row, label: read(row, label), value: read(row, value) })),
      currentPage: page,
      totalPage: pages,
      totalNum: total,
    };
  };

const firstPage = { current: 1, size: 20 };

/** A row in which one of many records is chosen. */
export const select = (title: string, name: string, searchName: string, list: ChoiceLoader): FormField => ({
  type: 'select',
  title,
  name,
  attr: { placeholder: `请选择${title}`, searchName, currentPageName: 'current', params: firstPage, showSearchBar: true, list },
});

/** Those whose label holds the text: the search of a picker whose server does not search. */
export function matching<Entry extends Choice>(entries: Entry[], text: unknown): Entry[] {
  const typed = String(text ?? '').toLowerCase();
  return entries.filter(({ label = '' }) => label.toLowerCase().includes(typed));
}
