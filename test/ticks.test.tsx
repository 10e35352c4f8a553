import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { answered } from '@/api/endpoint';
import { Toast } from '@/core/overlay/Toast';
import { form } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { linePlaces } from '@/documents/linePlaces';
import { operation } from '@/documents/operation';
import { detailOf } from '@/documents/screens';
import { connectStandIn, open, pointsOf, tap } from './standIn';

interface Line {
  id: number;
  quantity: number;
}
interface Bill {
  lines: Line[];
}

const line = (id: number, quantity = 5): Line => ({ id, quantity });

/** The bill as the server has it. */
let bill: Bill;

beforeAll(() => connectStandIn([]));
afterEach(() => Toast.hide());

/** Opens a bill and issues its ticked lines. During the first attempt a colleague changes the bill, and the server refuses. */
function openBill(changed: Bill): number[][] {
  bill = { lines: [line(1), line(2), line(3)] };
  const sent: number[][] = [];
  const issue = operation({
    point: '出库',
    stays: true,
    ofWhole: true,
    ask: () => form<{ remark: string }>('出库', [{ type: 'input', title: '备注', name: 'remark' }]),
    send: ({ lines }: Bill, _answer, page) => {
      sent.push(page.chosen(lines).map(({ id }) => id));
      const refuse = async () => {
        bill = changed;
        throw '库存已变更';
      };
      return sent.length > 1 ? answered(undefined) : { method: refuse, body: {} };
    },
  });
  const waiting = tab<Bill>({
    title: '待出库',
    list: answered({ records: [] }),
    detail: () => ({ method: async () => bill, body: {} }),
    lines: ({ lines }) => lines.map(({ id, quantity }) => ({ productName: `商品${id}`, quantity: `${quantity}件` })),
    operations: [issue],
    picksLines: true,
  });
  open(detailOf({ title: '单据', tabs: [waiting] }), { authorityId: 7, pointList: pointsOf(['查询', '出库']) });
  return sent;
}

const ticked = (): boolean[] => screen.getAllByRole('checkbox').map(({ props }) => Boolean(props.accessibilityState?.checked));

test('after a refusal the ticked lines are sent again, and stay ticked, wherever they stand by then', async () => {
  const sent = openBill({ lines: [line(9), line(3), line(2, 1)] });
  fireEvent.press((await screen.findAllByRole('checkbox'))[1]!);
  await tap('出库');
  await tap('确定');
  await screen.findByText('商品9');
  expect(ticked()).toEqual([false, false, true]);
  await tap('确定');
  await waitFor(() => expect(sent).toEqual([[2], [2]]));
});

test('where a colleague has issued the ticked line meanwhile, no other is meant', async () => {
  openBill({ lines: [] });
  fireEvent.press((await screen.findAllByRole('checkbox'))[1]!);
  bill = { lines: [line(1), line(3)] };
  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now + 60_000);
  await tap('出库');
  await screen.findByText('单据已有变化，请核对后再处理');
  expect(screen.queryByText('备注')).toBeNull();
  expect(ticked()).toEqual([false, false]);
});

test.each<[string, object, object, number[] | undefined]>([
  ['in another order', { lines: [line(1), line(2)] }, { lines: [line(2), line(1)] }, [1, 0]],
  ['with one less, and one more', { lines: [line(1), line(2)] }, { lines: [line(2), line(3)] }, [1, -1]],
  ['without ids, as many as before', { lines: [{ name: '甲' }, { name: '乙' }] }, { lines: [{ name: '甲' }, { name: '丙' }] }, [0, 1]],
  ['without ids, and one less', { lines: [{ name: '甲' }, { name: '乙' }] }, { lines: [{ name: '乙' }] }, undefined],
  [
    'beside as many files, which say otherwise',
    { lines: [line(1), line(2)], files: [line(7), line(8)] },
    { lines: [line(2)], files: [line(7), line(8)] },
    undefined,
  ],
])('lines are found again %s', (_what, before, after, places) => {
  expect(linePlaces(before, after, 2)).toEqual(places);
});
