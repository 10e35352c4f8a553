import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { Call } from '@/api/endpoint';
import type { GoodsToReceive } from '@/api/records/scanning/scanning';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import {
  VodidiStockinByproduct,
  VodidiStockinCommodity,
  VodidiStockinDefective,
  VodidiStockinDismantling,
  VodidiStockinProduce,
  VodidiStockinRemote,
} from '@/screens/vodidi/receiving/stockInScreens';
import { VodidiStorageScanSerialEntry, VodidiStorageScanStockin } from '@/screens/vodidi/scanning/screens';
import { serialQuestion, serialStockIn } from '@/screens/vodidi/scanning/serialIn/serialStockIn';
import { reportFault } from '@/screens/vodidi/scanning/stockIn/ContainerDialog';
import { pickedOf } from '@/screens/vodidi/scanning/stockIn/pickedMaterials';
import { checkPlace, shelfFault, takesAll } from '@/screens/vodidi/scanning/stockIn/placeStep';
import { SecondUnit } from '@/screens/vodidi/scanning/stockIn/SecondUnit';
import { isSameGoods, receivedLine, secondFault, surplusQuestion } from '@/screens/vodidi/scanning/stockIn/stockInWork';
import { withGoods, withListed, withoutGoods } from '@/screens/vodidi/scanning/work/lines';
import type { Work, WorkDocument } from '@/screens/vodidi/scanning/work/scanJob';
import { ScanSession } from '@/screens/vodidi/scanning/work/ScanSession';
import { frame } from '../../server/handlers/frame';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { receivingProduction } from '../../server/handlers/receiving/production';
import { scanning } from '../../server/handlers/scanning/stockOut';
import { scanningIn } from '../../server/handlers/scanning/stockIn';
import { plansToReceive } from '../../server/world/receiving/arrivals';
import { heldAt } from '../../server/world/receiving/automaticStock';
import { findLabel } from '../../server/world/scanning/labels';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([receiving, receivingProduction, organization, frame, scanning, scanningIn]));
afterEach(() => Toast.hide());

const rel = { check: false, rel: '' };
const pipes: GoodsToReceive = { storageInputItemId: '1', planQuantity: 10, alreadyStorageQuantity: 0, num: 3 };
const [thin, thick] = ['20mm', '30mm'].map((diameterRangeStr) => ({ ...pipes, diameterRangeStr }));

test('sizes of a line are counted apart, and together against its plan', () => {
  const read = [thin!, thick!, thin!].reduce(
    (lines, goods, index) => withGoods(lines, goods, `${index}`, isSameGoods),
    withListed([], [pipes], isSameGoods),
  );
  expect(read).toMatchObject([
    { quantity: 6, diameterRangeStr: '20mm' },
    { quantity: 3, diameterRangeStr: '30mm' },
  ]);
  expect(withListed(read, [pipes], isSameGoods)).toEqual(read);
  expect(surplusQuestion([thick!], { lines: read })).toBe('该商品入库量已超计划量：2,是否继续添加？');
  expect(surplusQuestion([{ ...thick!, num: 1 }], { lines: read })).toBeUndefined();
  // Without its labels, the document's line has no size any more, and accepts any other size.
  const left = ['0', '2'].reduce(
    (lines, code) => withoutGoods(lines, [thin!], code, isSameGoods)!,
    withoutGoods(read, [thick!], '1', isSameGoods)!,
  );
  expect(withGoods(left, thick!, '3', isSameGoods)).toMatchObject([{ quantity: 3, diameterRangeStr: '30mm' }]);
  // The free quantity of another line doesn't count.
  expect(surplusQuestion([thick!, { ...pipes, storageInputItemId: '2' }], { lines: read })).toContain('：2,');
});

test('a plan line comes with one serial code, and what is beyond the plan is asked about', () => {
  const goods = [{ ...pipes, num: 5, noInboundQuantity: 3 }];
  expect(serialQuestion(goods, { lines: [] })).toBe('该商品入库量已超划量：2,是否继续添加？');
  expect(() => serialQuestion([{ storageInputItemId: '2' }, ...goods], { lines: goods })).toThrow('已扫码');
  expect(() => serialQuestion([...goods, ...goods], { lines: [] })).toThrow('已扫码');
});

test.each([
  ['60', undefined],
  ['60.5', '报产数量不能大于60'],
  ['6O', '报产数量输入格式不正确'],
  ['', undefined],
])('%p of 60 in a container', (text, fault) => expect(reportFault({ collectQuantity: 60 }, text)).toBe(fault));

test('warehouses and shelves take the classes of goods for which they are kept', () => {
  expect([[], ['1', '2', '3'], ['1']].map((goodsIdList) => takesAll({ goodsIdList }, ['1', '2']))).toEqual([true, true, false]);
  const faults = [[], ['3'], [1, 2], ['1']].map((classIds) => shelfFault({ area: { classIds } as object }, ['1', '2']));
  expect(faults).toEqual([undefined, undefined, undefined, '设置货架品类和非货架品类不能同时入库位']);
});

test('goods that are read after a place was chosen have to suit it, too', async () => {
  const warehouse = { label: '成品仓', value: '1' };
  const area = { label: 'B区', value: '2', classIds: ['10'] };
  const found = jest.spyOn(receiving.vodidiStorage, 'warehouseAllListSearchByCondition');
  const page = { permissions: { perSearchRel: rel } } as Page;
  const check = (goodsIds: string[], offered: object[] = [{ warehouseId: '2', warehouseName: 'B区', classIds: ['10'] }]): Promise<void> => {
    found.mockResolvedValueOnce([{ childrenWarehouse: offered }] as never);
    const lines = goodsIds.map((goodsId) => ({ goodsId, quantity: 1, barcodeNum: [] }));
    const document = { sn: 'YK1', label: 'YK1', target: warehouse };
    return checkPlace({ occasion: 'MOVE_WAREHOUSE', isFixed: true }, { document, lines, place: { warehouse, area } }, page);
  };
  await check(['10']);
  await expect(check(['10', '11'])).rejects.toBe('设置货架品类和非货架品类不能同时入库位');
  await expect(check(['11'], [])).rejects.toMatch('请重新选择仓库');
  found.mockRestore();
});

test('materials are sent with what was taken of them and what was not, but none that nobody has assigned', () => {
  const taken = [4, 3].map((planCount) => ({ planCount, warehouseName: '', productId: '8' }));
  const cement = { productId: '7', basicProductId: '7', planCount: 10, storageInputPlanItemId: '1', selectedIndex: 0, dataList: taken };
  const lines = [{ warehousingPlanItemId: '1', sourceRelationOrderSn: 'XS1' }];
  const expected = { planCount: 7, ullage: 3, productId: '8', baseProductId: '7', sourceRelationOrderSn: 'XS1' };
  expect(pickedOf([cement, { ...cement, dataList: [] }], lines)).toEqual([expect.objectContaining(expected)]);
  expect(pickedOf([{ ...cement, convertRatio: 5, convertPlanNum: 8 }], lines)).toMatchObject([{ ullage: 1 }]);
});

test.each([
  ['a number', '12', undefined, '12'],
  ['the next label behind it', '20', 'ZL7002-2', '20'],
  ['a label alone', '', 'ZL7002-2', ''],
  ['no number', '1.2.3', undefined, '1.2.3'],
])('into the field of the second unit comes %s', (_case, number, code, entered) => {
  const [onChange, onRead] = [jest.fn(), jest.fn()];
  const now = jest.spyOn(Date, 'now').mockReturnValue(0);
  const line = { quantity: 60, barcodeNum: [], convertQuantity: '5', convertedOf: 60, convertUnitName: '箱' };
  render(<SecondUnit line={line} onChange={onChange} onRead={onRead} />);
  const field = screen.getByLabelText('箱数量');
  const typeEach = (before: string, keys: string, pause: number): void =>
    keys.split('').forEach((_key, index) => {
      now.mockReturnValue(Date.now() + pause);
      fireEvent.changeText(field, before + keys.slice(0, index + 1));
    });
  fireEvent.changeText(field, '');
  typeEach('', number, 250);
  now.mockReturnValue(Date.now() + 900);
  typeEach(number, code ?? '', 5);
  fireEvent(field, 'submitEditing');
  expect(onChange).toHaveBeenLastCalledWith({ convertQuantity: entered, convertedOf: 60 });
  expect(onRead.mock.calls).toEqual(code ? [[code]] : []);
  now.mockRestore();
});

test.each([
  [60, 5],
  [80, undefined],
])('5 boxes that were entered for 60 pieces are sent with %i of them as %s', (quantity, convertInboundQuantity) => {
  const line = { quantity, barcodeNum: [], convertQuantity: '5', convertedOf: 60 };
  expect(receivedLine({ lines: [line] }, line).convertInboundQuantity).toBe(convertInboundQuantity);
});

test.each([
  [60, '箱数量输入格式不正确'],
  [80, undefined],
])('a refused number of boxes keeps the %i pieces from being sent as long as it stands for them', (quantity, fault) => {
  expect(secondFault({ quantity, barcodeNum: [], convertQuantity: '1.2.3', convertedOf: 60, convertUnitName: '箱' })).toBe(fault);
});

test.each([
  ['请选择仓库', {}],
  ['箱数量输入格式不正确', { warehouseTopId: '8001', convertQuantity: '1.2.3', convertedOf: 5, convertUnitName: '箱' }],
])('among several lines the one is named of which is said: %s', async (fault, broken) => {
  const line = { quantity: 5, barcodeNum: [] };
  const lines = [
    { ...line, productName: '抛光砖', warehouseTopId: '8001' },
    { ...line, productName: '切割刀', ...broken },
  ];
  const ask = serialStockIn.submit.ask as (work: Work, page: Page) => Promise<unknown>;
  await expect(ask({ lines }, {} as Page)).rejects.toBe(`【切割刀】${fault}`);
});

const pointList = pointsOf(['查询', '修改']);

/** Reads a code, as the reader of a terminal does. */
const read = (code: string): void =>
  act(() => {
    fireEvent(screen.getByLabelText('条码'), 'submitEditing', { nativeEvent: { text: code } });
  });

const submit = (): Promise<void> =>
  act(async () => {
    fireEvent.press(screen.getByText('提交'));
  });

test('goods are received by their codes, and only the ticked lines of their document', async () => {
  open(VodidiStorageScanStockin, { authorityId: 7, pointList });
  read('TY-MIX');
  await screen.findAllByText('x6片');
  expect(screen.queryByText('x0片')).toBeNull();
  await press('选择仿古砖');
  await press('选择仓库');
  await tap('确定');
  await screen.findByText('请选择库区');
  await tap('返回');
  await submit();
  await tap('确认');
  await waitFor(() => expect(findLabel('TY-MIX')?.goods[0]?.placeId).toBe('8001'));
  // The other product comes next, perhaps to another place. The rest of the first product is listed again.
  await screen.findAllByText('x0片');
  await press('选择仿古砖');
  const { stockInput } = receiving.vodidiStorage;
  jest.spyOn(receiving.vodidiStorage, 'stockInput').mockImplementationOnce((...received) => {
    stockInput(...received);
    throw '网络连接失败，请检查网络后重试';
  });
  await submit();
  await tap('确认');
  await waitFor(() => expect(findLabel('TY-MIX')?.goods[1]?.placeId).toBe('8001'));
  // The answer was lost, but the user can see here that the goods came in.
  await waitFor(() => expect(screen.getAllByText('已入库：6')).toHaveLength(2));
  await tap('取消');
  await tap('确认');
  await screen.findByText('请扫描商品条码');
});

test.each([
  ['VodidiStockinCommodity', '已到货', VodidiStockinCommodity],
  ['VodidiStockinRemote', '已到货', VodidiStockinRemote],
  ['VodidiStockinDefective', '待入库', VodidiStockinDefective],
  ['VodidiStockinProduce', '计划', VodidiStockinProduce],
  ['VodidiStockinByproduct', '计划', VodidiStockinByproduct],
  ['VodidiStockinDismantling', '待入库', VodidiStockinDismantling],
] as const)('whoever closes scanned work by hand is led to it: in %s it stands under %s', async (path, tab, List) => {
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authoritiesOf(menuTables, [path]) });
  const leadsTo = open(VodidiStorageScanStockin, { authorityId: 7, pointList, path });
  await tap('去结案');
  const [route, params] = leadsTo.mock.lastCall!;
  expect(route).toBe(path);
  open(List, params);
  await screen.findByRole('tab', { name: tab, selected: true });
});

test('goods that lead to another document are the first of its work', async () => {
  open(VodidiStorageScanStockin, { authorityId: 7, pointList });
  read('TY7001-1');
  await screen.findByText('x120片');
  read('TY7503-1');
  await tap('是');
  await screen.findByText('x66千克');
  expect(screen.queryByText('x120片')).toBeNull();
  await tap('取消');
  await tap('确认');
});

test('the materials of finished goods leave the stock with their receipt', async () => {
  const before = heldAt('7400', '8004');
  open(VodidiStorageScanSerialEntry, { authorityId: 7, pointList });
  read('ZL7104-1');
  await screen.findByText('共150片商品');
  await submit();
  await tap('去指定');
  await type('使用量', '5');
  await tap('添加');
  await screen.findByText('5千克');
  // The message names the whole stock, although some of it is already used in the form.
  await type('使用量', `${before}`);
  await tap('添加');
  await screen.findByText(`使用量不能大于仓库库存${before}`);
  await type('使用量', '70');
  await tap('添加');
  await screen.findByText('70千克');
  await tap('确定', -1);
  await screen.findByText('使用量：75千克');
  await tap('确定', -1);
  await waitFor(() => expect(heldAt('7400', '8004')).toBe(before - 75));
});

test('whoever takes a container back can say which document comes next, also when it was received meanwhile', async () => {
  const page = { read: ({ method, body }: Call<unknown>) => method(body) } as Page;
  const session = new ScanSession(serialStockIn, page, 'screen', () => {});
  const isLocked = (): boolean | undefined => serialStockIn.document?.isLocked?.(session.work);
  expect(isLocked()).toBe(true);
  for (const code of ['ZZX-1', 'RECEIVED']) {
    const lines = [{ ...pipes, quantity: 3, barcodeNum: [code] }];
    session.change({ document: { sn: code, label: 'ZL1', isContainer: true } as WorkDocument, lines });
    expect(isLocked()).toBe(true);
    session.setBack(true);
    await session.read(code);
    expect([session.work.lines, isLocked()]).toEqual([[], false]);
  }
});

test('a document whose goods were refused says what a colleague has received meanwhile', async () => {
  open(VodidiStorageScanStockin, { authorityId: 7, pointList });
  read('TY7001-2');
  await screen.findByText('x120片');
  const { stockInput } = receiving.vodidiStorage;
  jest.spyOn(receiving.vodidiStorage, 'stockInput').mockImplementationOnce((...received) => {
    stockInput(...received);
    throw '入库量不能大于计划量';
  });
  await submit();
  await tap('确认');
  await screen.findByText('入库量不能大于计划量');
  await screen.findByText(/^已入库：1\d\d$/);
  // So does one that was left open for hours.
  plansToReceive('COMMODITY_STORAGE')[0]!.items[0]!['inboundQuantity'] = 300;
  act(() => documentsChanged());
  await screen.findByText('已入库：300');
  await tap('取消');
  await tap('确认');
});
