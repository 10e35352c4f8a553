import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { GoodsToIssue } from '@/api/records/scanning/scanning';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { operation } from '@/documents/operation';
import { VodidiStorageScanStockout } from '@/screens/vodidi/scanning/screens';
import { issuedOf, movedLine } from '@/screens/vodidi/scanning/stockOut/siteInstallation';
import { stockOutJobs } from '@/screens/vodidi/scanning/stockOut/stockOutJobs';
import { foundGoods } from '@/screens/vodidi/scanning/stockOut/stockOutWork';
import { findUnfinished } from '@/screens/vodidi/scanning/work/keptWork';
import { isRead, sameBy, type ScannedLine, withGoods, withListed, withoutGoods } from '@/screens/vodidi/scanning/work/lines';
import { job, type Work, type WorkDocument } from '@/screens/vodidi/scanning/work/scanJob';
import { ScanSession } from '@/screens/vodidi/scanning/work/ScanSession';
import { withPlanned } from '@/screens/vodidi/scanning/work/staff';
import { locationsIn, placeFault, withChoice } from '@/screens/vodidi/scanning/work/place';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { scanning } from '../../server/handlers/scanning/stockOut';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { stocks } from '../../server/world/stock';
import { closeKeyboard, connectStandIn, open, pointsOf, tap, type } from '../standIn';

beforeAll(() => connectStandIn([receiving, organization, stockOut, scanning]));
afterEach(() => {
  Toast.hide();
  act(() => Layer.closeAll());
});

const pointList = pointsOf(['查询', '修改']);

test.each([
  ['b', 'b'],
  [undefined, 'a'],
])('goods for a site that were scanned for line %s of their bill leave for %s', (storageOutPlanItemId, left) => {
  const outItemList = ['a', 'b'].map((id) => ({ sourceProductId: '1', storageOutPlanItemId: id }));
  const line = { productId: '1', storageOutPlanItemId, quantity: 2, barcodeNum: [] };
  expect(movedLine(line, { outItemList })).toMatchObject({ storageOutPlanItemId: left });
});

const isSame = sameBy<GoodsToIssue>('productId', 'warehouseId');
const tiles: GoodsToIssue = { productId: '1', warehouseId: 'A', num: 0.1 };
const glue: GoodsToIssue = { productId: '2', warehouseId: 'A', num: 3 };

test('reads add up exactly, and a pack is taken back whole, each product off its own line', () => {
  const pack = [tiles, glue].reduce<ScannedLine<GoodsToIssue>[]>(
    (lines, goods) => withGoods(lines, goods, 'PACK', isSame),
    withGoods([], { ...tiles, num: 0.2 }, 'BOX', isSame),
  );
  expect(pack).toMatchObject([
    { quantity: 0.3, barcodeNum: ['BOX', 'PACK'] },
    { quantity: 3, barcodeNum: ['PACK'] },
  ]);
  expect(withoutGoods(pack, [tiles, glue], 'PACK', isSame)).toMatchObject([{ quantity: 0.2, barcodeNum: ['BOX'] }]);
  expect(withoutGoods(pack, [tiles], 'OTHER', isSame)).toBeUndefined();
  // The contents of the pack are unknown by now.
  expect(withoutGoods(pack, [], 'PACK', isSame)).toMatchObject([{ quantity: 0.2, barcodeNum: ['BOX'] }]);
});

test('a label that was taken back is not named among what leaves', () => {
  const read = ['1', '2'].reduce<ScannedLine<GoodsToIssue>[]>(
    (lines, code) => withGoods(lines, { ...glue, oldBarcodeNum: `label ${code}` }, code, isSame),
    [],
  );
  expect(withoutGoods(read, [glue], '1', isSame)).toMatchObject([{ barcodeNum: ['2'], oldBarcodeNum: 'label 2' }]);
});

test.each([
  ['in another unit', { outPlanCount: 2, swapScale: 0.5, oldUnitName: '箱', unitName: '片' }, '1箱'],
  ['in two units', { outPlanCount: 3, unitName: '片', convertRatio: 0.36, convertOutPlanCount: 1.08, convertUnitName: '㎡' }, '3片/1.08㎡'],
])('what was installed is counted %s', (_case, item, text) => expect(issuedOf(item)).toBe(text));

test('what a document lists is there before it is read, and stays after it was taken back', () => {
  const listed = withListed([], [tiles, glue], isSame);
  expect(listed.some(isRead)).toBe(false);
  const read = withGoods(listed, tiles, 'BOX', isSame);
  expect(read).toMatchObject([{ productId: '1', quantity: 0.1, check: true }, { quantity: 0 }]);
  // The document is read again.
  expect(withListed(read, [tiles, glue], isSame)).toEqual(read);
  expect(withoutGoods(read, [tiles], 'BOX', isSame)).toMatchObject([{ quantity: 0, barcodeNum: [], check: false }, { quantity: 0 }]);
});

test('staff sent to the plan fill the roles that nobody was chosen for, and nobody works twice', () => {
  const driver = { staffId: '1', dispatchType: 'FORKLIFT' } as const;
  const planned = [driver, { staffId: '1', dispatchType: 'LOADER' }, { staffId: '2', dispatchType: 'LOADER' }, { staffId: '3' }] as const;
  const { forklift, loader } = withPlanned({ forklift: [driver], loader: [] }, [...planned]);
  expect([forklift, loader].map((list) => list.map(({ staffId }) => staffId))).toEqual([['1'], ['2']]);
});

test('a place is chosen from the top down, and single areas and locations by themselves', () => {
  const shelf = { label: '01架', value: 3, children: [{ label: '01位', value: 4 }] };
  const area = { label: 'A区', value: 2, children: [shelf] };
  const single = withChoice({}, 'warehouse', { label: '成品仓', value: 1, children: [area] });
  expect(single).toMatchObject({ area: { value: 2 }, location: { value: 4, label: '01架 01位' } });
  const several = withChoice(single, 'warehouse', { value: 9, children: [area, { value: 8 }] });
  expect(several).toEqual({ warehouse: several.warehouse });
  expect(placeFault(several)).toBe('请选择库区');
  expect(placeFault({ ...several, area: { children: [shelf, shelf] } })).toBe('请选择库位');
  expect(placeFault(withChoice(several, 'area', { value: 8 }))).toBeUndefined();
  expect(locationsIn()).toEqual([]);
});

test('an answer that says nothing takes nothing away, and work that was given up ends with its mode', async () => {
  const job = { route: 'nothing', isSame, lookUp: async () => ({ codeType: 'DOCUMENT', goods: [] }) };
  const session = new ScanSession(job as never, {} as never, 'test', () => undefined);
  const work = { document: { sn: 'XS1', label: 'XS1' }, lines: withGoods([], tiles, 'BOX', isSame) };
  open(() => null);
  session.change(work);
  void session.read('XS2');
  await tap('确认');
  expect(session.work).toEqual(work);
  session.setBack(true);
  session.clear();
  expect(session.isBack).toBe(false);
});

test('codes that still wait for the server go with the work that is given up', async () => {
  const answers: (() => void)[] = [];
  const lookUp = (): Promise<{ goods: GoodsToIssue[] }> => new Promise((resolve) => answers.push(() => resolve({ goods: [tiles] })));
  const session = new ScanSession(job<GoodsToIssue>({ route: 'job', isSame, lookUp } as never), {} as never, 'screen', () => {});
  const reads = ['A', 'B', 'C'].map((code) => session.read(code));
  await waitFor(() => answers[0]!());
  await reads[0];
  expect(session.work.lines).toMatchObject([{ barcodeNum: ['A'] }]);
  await waitFor(() => expect(answers).toHaveLength(2));
  session.clear();
  answers[1]!();
  await session.allRead();
  expect([answers.length, session.work.lines]).toEqual([2, []]);
});

test('codes count while their document is still being read again', async () => {
  let answer = (): void => {};
  const readAgain = () => new Promise((resolve) => void (answer = () => resolve(({ lines }: Work) => ({ lines, party: '春晖' }))));
  const lookUp = async () => ({ goods: [glue] });
  const session = new ScanSession(job({ route: 'job', isSame, lookUp, document: { readAgain } } as never), {} as never, 'screen', () => {});
  session.begin({ sn: 'XS1', label: 'XS1' });
  session.readAgain();
  await session.read('A');
  expect(session.work).toMatchObject({ lines: [{ barcodeNum: ['A'] }] });
  answer();
  await waitFor(() => expect(session.work).toMatchObject({ party: '春晖', lines: [{ barcodeNum: ['A'] }] }));
});

test.each([
  ['a box of a pallet that was read', ['P', 'P-1']],
  ['the pallet of a box that was read', ['P-1', 'P']],
])('%s counts once', async (_case, codes) => {
  const codeOf = async (code: string) => (code === 'P' ? { code } : { code, pallet: 'P' });
  const lookUp = async () => ({ goods: [glue] });
  const session = new ScanSession(job<GoodsToIssue>({ route: 'job', isSame, codeOf, lookUp } as never), {} as never, 'screen', () => {});
  await Promise.all(codes.map(session.read));
  expect(session.work.lines).toMatchObject([{ barcodeNum: [codes[0]] }]);
});

test('goods that a colleague has issued meanwhile come off the work', async () => {
  const moved: string[] = [];
  const lookUp = async ({ code }: { code: string }): Promise<{ goods: GoodsToIssue[] }> => {
    if (moved.includes(code)) throw '该货品不在库中';
    return { goods: [glue] };
  };
  const session = new ScanSession(job<GoodsToIssue>({ route: 'job', isSame, lookUp } as never), {} as never, 'screen', () => {});
  await Promise.all(['A', 'B'].map(session.read));
  open(() => null);
  session.setBack(true);
  moved.push('A', 'C');
  void session.read('C');
  await tap('确认');
  expect(session.work.lines).toMatchObject([{ quantity: 6 }]);
  await session.read('A');
  expect(session.work.lines).toMatchObject([{ quantity: 3, barcodeNum: ['B'] }]);
});

const lost = '网络连接失败，请检查网络后重试';

test.each([
  ['come off work that was refused, if the user agrees', '货品已出库', '该货品不在库中', [['B']]],
  ['come off if they lie elsewhere by now', '货品不在该库位', { ...glue, warehouseId: 'B' }, [['B']]],
  ['stay if nobody can say so', '货品已出库', lost, [['A', 'B'], ['A']]],
  ['stay if that may have been this work', lost, '该货品不在库中', [['A', 'B'], ['A']]],
])('goods that have left meanwhile %s', async (_what, refusal, state, left) => {
  // The first code is that of a pack with two products.
  const lookUp = jest.fn(async ({ code }: { code: string }) => ({ goods: code === 'A' ? [glue, tiles] : [glue] }));
  const submit = operation({ point: '修改', send: () => ({ method: () => Promise.reject(refusal), body: {} }) });
  const page = { routeParams: {}, gestureEnabled: () => {} };
  const session = new ScanSession({ isSame, lookUp, submit } as never, page as never, 'screen', () => {});
  await Promise.all(['A', 'B'].map(session.read));
  lookUp.mockImplementation(async ({ code }) => {
    if (code === 'A' && typeof state === 'string') throw state;
    return { goods: [code === 'A' ? state : glue] as (typeof glue)[] };
  });
  open(() => null);
  void session.submit();
  await tap('是');
  if (left.length < 2) {
    await screen.findByText('条码A的货品可能已被处理或移走，要从作业中移除吗？');
    await tap('是');
  }
  await session.allRead();
  expect(session.work.lines.map(({ barcodeNum }) => barcodeNum)).toEqual(left);
  // After a lost answer, nothing is looked up in vain.
  if (refusal === lost) expect(lookUp).toHaveBeenCalledTimes(2);
});

test('goods that left with a lost answer come off, so that those read since can follow', async () => {
  const gone: string[] = [];
  const lookUp = async ({ code }: { code: string }) => (gone.includes(code) ? Promise.reject('该货品不在库中') : { goods: [glue] });
  const submit = operation({ point: '修改', send: () => ({ method: () => Promise.reject(gone.length ? '货品已出库' : lost), body: {} }) });
  const page = { routeParams: {}, gestureEnabled: () => {} };
  const session = new ScanSession({ isSame, lookUp, submit } as never, page as never, 'screen', () => {});
  await session.read('A');
  open(() => null);
  void session.submit();
  await tap('是');
  await session.allRead();
  gone.push('A');
  await session.read('B');
  void session.submit();
  await tap('再次提交');
  await screen.findByText('条码A的货品可能已被处理或移走，要从作业中移除吗？');
  await tap('是');
  await session.allRead();
  expect(session.work.lines).toMatchObject([{ barcodeNum: ['B'] }]);
});

test('a document whose answer has no rows can be worked on, and a label without goods is none', () => {
  const answer = { bo: [], documentCode: 'XS1', sponsor: '春晖' };
  expect(foundGoods({ ...answer, codeType: 'DOCUMENT' }).document).toMatchObject({ sn: 'XS1', party: '春晖' });
  expect(foundGoods({ ...answer, codeType: 'PRODUCT' }).document).toBeUndefined();
});

test('what the answer to its goods says of a document completes the one that was chosen', async () => {
  const found = { sn: 'XS1', label: 'XS1', storageOutPlanId: '5' };
  const lookUp = async () => ({ goods: [glue], document: found });
  const session = new ScanSession(job<GoodsToIssue>({ route: 'job', isSame, lookUp } as never), {} as never, 'screen', () => {});
  session.begin({ sn: 'XS1', label: '销售订单：XS1', storageOutPlanId: undefined } as WorkDocument);
  await session.read('A');
  expect(session.work.document).toMatchObject({ label: '销售订单：XS1', storageOutPlanId: '5' });
});

/** Reads a code, as the reader of a terminal does. */
const read = (code: string): void => fireEvent(screen.getByLabelText('条码'), 'submitEditing', { nativeEvent: { text: code } });

test('goods leave by their codes: twice counts once, and what another document asks for is asked about', async () => {
  const held = stocks.find(({ productId, batch }) => productId === '7001' && batch === 'B1201')!;
  const before = held.stock;
  open(VodidiStorageScanStockout, { authorityId: 7, pointList });
  // The codes are read faster than the server answers.
  act(() => ['BX7001-1', 'BX7001-2', 'BX7001-1'].forEach(read));
  await screen.findByText('x24片');
  await screen.findByText('不能重复扫货品码或包装码');
  act(() => read('BX7005-1'));
  await screen.findByText('您正在更换作业单据,如确定继续,前一单据作业内容将删除');
  await tap('否');
  act(() => read('NOTHING'));
  await screen.findByText('单据号不存在');
  await tap('确认');
  await tap('提交');
  await tap('是');
  await waitFor(() => expect(held.stock).toBe(before - 24));
  await screen.findByText('请扫描商品条码');
  // The goods have left the warehouse.
  act(() => read('BX7001-1'));
  await screen.findByText('该货品不在库中');
});

test('boxes that are not counted are named one after the other, and the next one waits', async () => {
  const reasons = ['网络连接失败，请检查网络后重试', '该货品不在库中'];
  const lookUp = jest.spyOn(scanning.vodidiBarcode, 'scanSnAndProductByOut');
  for (const reason of reasons)
    lookUp.mockImplementationOnce(() => {
      throw reason;
    });
  open(VodidiStorageScanStockout, { authorityId: 7, pointList });
  act(() => ['BX7002-1', 'BX7002-2', 'BX7002-3'].forEach(read));
  await screen.findByText('条码BX7002-1没有扫上');
  await screen.findByText(reasons[0]!);
  // Many read it again before they confirm.
  act(() => read('BX7002-1'));
  await tap('确认');
  await screen.findByText('条码BX7002-2没有扫上');
  await screen.findByText(reasons[1]!);
  expect(screen.queryByText('x6片')).toBeNull();
  // Whoever doesn't watch the screen scans it once more.
  act(() => read('BX7002-2'));
  await tap('确认');
  await screen.findByText('x12片');
  expect(lookUp).toHaveBeenCalledTimes(4);
  screen.unmount();
});

test('of a pallet with refused goods, what comes before them is counted, and the user reads what is not', async () => {
  const goods = ['瓷砖', '釉料', '刀轮'].map((productName) => ({ productId: productName, productName, num: 1 }));
  const allot = (item: GoodsToIssue): GoodsToIssue => {
    if (item.productName === '釉料') throw '移库量不能大于计划量0片';
    return item;
  };
  const lookUp = async () => ({ goods });
  const session = new ScanSession(job<GoodsToIssue>({ route: 'job', isSame, allot, lookUp } as never), {} as never, 'screen', () => {});
  open(() => null);
  void session.read('P');
  await screen.findByText('条码P中的【釉料】和其后的货品没有扫上');
  await screen.findByText('移库量不能大于计划量0片');
  expect(session.work.lines).toMatchObject([{ productName: '瓷砖' }]);
});

test('work that was left is there again, for its own account alone, and so is the doubt whether it was sent', async () => {
  const submit = jest.spyOn(scanning.vodidiBarcode, 'stockOutAndProductAdd');
  submit.mockImplementationOnce(() => {
    throw '网络连接失败，请检查网络后重试';
  });
  const signIn = (uname: string): void => void appStore.dispatch({ type: 'SET_USERINFO', userInfo: { cid: '2001', uname } });
  signIn('wangfang');
  open(VodidiStorageScanStockout, { authorityId: 7, pointList });
  act(() => read('BX7004-1'));
  await screen.findByText('x2把');
  await tap('提交');
  await tap('是');
  await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
  screen.unmount();
  signIn('chenjing');
  expect(await findUnfinished('screen', stockOutJobs)).toBe(-1);
  signIn('wangfang');
  open(VodidiStorageScanStockout, { authorityId: 7, pointList });
  await screen.findByText('x2把');
  await tap('提交');
  await tap('取消', -1);
  expect(submit).toHaveBeenCalledTimes(1);
  await tap('提交');
  await tap('再次提交');
  await screen.findByText('请扫描商品条码');
  expect(submit).toHaveBeenCalledTimes(2);
});

test('after a lost answer the goods that were sent are in doubt, also in new work, and no others', async () => {
  const send = jest
    .fn(async () => {})
    .mockRejectedValueOnce('网络连接失败，请检查网络后重试')
    .mockRejectedValueOnce('货品已出库');
  const submit = operation({ point: '修改', send: () => ({ method: send, body: {} }) });
  const page = { routeParams: {}, gestureEnabled: () => {} };
  const session = new ScanSession({ isSame, picksLines: true, submit } as never, page as never, 'screen', () => {});
  const line = (code: string, check: boolean) => ({ quantity: 1, barcodeNum: [code], check });
  open(() => null);
  session.change({ lines: [line('A', true), line('B', false)] });
  void session.submit();
  await tap('是');
  await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
  session.change({ lines: [line('A', true), line('B', true)] });
  void session.submit();
  await tap('再次提交');
  await screen.findByText('货品已出库');
  session.change({ lines: [line('A', false), line('B', true)] });
  void session.submit();
  await tap('是');
  await waitFor(() => expect(session.work.lines).toHaveLength(1));
  session.begin({ sn: 'A', label: '' }, [line('A', true)]);
  void session.submit();
  await tap('再次提交');
  await waitFor(() => expect(session.work.lines).toEqual([]));
  expect(send).toHaveBeenCalledTimes(4);
});

test('labels that a terminal reads twice are asked about once each, also while they wait for one another', async () => {
  const codeOf = jest.fn(async (code: string) => ({ code }));
  const lookUp = async ({ code }: { code: string }) => ({ goods: [{ productId: code, num: 1 }] });
  const session = new ScanSession({ isSame, codeOf, lookUp } as never, {} as never, 'screen', () => {});
  ['A', 'A', 'B', 'B'].forEach((code) => void session.read(code));
  await session.allRead();
  expect(codeOf.mock.calls.map(([code]) => code)).toEqual(['A', 'B']);
});

test.each<[string, (session: ScanSession) => void, string[]]>([
  ['new work', (session) => session.clear(), ['A']],
  ['taking it back', (session) => session.setBack(true), ['B']],
])('a code that is still being looked up counts once more for %s', async (_what, change, left) => {
  const lookUp = async ({ code }: { code: string }) => ({ goods: [{ productId: code, num: 1 }] });
  const session = new ScanSession({ isSame, lookUp } as never, {} as never, 'screen', () => {});
  await session.read('B');
  void session.read('A');
  await Promise.resolve();
  change(session);
  await session.read('A');
  expect(session.work.lines.flatMap(({ barcodeNum }) => barcodeNum)).toEqual(left);
});

test('another department begins work of its own', async () => {
  open(VodidiStorageScanStockout, { authorityId: 7, pointList, path: 'VodidiStockoutUse' });
  await type('领用部门', '工程部');
  closeKeyboard();
  act(() => read('BX7005-1'));
  await screen.findByText('x5把');
  await type('领用部门', '质检部');
  closeKeyboard();
  await tap('否');
  await screen.findByText('x5把');
  await type('领用部门', '质检部');
  closeKeyboard();
  await tap('是');
  await screen.findByText('请扫描商品条码');
  expect(screen.getByLabelText('领用部门')).toHaveDisplayValue('质检部');
});

test('whoever may not change anything on the page has the server decide on what they have scanned', async () => {
  open(VodidiStorageScanStockout, { authorityId: 7, pointList: pointsOf(['查询']) });
  act(() => read('BX7002-3'));
  await screen.findByText('x6片');
  await tap('提交');
  await tap('是');
  await screen.findByText('请扫描商品条码');
});
