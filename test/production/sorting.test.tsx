import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { feed, packRequest, toPackRow, toRows } from '@/screens/vodidi/production/sorting/fedGoods';
import { VodidiProdSortingPack } from '@/screens/vodidi/production/sorting/SortingPack';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { sorting } from '../../server/handlers/production/sorting';
import { pack as packGoods, tasks } from '../../server/world/production/sorting';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([sorting, receiving]));
afterEach(() => Toast.hide());

const fed = toRows([
  { gradeId: '1', itemId: '1', productName: '空', barcodeNum: 'A', unPackMoveQuantity: undefined },
  { gradeId: '1', itemId: '2', productName: '砖', barcodeNum: 'B', unPackMoveQuantity: 4 },
  { gradeId: '1', itemId: '2', productName: '砖', barcodeNum: 'C', unPackMoveQuantity: 6 },
]);
const scanned = (barcodeNum: string, itemId: string = '2') => ({ gradeId: '1', itemId, barcodeNum, scanQuantity: 0.1 });

test('what is scanned goes to the first of equal rows, and counts once', () => {
  expect(fed.map(({ productName }) => productName)).toEqual(['砖', '砖', '空']);
  const rows = feed(feed(fed, scanned('D')), { ...scanned('E'), scanQuantity: 0.2 });
  expect(rows.map(({ rightNumber }) => rightNumber)).toEqual([4.3, 6, 0]);
  // This label was already fed to the second row.
  expect(() => feed(rows, scanned('C'))).toThrow('扫码产品已上料中！');
  expect(() => feed(rows, scanned('D'))).toThrow('扫码产品已上料中！');
  expect(() => feed(rows, scanned('F', '9'))).toThrow('扫码产品不在已上料中！');
});

const choices = { packName: '箱', isPrinted: true, printerId: '7' };
const pack = (texts: string[], more: object = {}) =>
  packRequest(
    '5',
    fed.map((row, index) => ({ ...toPackRow(row), numberInput: texts[index] ?? '0' })),
    { ...choices, ...more },
  );

test.each<[string, string[], object]>([
  ['砖输入的包装数量应该大于等于0，支持保留4位小数', ['0.12345'], {}],
  ['砖输入的包装数量应该大于等于0，支持保留4位小数', ['2,5'], {}],
  ['砖输入的包装数量应该大于等于0，支持保留4位小数', ['01'], {}],
  ['空输入的包装数量不能大于剩余包装数量', ['5', '', '1'], {}],
  ['产品信息包装数量不能都为空', ['0', ''], {}],
  ['包装单位不能为空', ['1'], { packName: undefined }],
  ['选择打印机不能为空', ['1'], { printerId: undefined }],
])('packs are refused: %s', (fault, texts, more) => {
  expect(() => pack(texts, more)).toThrow(fault);
});

test('only what has a quantity is packed, and nothing printed needs no printer', () => {
  expect(pack(['0', '2.5'], { isPrinted: false })).toEqual({
    taskId: '5',
    packName: '箱',
    printerConnectionId: '',
    items: [{ gradeId: '1', itemId: '2', quantity: '2.5', barcodeNums: ['C'] }],
  });
});

test('packs are made all together or not at all', () => {
  const { id, fed: goods } = tasks[0]!;
  const items = [goods[0]!, goods[3]!].map(({ gradeId, itemId }, index) => ({
    gradeId,
    itemId,
    quantity: index ? '999' : '1',
    barcodeNums: [],
  }));
  const before = structuredClone(goods);
  expect(() => packGoods({ taskId: id, packName: '箱', items } as never)).toThrow('包装数量大于剩余数量');
  expect(goods).toEqual(before);
});

/** Sends the packing of the open form. */
const sendPacks = async (): Promise<void> => {
  await press(/^包装单位/);
  await tap('箱');
  await press('打印条码');
  await tap('分拣包装', -1);
};

test('what a terminal reads faster than the server answers is fed, and packed with the rest, whoever else packs', async () => {
  const [task] = tasks;
  open(VodidiProdSortingPack, { id: task!.id, authorityId: 7, pointList: pointsOf(['查询', '新增']) });
  const reader = await screen.findByLabelText('条码');
  for (const text of ['NOTHING ', 'FJ7001-G1-7', 'FJ7001-G1-8']) fireEvent(reader, 'submitEditing', { nativeEvent: { text } });
  await screen.findByText('条码NOTHING没有扫上');
  await tap('确认');
  await screen.findByText('0/10');
  Object.assign(task!.fed[0]!, { unPackMoveQuantity: 1, packQuantity: 3 });
  await tap('包装');
  await sendPacks();
  await screen.findByText('包装数量大于剩余数量，请刷新后重试');
  await screen.findByText('3/7');
  await screen.findByText('剩余：7');
  await tap('分拣包装', -1);
  await screen.findByText('分拣操作成功');
  await waitFor(() => expect(screen.queryByText('3/7')).toBeNull());
  expect(task!.fed[0]).toMatchObject({ unPackMoveQuantity: 0, packQuantity: 10 });
});

test('what was scanned onto goods that are packed later is still there then', async () => {
  const [task] = tasks;
  for (const place of [3, 4]) Object.assign(task!.fed[place]!, { unPackMoveQuantity: 30, packQuantity: 0 });
  // The server decides who may pack.
  open(VodidiProdSortingPack, { id: task!.id, authorityId: 7, pointList: pointsOf(['查询']) });
  const reader = await screen.findByLabelText('条码');
  for (const text of ['FJ7003-G1-5', 'FJ7104-G3-5']) fireEvent(reader, 'submitEditing', { nativeEvent: { text } });
  await waitFor(() => expect(screen.getAllByText('0/33')).toHaveLength(2));
  await tap('包装');
  await type(/^内墙乳胶漆/, '0');
  await sendPacks();
  await screen.findByText('分拣操作成功');
  await waitFor(() => expect(screen.getAllByText('0/33')).toHaveLength(1));
});
