import { ListLoader, readByItself } from '@/components/list/ListLoader';

interface Row {
  id: number;
}

type Params = Record<string, unknown>;

/** A list whose server answers when the test says so. */
function createList(source: Partial<ConstructorParameters<typeof ListLoader<Row>>[0]> = {}) {
  const requests: { params: Params; answer: (page: object) => Promise<void>; fail: (message: string) => Promise<void> }[] = [];
  const errors: string[] = [];
  const settled = async (): Promise<void> => {
    for (let turn = 0; turn < 5; turn++) await Promise.resolve();
  };
  const list = new ListLoader<Row>(
    {
      load: (params) =>
        new Promise((resolve, reject) =>
          requests.push({
            params,
            answer: (page) => (resolve(page), settled()),
            // The API rejects with plain texts.
            // oxlint-disable-next-line prefer-promise-reject-errors
            fail: (message) => (reject(message), settled()),
          }),
        ),
      onError: (message) => errors.push(message),
      ...source,
    },
    () => undefined,
  );
  return { list, requests, errors };
}

const page = (current: number, ...ids: number[]) => ({ current, pages: 3, total: 50, records: ids.map((id) => ({ id })) });
const ids = ({ rows }: ListLoader<Row>): number[] => rows.map(({ id }) => id);

test('pages follow one another, one at a time, until the last', async () => {
  const { list, requests } = createList();
  void list.reload();
  void list.next();
  expect(requests).toHaveLength(1);
  await requests[0]!.answer(page(1, 1, 2));
  void list.next();
  void list.next();
  expect(requests.map(({ params }) => params['current'])).toEqual([1, 2]);
  await requests[1]!.answer(page(2, 3));
  void list.next();
  await requests[2]!.answer(page(3, 4));
  await list.next();
  expect(requests).toHaveLength(3);
  expect(ids(list)).toEqual([1, 2, 3, 4]);
  expect(list.total).toBe(50);
});

test.each([
  ['gone', [3, 4, 5], 3],
  ['come', [9, 1, 2, 3, 4, 5], 6],
])('no row is missing or stands there twice once others have %s between two pages', async (_change, now, total) => {
  const { list, requests } = createList({ pageSize: 2 });
  const pageNow = ({ params }: { params: Params }): object => {
    const [current, size] = [Number(params['current']), Number(params['size'])];
    const records = now.slice((current - 1) * size, current * size).map((id) => ({ id }));
    return { current, pages: Math.ceil(total / size), total, records };
  };
  void list.reload();
  await requests[0]!.answer({ ...page(1, 1, 2), total: 5 });
  void list.next();
  await requests[1]!.answer(pageNow(requests[1]!));
  await requests[2]!.answer(pageNow(requests[2]!));
  expect([ids(list), readByItself.has(list.rows), requests.length]).toEqual([now.slice(0, 4), true, 3]);
});

test('a page that did not come is asked for again, not left out, once the user says so', async () => {
  const { list, requests, errors } = createList();
  void list.reload();
  await requests[0]!.answer(page(1, 1));
  void list.next();
  await requests[1]!.fail('网络异常');
  expect(errors).toEqual(['网络异常']);
  expect(ids(list)).toEqual([1]);
  // After drawing, the list reports again that it is at its end.
  list.paging.onEndReached();
  expect(requests).toHaveLength(2);
  list.paging.onRetry?.();
  expect(requests[2]!.params['current']).toBe(2);
  await requests[2]!.answer(page(2, 2));
  expect(list.paging.onRetry).toBeUndefined();
  list.paging.onEndReached();
  expect(requests[3]!.params['current']).toBe(3);
});

test('a list can show nothing after a failure, and begins anew then', async () => {
  const { list, requests } = createList({ dropsRows: true });
  void list.reload();
  await requests[0]!.answer(page(1, 1));
  void list.next();
  await requests[1]!.fail('网络异常');
  expect([list.rows, list.phase, list.isCounted]).toEqual([[], 'error', false]);
  list.paging.onRetry?.();
  expect(requests[2]!.params['current']).toBe(1);
});

test('a first page that did not come is asked for again only by the user', async () => {
  const { list, requests } = createList();
  void list.search({ orderNo: 'A' });
  await requests[0]!.fail('网络异常');
  list.paging.onEndReached();
  expect(requests).toHaveLength(1);
  list.paging.onRetry?.();
  expect(requests[1]!.params).toMatchObject({ current: 1, orderNo: 'A' });
});

test('a search overtakes the page under way, whose late answer is dropped', async () => {
  const { list, requests } = createList();
  void list.reload();
  await requests[0]!.answer(page(1, 1));
  void list.next();
  void list.search({ orderNo: 'A' });
  await requests[2]!.answer(page(1, 9));
  await requests[1]!.answer(page(2, 2));
  expect(ids(list)).toEqual([9]);
  void list.next();
  expect(requests[3]!.params).toMatchObject({ current: 2, orderNo: 'A' });
  void list.refresh();
  expect(requests[4]!.params).not.toHaveProperty('orderNo');
});

test.each([
  ['a bare list', [{ id: 1 }], { rows: 1, total: 1 }],
  ['the older shape', { itemList: [{ id: 1 }], currentPage: '1', totalPage: '1', totalNum: '7' }, { rows: 1, total: 7 }],
  ['nothing', undefined, { rows: 0, total: 0 }],
])('reads %s', async (_name, answer, expected) => {
  const { list, requests } = createList();
  void list.reload();
  await requests[0]!.answer(answer as object);
  expect({ rows: list.rows.length, total: list.total }).toEqual(expected);
  expect(list.hasMore).toBe(false);
});

test('rows are counted where the server does not tell how many there are, once all have come', async () => {
  const { list, requests } = createList({ pageSize: 2 });
  const answer = (place: number, current: number, pages: number, count: number) =>
    requests[place]!.answer({ current, pages, records: Array.from({ length: count }, (_, id) => ({ id })) });
  void list.reload();
  await answer(0, 1, 3, 2);
  expect(list.isCounted).toBe(false);
  void list.next();
  await answer(1, 2, 3, 2);
  // Both pages are read again as one page of double size. The list has two pages of this size, too.
  void list.readAgain();
  await answer(2, 1, 2, 4);
  expect([list.isCounted, list.hasMore]).toEqual([false, true]);
  void list.next();
  await answer(3, 3, 3, 1);
  expect([list.isCounted, list.total, list.hasMore]).toEqual([true, 5, false]);
});

test('a cleared list shows nothing of what was there, nor what still comes of it', async () => {
  const { list, requests } = createList();
  void list.reload();
  await requests[0]!.answer(page(1, 1, 2));
  void list.next();
  list.clear();
  await requests[1]!.answer(page(2, 3));
  expect([ids(list), list.phase, list.isCounted]).toEqual([[], 'before', false]);
  void list.next();
  expect(requests[2]!.params['current']).toBe(1);
});

test('rows are shown without the names that could not be had', async () => {
  const { list, requests } = createList({ enrich: () => Promise.reject(new Error('no names')) });
  void list.reload();
  await requests[0]!.answer(page(1, 1));
  expect(ids(list)).toEqual([1]);
});

test('after a change a list stays as long as it was, and goes on from there', async () => {
  const { list, requests } = createList({ pageSize: 2 });
  void list.readAgain();
  await requests[0]!.answer(page(1, 1, 2));
  void list.next();
  await requests[1]!.answer(page(2, 3, 4));
  void list.readAgain();
  // The next change comes before the answer.
  void list.readAgain();
  expect(requests[3]!.params).toMatchObject({ current: 1, size: 4 });
  await requests[3]!.answer({ current: 1, pages: 2, total: 5, records: [1, 3, 4, 5].map((id) => ({ id })) });
  expect(ids(list)).toEqual([1, 3, 4, 5]);
  void list.next();
  expect(requests[4]!.params).toMatchObject({ current: 3, size: 2 });
});

test.each(['readAgain', 'refresh'] as const)('whoever reaches the end during `%s` gets the next page after that', async (load) => {
  const { list, requests } = createList();
  void list.reload();
  await requests[0]!.answer(page(1, 1, 2));
  void list[load]();
  list.paging.onEndReached();
  await requests[1]!.answer(page(1, 1, 2));
  expect(requests[2]?.params['current']).toBe(2);
});

test('whoever looks for a row on the next page waits for it, also if it is under way', async () => {
  const { list, requests } = createList();
  void list.reload();
  await requests[0]!.answer(page(1, 1, 2));
  void list.next();
  const found = list.next().then(() => ids(list));
  await requests[1]!.answer(page(2, 3));
  expect(await found).toEqual([1, 2, 3]);
});

test('a list that could not be loaded again stays as long as it was once that succeeds', async () => {
  const { list, requests } = createList({ pageSize: 2 });
  void list.reload();
  await requests[0]!.answer(page(1, 1, 2));
  void list.next();
  await requests[1]!.answer(page(2, 3, 4));
  void list.readAgain();
  await requests[2]!.fail('网络异常');
  void list.retry();
  expect(requests[3]!.params).toMatchObject({ current: 1, size: 4 });
});

test('a list that the user wanted to load again, and tries once more, was not loaded by itself', async () => {
  const { list, requests } = createList();
  void list.refresh();
  await requests[0]!.fail('网络异常');
  void list.retry();
  await requests[1]!.answer(page(1, 1, 2));
  expect(readByItself.has(list.rows)).toBe(false);
});

test('whoever has reached the end of rows that were removed gets only the first page of the next ones', async () => {
  const { list, requests } = createList();
  void list.reload();
  await requests[0]!.answer(page(1, 1, 2));
  void list.readAgain();
  list.paging.onEndReached();
  list.clear();
  void list.reload();
  await requests[2]!.answer(page(1, 3, 4));
  expect(requests).toHaveLength(3);
});

test('what was searched for begins with its first row, and what is only read again keeps its place', async () => {
  const { list, requests } = createList();
  const seen: number[] = [];
  for (const load of [list.reload, () => list.search({ no: 'A1' }), list.reload, list.readAgain, list.refresh]) {
    void load();
    await requests.at(-1)!.answer(page(1, 1));
    seen.push(list.paging.searches);
  }
  expect(seen).toEqual([1, 2, 2, 2, 3]);
});

test('what one search has found is not shown for another one that got no answer', async () => {
  const { list, requests } = createList();
  void list.reload();
  await requests[0]!.answer(page(1, 1));
  void list.refresh();
  await requests[1]!.fail('网络异常');
  expect(ids(list)).toEqual([1]);
  void list.search({ no: 'A1' });
  await requests[2]!.fail('网络异常');
  expect(ids(list)).toEqual([]);
});

test('what was searched for begins with its first row, also if it only came once the list was read again by itself', async () => {
  const { list, requests } = createList();
  void list.reload();
  await requests[0]!.answer(page(1, 1));
  void list.search({ no: 'A1' });
  void list.readAgain();
  await requests.at(-1)!.answer(page(1, 1));
  expect(list.paging.searches).toBe(2);
});

test.each([2, 1])('where the server gives less at once, and counts %i pages, each page is asked for', async (pages) => {
  const { list, requests } = createList({ pageSize: 2 });
  const answer = { total: 6, pages: 3 };
  void list.reload();
  await requests[0]!.answer({ ...page(1, 1, 2), ...answer });
  void list.next();
  await requests[1]!.answer({ ...page(2, 3, 4), ...answer });
  void list.readAgain();
  await requests[2]!.answer({ ...page(1, 2, 3, 4), total: 6, pages });
  expect(requests[3]!.params).toMatchObject({ current: 1, size: 2 });
  await requests[3]!.answer({ ...page(1, 2, 3), ...answer });
  expect(ids(list)).toEqual([1, 2, 3, 4]);
  await requests[4]!.answer({ ...page(2, 4, 5), ...answer });
  expect([ids(list), requests.length]).toEqual([[2, 3, 4, 5], 5]);
});
