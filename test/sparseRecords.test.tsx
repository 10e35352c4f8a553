import { screen, waitFor } from '@testing-library/react-native';
import { answered, type Call } from '@/api/endpoint';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { form } from '@/documents/ask';
import { firstOf, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { detailOf, listOf } from '@/documents/screens';
import { editing } from '@/documents/usual';
import { withRow } from '@/documents/withRow';
import { linesOf } from '@/orders/orderGoods';
import { connectStandIn, open, pointsOf, tap } from './standIn';

/*
 * Servers may leave out requested fields, write lists under several names, and ignore unknown conditions and answer with all
 * records.
 */

interface Doc {
  id?: string;
  billNo?: string;
  state?: string;
  remark?: string;
}

const allPoints = { authorityId: 7, pointList: pointsOf(['查询', '修改', '提交']) };
const never: Call = answered(undefined);

beforeAll(() => connectStandIn([]));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test.each<[string, object, Doc[], string | undefined]>([
  ['the one with the number, whatever else comes', { billNo: '2' }, [{ billNo: '1' }, { billNo: '2', remark: '乙' }], '乙'],
  ['the one with the id, as text or not', { id: 2 }, [{ id: '1' }, { id: '2', remark: '乙' }], '乙'],
  ['one in any state', { billNo: '2', state: '' }, [{ billNo: '2', state: 'WAIT', remark: '乙' }], '乙'],
  ['one that stands alone, and keeps its number to itself', { billNo: '2' }, [{ remark: '乙' }], '乙'],
  ['none of several that do', { billNo: '2' }, [{ remark: '甲' }, { remark: '乙' }], undefined],
  ["nobody else's", { billNo: '2' }, [{ billNo: '1', remark: '甲' }], undefined],
  [
    'the one of several that share a number',
    { billNo: '2', remark: '乙' },
    [
      { billNo: '2', remark: '甲' },
      { billNo: '2', remark: '乙' },
    ],
    '乙',
  ],
  ['one that calls its number otherwise', { applyNo: '2' }, [{ billNo: '1' }, { billNo: '2', remark: '乙' }], '乙'],
])('a look-up finds %s', async (_what, body, records, remark) => {
  const { method } = firstOf<Doc>({ method: async () => ({ records }), body }, { applyNo: ['billNo'], remark: ['remark'] });
  expect((await method({}))?.remark).toBe(remark);
});

test('an empty list does not hide the goods that stand beside it', () => {
  expect(linesOf({ orderMerchandiseDTO: [], orderMerchandiseDTOS: [{ orderNo: 'DD1' }] })).toHaveLength(1);
});

/** Opens a list whose server leaves out the state, and finds the document only in its present state. Returns the states asked for. */
function sparse(current: { state: string }, own: Partial<Parameters<typeof tab<Doc>>[0]> = {}) {
  const asked: unknown[] = [];
  const inState = (title: string, state: string) =>
    tab<Doc>({
      title,
      value: state,
      list: { method: async () => ({ records: current.state === state ? [{ id: '1' }] : [] }), body: {} },
      detail: ({ id, tabValue }) => ({
        method: async () => {
          asked.push(tabValue);
          return !tabValue || tabValue === current.state ? { id, remark: '全文' } : undefined;
        },
        body: {},
      }),
      facts: ({ state: told }) => [['状态', told]],
      ...own,
    });
  return { asked, kind: { title: '单据', stateName: 'state', tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('待审批', 'WAIT')] } };
}

test('a document that does not say its state is in that of its tab, in the list and on its detail, until it has left that', async () => {
  const current = { state: 'WAIT_SUBMIT' };
  const keep = editing<Doc>({ ask: undefined, send: () => never });
  const submit = operation<Doc>({
    point: '提交',
    stays: true,
    send: () => ({ method: async () => void (current.state = 'WAIT'), body: {} }),
  });
  const { asked, kind } = sparse(current, { operations: [keep, submit] });
  open(listOf(kind), allPoints);
  await screen.findByText('WAIT_SUBMIT');
  screen.unmount();
  open(detailOf(kind), { ...allPoints, id: '1', tabValue: 'WAIT_SUBMIT' } as object);
  await screen.findByText('WAIT_SUBMIT');
  await tap('修改');
  await screen.findByText('WAIT_SUBMIT');
  await tap('提交');
  // The new state is unknown, so no operation is offered.
  await screen.findByText('-');
  expect(screen.queryByText('提交')).toBeNull();
  expect(asked).toEqual(['WAIT_SUBMIT', 'WAIT_SUBMIT', 'WAIT_SUBMIT', undefined]);
});

test('a detail from a tab with several states goes by what the list said', async () => {
  const { kind } = sparse({ state: 'WAIT' }, { value: 'all', detail: () => ({ method: async () => ({ id: '1' }), body: {} }) });
  open(detailOf(kind), { ...allPoints, id: '1', tabValue: 'all', state: 'WAIT' } as object);
  await screen.findByText('WAIT');
});

test('who changes a document from its card begins with all that its detail says', async () => {
  const edit = editing({
    ask: ({ remark }: Doc) => form<{ remark: string }>('修改', [{ type: 'input', title: '备注', name: 'remark' }], { remark }),
    send: () => never,
  });
  const { kind } = sparse({ state: 'WAIT_SUBMIT' }, { operations: [edit] });
  open(listOf(kind), allPoints);
  await tap('修改');
  expect(await screen.findByDisplayValue('全文')).toBeTruthy();
});

test.each(['card', 'detail'])(
  'who changes a document from its %s sends what only the list says of it, too, but not its state',
  async (from) => {
    const sent: Doc[] = [];
    const edit = editing({
      ask: ({ remark }: Doc) => form<{ remark: string }>('修改', [{ type: 'input', title: '备注', name: 'remark' }], { remark }),
      send: (doc) => {
        sent.push(doc);
        return never;
      },
    });
    const row = { id: '1', billNo: '2', state: 'WAIT_SUBMIT', auditState: 'old' };
    const { kind } = sparse(
      { state: 'WAIT_SUBMIT' },
      {
        operations: [edit],
        list: answered({ records: [row] }),
        detail: ({ id }) => ({ method: async () => ({ remark: '全文' }), body: { id } }),
      },
    );
    if (from === 'card') open(listOf(kind), allPoints);
    else open(detailOf(kind), { ...row, ...allPoints, tabValue: 'WAIT_SUBMIT', path: 'List' } as object);
    await tap('修改');
    await screen.findByDisplayValue('全文');
    await tap('确定');
    await waitFor(() => expect(sent).toEqual([{ id: '1', billNo: '2', remark: '全文', state: 'WAIT_SUBMIT' }]));
    if (from === 'card') return;
    // The row may show the changed text, too. It is still the same document.
    await waitFor(() => expect(screen.queryByDisplayValue('全文')).toBeNull());
    await tap('修改');
    await tap('确定');
    await waitFor(() => expect(sent[1]).toEqual({ id: '1', remark: '全文', state: 'WAIT_SUBMIT' }));
  },
);

test('what is changed keeps the customers, files and materials that only its row in the list has', () => {
  const row = { customers: [{ customerId: '9' }], files: [{ url: 'a' }], materialList: [{ productId: '2' }] };
  const found = { itemList: [{ productId: '3' }], files: [] };
  expect(withRow(found, row)).toEqual({ ...row, ...found });
});

test('the row of a list does not hide the goods that its record has by now under another name', () => {
  const [before, now] = [[{ orderNo: '旧' }], [{ orderNo: '新' }]];
  expect(linesOf(withRow({ orderMerchandiseDTOS: now }, { orderMerchandiseDTO: before }))).toEqual(now);
  expect(linesOf(withRow({}, { orderMerchandiseDTO: before }))).toEqual(before);
  expect(linesOf({ orderMerchandiseDTO: before, orderMerchandiseDTOS: now })).toEqual(before);
});

test('a detail that shows the row of its list, as it could not be read, is not changed on that ground', async () => {
  let isThere = false;
  const edit = editing({
    ask: ({ remark }: Doc) => form<{ remark: string }>('修改', [{ type: 'input', title: '备注', name: 'remark' }], { remark }),
    send: () => never,
  });
  const read = async () => (isThere ? { id: '1', remark: '全文' } : Promise.reject('服务繁忙'));
  const { kind } = sparse({ state: 'WAIT_SUBMIT' }, { operations: [edit], showsRow: true, detail: () => ({ method: read, body: {} }) });
  open(detailOf(kind), { ...allPoints, id: '1', remark: '全', tabValue: 'WAIT_SUBMIT' } as object);
  await tap('修改');
  await screen.findByText('服务繁忙');
  expect(screen.queryByLabelText('备注')).toBeNull();
  isThere = true;
  await tap('修改');
  await screen.findByDisplayValue('全文');
});
