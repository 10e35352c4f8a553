import { act, screen, waitFor } from '@testing-library/react-native';
import type { ToolingLoan } from '@/api/records/equipment/tooling';
import { numberMessage } from '@/components/form/entries';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { pieces } from '@/screens/vodidi/equipment/kit/pieces';
import { budgetField, repairEntry, repairValues } from '@/screens/vodidi/equipment/tooling/RepairDialog';
import { pieceChoice, quantityOf } from '@/screens/vodidi/equipment/tooling/tooling';
import { issueOf, returnOf, singly } from '@/screens/vodidi/equipment/tooling/toolingMoves';
import { holdingAny, lacksAny, onlyWay, toPlaces } from '@/screens/vodidi/equipment/tooling/toolingPlaces';
import {
  VodidiFrockBorrow,
  VodidiFrockBorrowDetail,
  VodidiFrockRepair,
  VodidiFrockScrap,
} from '@/screens/vodidi/equipment/tooling/toolingScreens';
import { isNumber } from '@/vocabulary/quantities';
import { organization } from '../../server/handlers/organization';
import { stock } from '../../server/handlers/stock';
import { storageRules } from '../../server/handlers/issuing/rules';
import { toolingBills } from '../../server/handlers/equipment/tooling';
import { loans, repairs, scraps } from '../../server/world/equipment/tooling';
import { findPiece, toolingTypes } from '../../server/world/equipment/toolingPieces';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

beforeEach(() => connectStandIn([toolingBills, organization, stock, storageRules], 'cuiyongsheng'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
  jest.restoreAllMocks();
});

const points = { pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

const piece = (frockProductId: string, frockProductNo: string, id?: string) => ({
  ...pieceChoice({ frockProductId, productName: `模具${frockProductId}`, frockProductNo }),
  id,
});
const choose = (...pieces: ReturnType<typeof piece>[]) => ({ value: pieces });
const warehouse = { label: '工装仓', value: '1' };
const areaLocation = {
  value: [
    { label: '工装仓', value: '1' },
    { label: '01架', value: '12' },
  ],
};

describe('pieces that leave the stock', () => {
  const loan: ToolingLoan = { id: '5', pendingOutNum: 2 };
  // The plan names products, and the first line already has its piece.
  const planned: ToolingLoan = {
    id: '6',
    pendingOutNum: 3,
    dateSource: 'APS',
    frockBorrowMamagerProductEntities: [
      { id: '61', frockProductId: 'A', frockProductNo: '1' },
      { id: '62', frockProductId: 'B' },
      { id: '63', frockProductId: 'A' },
    ],
  };

  test.each([
    ['请选择仓库名称', loan, { areaLocation, pieces: choose(piece('A', '1')) }],
    ['请选择库区库位', loan, { warehouse, pieces: choose(piece('A', '1')) }],
    ['请选择出库工装', loan, { warehouse, areaLocation }],
    ['出库数量不能大于待出库量', loan, { warehouse, areaLocation, pieces: choose(piece('A', '1'), piece('A', '2'), piece('A', '3')) }],
    ['出库所选工装错误', planned, { warehouse, areaLocation, pieces: choose(piece('C', '1')) }],
    // The second piece would take the line whose piece is already out.
    ['出库所选工装错误', planned, { warehouse, areaLocation, pieces: choose(piece('A', '2'), piece('A', '3')) }],
  ])('%s', (fault, given, values) => expect(() => issueOf(given, values)).toThrow(fault));

  test('take the next open line of their product', () => {
    const { frockBorrowMamagerItemProductEntities: issued } = issueOf(planned, {
      warehouse,
      areaLocation,
      pieces: choose(piece('A', '7'), piece('B', '8')),
    });
    expect(issued.map(({ sourceFromId }) => sourceFromId)).toEqual(['63', '62']);
  });

  test('take the lines from the first on, where planning has numbered them all', () => {
    const lines = planned.frockBorrowMamagerProductEntities!.map((line, index) => ({ ...line, frockProductNo: `P${index}` }));
    const pieces = choose(piece('A', '7'), piece('B', '8'), piece('A', '9'));
    const issued = issueOf({ ...planned, frockBorrowMamagerProductEntities: lines }, { warehouse, areaLocation, pieces });
    expect(issued.frockBorrowMamagerItemProductEntities.map(({ sourceFromId }) => sourceFromId)).toEqual(['61', '62', '63']);
  });

  test('leave the lines alone whose pieces are out already, where all are numbered', () => {
    const all = planned.frockBorrowMamagerProductEntities!.map((line, index) => ({ ...line, frockProductNo: `P${index}` }));
    const issue = (frockProductNo: string, offered: string[]) =>
      issueOf(
        { ...planned, frockBorrowMamagerProductEntities: all },
        { warehouse, areaLocation, pieces: choose(piece('A', frockProductNo)), offered: offered.map((number) => piece('A', number)) },
      ).frockBorrowMamagerItemProductEntities.map(({ sourceFromId }) => sourceFromId);
    // P0 is already out.
    expect(issue('P7', ['P2', 'P7'])).toEqual(['63']);
    expect(issue('P2', ['P0', 'P2'])).toEqual(['63']);
  });

  test('name their place once, and the lines that were borrowed, also where nobody says how many are left', () =>
    expect(
      issueOf({ ...loan, pendingOutNum: undefined }, { warehouse, areaLocation, pieces: choose(piece('A', '1', '51')) }),
    ).toMatchObject({
      id: '5',
      warehouseId: '1',
      warehouseName: '工装仓 01架',
      warehouseOutId: '12',
      warehouseOutName: '01架',
      frockBorrowMamagerItemProductEntities: [{ frockProductId: 'A', frockProductNo: '1', sourceFromId: '51' }],
    }));
});

test('scanned pieces come back one by one', () => {
  const pieces = choose(piece('A', '1'), piece('A', '2'), piece('B', '1'));
  const { storageFrockBorrowManagerReturns: returns } = singly(returnOf({ id: '5' }, { warehouse, areaLocation, pieces }));
  expect(returns.map((each) => each.frockBorrowMamagerItemProductEntities.map(({ frockProductNo }) => frockProductNo))).toEqual([
    ['1'],
    ['2'],
    ['1'],
  ]);
  expect(returns[2]).toMatchObject({
    itemId: '5',
    warehouseName: '工装仓',
    frockBorrowMamagerItemProductEntities: [{ id: '', className: '' }],
  });
});

describe('places', () => {
  const node = (warehouseId: string, stockMap?: Record<string, number>, children: object[] = []) => ({
    warehouseId,
    warehouseName: warehouseId,
    stockMap,
    children,
  });

  test.each([
    ['one location in one area', [node('A', {}, [node('1')])], ['A', '1']],
    ['an area without locations', [node('A')], ['A']],
    ['two locations', [node('A', {}, [node('1'), node('2')])], []],
    ['two areas', [node('A'), node('B')], []],
  ])('%s', (_case, tree, way) => expect(onlyWay(toPlaces(tree)).map(({ value }) => value)).toEqual(way));

  test('that say nothing of what they hold may hold any, whatever stands above them', () => {
    const tree = toPlaces([
      node('A', {}, [node('1', { 9: 1 })]),
      node('B', { 9: 0 }, [node('2', {})]),
      node('C', {}, [node('3', { 9: 0 })]),
    ]);
    expect(holdingAny(tree, [9]).map(({ value, children }) => [value, children?.length])).toEqual([
      ['A', 1],
      ['B', 1],
    ]);
  });

  test('that hold nothing of a loan are not offered, nor more than they hold', () => {
    const tree = toPlaces([node('A', { 9: 2 }, [node('1', { 9: 0 }), node('2', { 9: 2 })]), node('B', { 9: 0, 8: 4 }), node('C')]);
    const held = holdingAny(tree, [9]);
    expect(held.map(({ value }) => value)).toEqual(['A', 'C']);
    expect(held[0]?.children?.map(({ value }) => value)).toEqual(['2']);
    const three = ['1', '2', '3'].map((number) => piece('9', number));
    expect([lacksAny(held[0]!, three), lacksAny(held[0]!, three.slice(1)), lacksAny(held[1]!, three)]).toEqual([true, false, false]);
  });
});

test.each(['0', '01', '1.5', '', '1,0'])('"%s" pieces are none', (value) => expect(isNumber(value, pieces)).toBe(false));

test('no more pieces are lent than were chosen', () => {
  const chosen = choose(piece('A', '1'), piece('A', '2'));
  expect(quantityOf({ value: '2' }, chosen)).toBe(2);
  expect(() => quantityOf({ value: '9' }, chosen)).toThrow('数量不能大于所选工装的数量');
});

describe('repairs', () => {
  const entry = (budget: string, rate = 13) => repairEntry({ budget: { value: budget }, supplier: { value: '7', label: '修理厂', rate } });

  test.each(['0', '0.00', '1000000', '1.234', '1,200'])('a budget of "%s" is refused', (value) =>
    expect(numberMessage([budgetField], { budget: { value } })).toBe('维修预算大于零6位以下的数字(两位小数)'),
  );
  test('go through a correction unchanged, with the tax as a fraction', () => {
    const sent = entry('123456.78', 13);
    expect(sent).toMatchObject({ budgetMoney: '123456.78', taxMoney: 0.13 });
    expect(repairEntry(repairValues(sent))).toEqual(sent);
  });
});

/** The camera reads the next of these codes each time it is opened. */
const scans = (...codes: string[]) =>
  jest.spyOn(scannerLayer, 'showScanner').mockImplementation((onRead) => {
    const barcodeNum = codes.shift();
    if (barcodeNum) setTimeout(() => onRead?.({ type: 'QRCode', barcodeNum }));
    return { close: () => {} };
  });

test('a company without types of tooling gets the usual ones', async () => {
  toolingTypes.length = 0;
  open(VodidiFrockBorrow, points);
  await press('新增');
  await press(/^工装类型/);
  await pick('模具');
  await press(/^工装信息/);
  await tap('压砖模具 600×600 MJ-01');
  await tap('压砖模具 600×600 MJ-02');
  await tap('确定(2)');
  await screen.findByDisplayValue('2');
});

test('borrowed pieces are issued and come back by their codes', async () => {
  const loan = loans.find(({ status, planNum, dateSource }) => status === 'APPROVED' && planNum === 2 && !dateSource)!;
  scans('tooling:9103:JJ-01', 'tooling:9101:MJ-01', 'tooling:9101:MJ-01', 'tooling:9101:MJ-02');
  open(VodidiFrockBorrow, points);
  await tap('待出库');
  await tap('扫码出库');
  await screen.findByText('扫码对象错误，请核实后再扫');
  await press('扫码填写出库工装');
  await screen.findByText('A区 / 01架');
  await press('扫码填写出库工装');
  await screen.findByText('重复扫码');
  await press('扫码填写出库工装');
  await screen.findByText('压砖模具 600×600 MJ-01 / 压砖模具 600×600 MJ-02');
  await tap('确定');
  await waitFor(() => expect(loan.status).toBe('OUT_CLOSING'));

  screen.unmount();
  open(VodidiFrockBorrow, { ...points, tabIndex: 'OUT_CLOSING' });
  await tap('扫码归还');
  scans('800201');
  await press('扫码填写仓库名称');
  await screen.findByText('库区库位必须选到最后一级');
  scans('8008');
  await press('扫码填写仓库名称');
  // The warehouse has no areas, so its name also stands for the area.
  await waitFor(() => expect(screen.getAllByText('临时仓')).toHaveLength(2));
  scans('tooling:9101:MJ-01', 'tooling:9101:MJ-02');
  await press('扫码填写归还');
  await screen.findByText('压砖模具 600×600 MJ-01');
  await press('扫码填写归还');
  await screen.findByText('压砖模具 600×600 MJ-01 / 压砖模具 600×600 MJ-02');
  await tap('确定');
  await waitFor(() => expect(loan.status).toBe('INPUT_CLOSING'));
  expect(findPiece('9101', 'MJ-01')).toMatchObject({ state: 'STOCK', placeId: '8008' });
});

test('of a loan that was issued in part only the rest is offered', async () => {
  const { id } = loans.find(({ status, borrowNum }) => status === 'APPROVED' && borrowNum)!;
  scans('tooling:9102:PQ-01', 'tooling:9102:PQ-02');
  open(VodidiFrockBorrowDetail, { ...points, id, tabValue: 'APPROVED' });
  await tap('扫码出库');
  await screen.findByText('扫码对象错误，请核实后再扫');
  await press('扫码填写出库工装');
  await screen.findByText(/ PQ-02$/);
});

test.each([
  ['has come back already', { returnNum: 1 }],
  ['never left, since fewer were needed than named,', { borrowNum: 1 }],
])('what %s is not offered to be taken back', async (_what, figures) => {
  const [loan, piece] = [loans.find(({ status }) => status === 'OUT_CLOSING')!, findPiece('9103', 'JJ-03')];
  const before = structuredClone([loan, piece]);
  Object.assign(loan, figures);
  Object.assign(piece, { state: 'STOCK', placeId: '8008' });
  open(VodidiFrockBorrow, { ...points, tabIndex: 'OUT_CLOSING' });
  await tap('归还入库');
  await press(/^仓库名称/);
  await tap('原材料仓');
  await press(/^归还/);
  await screen.findByRole('checkbox', { name: /JJ-04/ });
  expect(screen.queryByRole('checkbox', { name: /JJ-03/ })).toBeNull();
  Object.assign(loan, before[0]);
  Object.assign(piece, before[1]);
});

test('whoever is refused because a colleague was faster goes on with the pieces that are still out', async () => {
  const [loan, piece] = [loans.find(({ status }) => status === 'OUT_CLOSING')!, findPiece('9103', 'JJ-03')];
  const before = structuredClone([loan, piece]);
  open(VodidiFrockBorrow, { ...points, tabIndex: 'OUT_CLOSING' });
  await tap('归还入库');
  await press(/^仓库名称/);
  await pick('临时仓');
  await press(/^归还/);
  await tap('磨边定位夹具 JJ-03');
  await tap('磨边定位夹具 JJ-04');
  await tap('确定(2)');
  Object.assign(loan, { returnNum: 1 });
  Object.assign(piece, { state: 'STOCK', placeId: '8008' });
  await tap('确定');
  await screen.findByText('磨边定位夹具 JJ-04');
  Object.assign(loan, before[0]);
  Object.assign(piece, before[1]);
});

test('of planned pieces without a number each comes back by itself', async () => {
  const loan = loans.find(({ status }) => status === 'OUT_CLOSING')!;
  const { frockBorrowMamagerProductEntities: lines } = loan;
  Object.assign(loan, { dateSource: 'APS', frockBorrowMamagerProductEntities: lines?.map(({ frockProductNo: _number, ...line }) => line) });
  open(VodidiFrockBorrow, { ...points, tabIndex: 'OUT_CLOSING' });
  await tap('归还入库');
  await press(/^仓库名称/);
  await tap('原材料仓');
  await press(/^归还/);
  await screen.findAllByRole('checkbox', { name: '磨边定位夹具' });
  await tap('磨边定位夹具', 0);
  await tap('磨边定位夹具', 1);
  await tap('确定(2)');
  Object.assign(loan, { dateSource: undefined, frockBorrowMamagerProductEntities: lines });
});

test('of several scanned pieces all come back, or none', () => {
  const { storageScanReturnFrockBorrowManager: scan } = toolingBills.vodidiStorage;
  const loan = loans.find(({ status }) => status === 'OUT_CLOSING')!;
  const returned = ['JJ-03', 'JJ-02'].map((frockProductNo) => ({
    itemId: loan.id,
    warehouseOutId: '8008',
    frockBorrowMamagerItemProductEntities: [{ frockProductId: '9103', frockProductNo }],
  }));
  const send = () => scan({ storageFrockBorrowManagerReturns: returned as Parameters<typeof scan>[0]['storageFrockBorrowManagerReturns'] });
  expect(outcome(send)).toMatch('JJ-02不是该单借用的工装');
  expect([findPiece('9103', 'JJ-03').state, loan.returnNum]).toEqual(['BORROWED', 0]);
});

test.each([
  ['cancelled', 'cancelFrockRepairManager'],
  ['finished', 'finishFrockRepairManager'],
] as const)('a repair that is %s gives its piece back, to whoever has borrowed it', (_what, end) => {
  const { approvalFrockRepairManager: approve, findFrockBorrowProductNoByAttributeTypeId: free, ...methods } = toolingBills.vodidiStorage;
  const numbers = () => free({ attributeTypeId: '2' }).map(({ frockProductNo }) => frockProductNo);
  const before = numbers();
  const id = 'under way';
  const frockRepairManagerProductNoEntities = ['JJ-01', 'JJ-04'].map((frockProductNo) => ({ frockProductNo }));
  const waiting = { ...repairs[0]!, id, status: 'PENGING_APPROVAL', frockProductId: '9103', frockRepairManagerProductNoEntities } as const;
  repairs.unshift(waiting, { ...waiting, id: 'again' });
  const agree = (repair: string) =>
    approve({ ids: [repair], approvalOperate: 'Agree', description: '' } as Parameters<typeof approve>[0], 'shenguoping');
  agree(id);
  expect(outcome(() => agree('again'))).toMatch('JJ-01正在维修');
  expect(numbers()).toEqual(before.filter((number) => number !== 'JJ-01'));
  methods[end]({ id, ids: [id], realMoney: 5 } as never);
  expect(numbers()).toEqual(before);
  expect(findPiece('9103', 'JJ-04').state).toBe('BORROWED');
  repairs.splice(0, 2);
});

test('scrap names the pieces themselves, and where they are shown to lie', async () => {
  open(VodidiFrockScrap, points);
  await press('新增');
  await press(/^工装类型/);
  await pick('夹具');
  await press(/^仓库名称/);
  await pick('临时仓');
  // Without areas, the warehouse is its own area and location.
  await waitFor(() => expect(screen.getAllByText('临时仓')).toHaveLength(3));
  await press(/^工装信息/);
  await tap('磨边定位夹具 JJ-02');
  await tap('确定(1)');
  await type('报废原因', '磨损');
  await tap('确定');
  await waitFor(() =>
    expect(scraps[0]).toMatchObject({
      warehouseOutId: '8008',
      scrapNum: 1,
      scrapReason: '磨损',
      frockScrapManagerProductEntityList: [{ frockProductId: '9103', frockProductNo: 'JJ-02' }],
    }),
  );
});

test.each([
  ['scrap', VodidiFrockScrap, '新增', 'getChildrenWarehouseByParentId'],
  ['what comes back', VodidiFrockBorrow, '归还入库', 'getWarehoseAllReturn'],
] as const)('a late answer does not put %s into another warehouse', async (_case, Screen, title, method) => {
  let answer = (): void => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  const places = { ...storageRules.vodidiStorage, ...stock.vodidiStorage, ...toolingBills.vodidiStorage } as Record<string, any>;
  const slowly = async (asked: Record<string, unknown>): Promise<unknown> => {
    if ([asked['warehouseParentId'], asked['warehouseId']].includes('8008')) await late;
    return places[method](asked);
  };
  connectStandIn([{ vodidiStorage: { [method]: slowly } }, toolingBills, organization, stock, storageRules], 'cuiyongsheng');
  open(Screen, { ...points, tabIndex: 'OUT_CLOSING' });
  await (title === '新增' ? press(title) : tap(title));
  await press(/^仓库名称/);
  await pick('临时仓');
  await press(/^仓库名称/);
  await pick('原材料仓');
  await act(async () => answer());
  await waitFor(() => expect(screen.queryByText('正在加载中...')).toBeNull());
  expect(screen.queryByText('临时仓')).toBeNull();
});

test('whoever decides on a repair reads its document, and can go back to it', async () => {
  open(VodidiFrockRepair, points);
  await tap('审批中');
  await tap('查看', 1);
  await screen.findByText('当前数据没有模版');
  await tap('审批');
  await tap('审批', -1);
  await screen.findByText('同意');
  await tap('返回');
  await waitFor(() => expect(screen.queryByText('同意')).toBeNull());
  await tap('取消', -1);
  await waitFor(() => expect(screen.queryAllByText('查看')).toHaveLength(2));
});
