import { type Endpoint, type PageOf, pagedAs, type Params, usualPages } from '@/api/endpoint';
import { type PageAnswer, readPage } from '../list/readPage';
import { type PermissionRecord, withRel } from '../page/permissions';
import { type ChoiceLoader, matching } from '../picker/choice';
import type { FieldSettings, FormField } from './formField';

/** The record that a look-up answers with, one by one or in pages. */
type RowOf<Answer> = unknown extends Answer ? any : NonNullable<RowIn<NonNullable<Answer>>>;
type RowIn<Rows> = Rows extends readonly (infer Row)[] ? Row : Rows extends PageOf<infer Row> ? Row : never;

/** How a text or an id is read from a record: the name of its field, or a function. */
type Source<Row, Value> = (keyof Row & string) | ((row: Row) => Value);

const read = <Row, Value>(row: Row, source: Source<Row, Value>): Value =>
  typeof source === 'function' ? source(row) : (row[source] as unknown as Value);

/** The parameters of a look-up, without those that its row adds: page, typed text, permission. */
type Asked<Body> = Partial<Body> & { rel?: string };

/** The records of a look-up as a picker's choices. `more` is added to every request. */
export const choices = <Body extends object, Answer>(
  load: Endpoint<Body, Answer>,
  label: Source<RowOf<Answer>, string | undefined>,
  value: Source<RowOf<Answer>, unknown>,
  more: Asked<NoInfer<Body>> | (() => Asked<NoInfer<Body>>) = {},
): ChoiceLoader =>
  pagedAs({ pageNames: load.pageNames, asked: more }, async (params: Params) => {
    const answer = (await load({ ...params, ...(typeof more === 'function' ? more() : more) } as unknown as Body)) as PageAnswer<
      RowOf<Answer>
    >;
    const { rows, page, pages, total } = readPage(answer);
    return {
      // Some answers contain empty records.
      itemList: rows
        .filter((row) => row != null && row !== '')
        .map((row) => ({ ...(typeof row === 'object' && row), label: read(row, label) ?? '', value: read(row, value) })),
      currentPage: page,
      totalPage: pages,
      totalNum: total,
    };
  });

/** The choices of a look-up that sends all its records at once, and is asked for no page. Without its search, they are searched here. */
export const unpaged = (load: ChoiceLoader, searchedHere = ''): ChoiceLoader =>
  pagedAs({ asked: load.asked }, async ({ current: _page, size: _size, [searchedHere]: typed, ...asked }: Params) =>
    matching(readPage(await load(asked)).rows, typed),
  );

/** The first choices of a row, for example for a form that fills in the only one. */
export async function offeredFirst(list: ChoiceLoader, permission: PermissionRecord, asked: Params = {}, count = 20): Promise<any[]> {
  const [page, size] = list.pageNames ?? usualPages;
  return readPage(await list(withRel({ [page]: 1, [size]: count, ...asked }, permission))).rows;
}

export type Named<Name> = FormField & { name: Name };

/** A row in which one of many records is chosen. */
export const select = <Name extends string>(
  title: string,
  name: Name,
  searchName: string,
  list: ChoiceLoader,
  more: FieldSettings = {},
): Named<Name> => ({
  type: 'select',
  title,
  name,
  attr: { placeholder: `请选择${title}`, searchName, showSearchBar: true, list, ...more },
});

/** Like `select`, but only with the given settings. `searchName` is the look-up's name for the typed text. */
export const choiceField = <Name extends string>(
  title: string,
  name: Name,
  searchName: string,
  list: ChoiceLoader,
  more: FieldSettings = {},
): Named<Name> => ({ type: 'select', title, name, attr: { searchName, list, ...more } });

/**
 * A row of a search whose look-up knows only what stands in the tab of this name. Its picker says so. Lists of documents do this by
 * themselves where the look-up's conditions tell: see `searchIn`.
 */
export const offeredIn = (tab: string, row: FormField): FormField => ({
  ...row,
  attr: { ...row.attr, title: `${row.title ?? ''}（${tab}）`, emptyText: '此标签页中没有，请到其他标签页查找' },
});
