import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { CharacterReport } from '@/api/records/mom/packages';
import { numberMessage } from '@/components/form/entries';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { socket, type StompClient, type StompMessage } from '@/core/socket';
import { type Page } from '@/documents/operation';
import { Codes } from '@/screens/mom/kit/useCodes';
import { AssemblyWork } from '@/screens/mom/reporting/assembly/AssemblyWork';
import { assembled, checkComplete, figuresOf, recoiled, withMessage } from '@/screens/mom/reporting/assembly/assemblyRules';
import { characterReport, holdPiece, type PackageEnds } from '@/screens/mom/reporting/packages/characterScan';
import { type CountedPackage, countPackage, fillsPackage, packageReport } from '@/screens/mom/reporting/packages/packageScan';
import {
  MomScanReportAssembly,
  MomScanReportCharacter,
  MomScanReportPackage,
  MomWholeLineReport,
  MomWorkRecord,
} from '@/screens/mom/reporting/screens';
import { lineReport } from '@/screens/mom/reporting/wholeLine/lineReport';
import { componentFields, submission } from '@/screens/mom/reporting/workRecords/recordFields';
import { momProductionLists } from '../../server/handlers/mom/production';
import { momReporting } from '../../server/handlers/mom/reporting';
import { page as pageOf } from '../../server/handlers/page';
import { assemble, componentsOf, printAgain, submitAssembly } from '../../server/world/mom/assembly';
import { reportPieces } from '../../server/world/mom/packages';
import { groupStaff, procedures, report, reports, stateOf } from '../../server/world/mom/production';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([momProductionLists, momReporting], 'chenjing'));
afterEach(() => {
  Toast.hide();
  act(() => Layer.closeAll());
  jest.restoreAllMocks();
});

const page = { authorityId: 7, pointList: pointsOf(['查询']) };
const entry = (value: unknown, label = String(value)) => ({ label, value });
const row: LineProcedureRow = { id: '1', lineManufactureOrderId: '2', procedureAttributeId: '3', waitProductionQuantity: 10 };

describe('packages', () => {
  const found = { scanCode: 'A', quantity: 3 };
  const counted = (...counts: number[]): CountedPackage[] => counts.map((count) => ({ ...found, count }));

  test.each([
    [[], 'scan', [1]],
    [[2], 'scan', [3]],
    [[3], 'scan', '扫码作业量已超待包装量'],
    [[], 'recoil', '这是一条非法指令,请核实后再扫'],
    [[1], 'recoil', [0]],
    [[0], 'recoil', '作业量为0不可反冲'],
  ] as const)('with counts of %j and one more %s', (before, mode, expected) => {
    const after = outcome(() => countPackage(counted(...before), found, mode).map(({ count }) => count));
    expect(after).toEqual(expected);
  });

  test('are full once the last unit was scanned, but never with their first one', () => {
    expect(fillsPackage(counted(2), counted(3), found)).toBe(true);
    expect(fillsPackage(counted(1), counted(2), found)).toBe(false);
    expect(fillsPackage([], [{ ...found, quantity: 1, count: 1 }], { ...found, quantity: 1 })).toBe(false);
  });

  test('that were taken back whole are left out', () => {
    expect(outcome(() => packageReport(row, counted(0)))).toBe('请先扫包装信息');
    expect(packageReport(row, [...counted(0), { scanCode: 'B', count: 2 }]).appScanPageCodeDtoList).toEqual([
      expect.objectContaining({ scanCode: 'B', number: 2 }),
    ]);
  });

  /** Reads a code, after the time that a person needs for the next piece. */
  const scan = (text: string): void => {
    const time = Date.now() + 300;
    jest.spyOn(Date, 'now').mockReturnValue(time);
    fireEvent(screen.getByLabelText('条码'), 'submitEditing', { nativeEvent: { text } });
  };

  test('that are full report themselves, and the page waits for the next one', async () => {
    const send = jest.spyOn(momReporting.momProduction, 'scanPageReport');
    open(MomScanReportPackage, page);
    await tap('报产');
    await tap('自动提交');
    await screen.findByLabelText('条码');
    scan('BZ7002-1');
    await screen.findByText('1/3');
    // A terminal reads faster than the server answers.
    scan('NOTHING');
    scan('BZ7002-1');
    scan('BZ7002-1');
    await screen.findByText('条码NOTHING没有扫上');
    expect(send).not.toHaveBeenCalled();
    await tap('确认');
    await waitFor(() => expect(send).toHaveBeenCalledTimes(1));
    await waitFor(() => expect(screen.queryByText(/\/3$/)).toBeNull());
    expect(screen.getByLabelText('条码')).toBeTruthy();
  });

  test('whose automatic report was not answered are not reported again unasked', async () => {
    const send = jest.spyOn(momReporting.momProduction, 'scanPageReport').mockImplementation(() => {
      throw '网络连接失败，请检查网络后重试';
    });
    open(MomScanReportPackage, page);
    await tap('报产');
    await tap('自动提交');
    for (let count = 0; count < 4; count++) scan('BZ7002-3');
    await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
    await tap('提交');
    await tap('再次提交');
    await waitFor(() => expect(send).toHaveBeenCalledTimes(2));
  });
});

test('a label that a terminal reads twice counts once, and once more for the next piece and for taking it back', async () => {
  jest.spyOn(scannerLayer, 'showScanner').mockReturnValue({ close: () => {} });
  const now = jest.spyOn(Date, 'now').mockReturnValue(1000);
  const modes: string[] = [];
  const codes = new Codes(() => {});
  codes.readBy(async (_code, mode) => modes.push(mode));
  const readTwice = (): void => ['A', 'A'].forEach(codes.take);
  readTwice();
  now.mockReturnValue(1300);
  readTwice();
  codes.openCamera('recoil');
  readTwice();
  await new Promise<void>((resolve) => codes.submit(async () => resolve()));
  expect(modes).toEqual(['scan', 'scan', 'recoil']);
});

describe('the ends of a package', () => {
  const [first, last, other] = [{ productId: '1' }, { productId: '2' }, { productId: '3' }];

  test.each<[PackageEnds, { productId?: string }, 'scan' | 'recoil', unknown]>([
    [{}, first, 'scan', { first }],
    [{ first }, last, 'scan', { first, last }],
    [{ first, last }, other, 'scan', { first, last: other }],
    [{ first, last }, last, 'recoil', {}],
    [{ first, last }, other, 'recoil', '已扫的首件码和此码不一致'],
    [{ first }, other, 'recoil', '已扫的码和此码不一致'],
    [{ first, last }, {}, 'recoil', { first, last }],
  ])('%j with %j to %s', (ends, piece, mode, expected) => expect(outcome(() => holdPiece(ends, piece, mode))).toEqual(expected));

  test.each([
    [{}, '1', '请扫首件码'],
    [{ first }, '1', '请扫末件码'],
    [{ first, last }, '', '请输入包装量'],
    [{ first, last }, '0', '包装量请输入正整数'],
    [{ first, last }, '2.5', '包装量请输入正整数'],
    [{ first, last }, '11', '包装量不能大于待包装量'],
    [{ first, last }, '5', '首件码和末件码不是同一产品，请重新扫末件码'],
  ])('%j with a quantity of "%s"', (ends, quantity, fault) => expect(outcome(() => characterReport(row, ends, quantity))).toBe(fault));
});

test('pieces that a colleague has packed meanwhile are refused, and can be taken back by their codes', async () => {
  jest.spyOn(scannerLayer, 'showScanner').mockReturnValue({ close: () => {} });
  const scan = (text: string): unknown => fireEvent(screen.getByLabelText('条码'), 'submitEditing', { nativeEvent: { text } });
  open(MomScanReportCharacter, page);
  await tap('报产');
  await screen.findByLabelText('条码');
  scan('ZF7002-011');
  scan('ZF7002-014');
  await screen.findByText('ZF7002-014');
  const { procedureAttributeId } = procedures.find(({ reportedBy }) => reportedBy === 'character')!;
  const packed = { productId: '7002', firstCode: 'ZF7002-012', finalCode: 'ZF7002-013', quantity: '2' };
  reportPieces({ procedureAttributeId, ...packed } as CharacterReport, 'jiangchunsheng');
  await tap('提交');
  await screen.findByText('该产品已包装');
  await press('反冲');
  scan('ZF7002-014');
  await screen.findByText('请扫首件码');
  await tap('取消');
});

describe('an assembly', () => {
  const material = { productName: '刀轮', productAssemblyQuantity: 20, productPlanQuantity: 30, baseUnitName: '克', originalUnit: '支' };
  const put = (quantity: string, attribute = '', more = {}) =>
    outcome(() => assembled(row, { ...material, ...more }, { quantity, attribute }, 'X', false));

  test('converts what is entered', () => {
    expect(figuresOf({ ...material, convertRatio: 4 }, '10')).toEqual({ converted: '2.5支', remaining: '10.0000克' });
    expect(figuresOf({ ...material, convertRatio: 4 })).toEqual({ converted: '5.0000支', remaining: '20克' });
    expect(figuresOf(material, '0.12345')).toEqual({ converted: '0克', remaining: '20克' });
  });

  test('takes a quantity that is none, or too much, neither in nor out', () => {
    const range = '大于零11位以下的数字(最多四位小数)';
    expect(['', '0', '-1', '1.23456', '123456789012', '31'].map((quantity) => put(quantity))).toEqual([
      '装配量不能为空',
      ...Array.from({ length: 4 }, () => `装配量${range}`),
      '当前组装商品:刀轮超出计划量!',
    ]);
    expect(outcome(() => recoiled(row, material, { quantity: '21', attribute: '' }, 'X'))).toBe('当前组装商品:刀轮可反冲量不足!');
  });

  test('is sent with its code and with the attribute as it was changed', () => {
    const batch = { customAttribute: '批次', customValve: 'R1' };
    expect(put('2', '', batch)).toBe('批次不能为空');
    expect(put('2', 'R2', batch)).toMatchObject({
      customValve: 'R2',
      scanCode: 'X',
      manufactureOrderId: '2',
      productAssemblyQuantity: '2',
    });
  });

  test.each([
    ['is told of', true, 1],
    ['is read where the connection only looks open', false, 2],
  ])('%s', async (_name, isTold, readings) => {
    jest.useFakeTimers();
    let tell: (message: StompMessage) => void = () => {};
    const client = {
      connect: (_headers: object, onConnect: () => void) => onConnect(),
      subscribe: (_topic: string, hear: typeof tell) => (tell = hear),
    };
    jest.spyOn(socket, 'momClientSocket').mockReturnValue({ ...client, disconnect: () => {} } as unknown as StompClient);
    const read = jest.fn(async () => ({ records: [] }));
    const work = new AssemblyWork(row, { read } as unknown as Page, () => {});
    work.open();
    const { told } = work;
    // The message may come before the answer.
    if (isTold) tell({ body: '{}' });
    work.changed(told);
    await jest.advanceTimersByTimeAsync(3000);
    expect(read).toHaveBeenCalledTimes(readings);
    work.close();
    jest.useRealTimers();
  });

  test('is complete once all of its components were loaded and put in', () => {
    const lines = [{ productId: '1', assemblyQuantity: 4, planQuantity: 5 }];
    expect(outcome(() => checkComplete([], 0))).toBe('装配信息为空');
    expect(outcome(() => checkComplete(lines, 60))).toBe('请下拉加载并检查完所有装配信息才可以提交');
    expect(outcome(() => checkComplete(lines, 1))).toBe('全部扫完装配信息的作业量才可以提交');
    expect(withMessage(lines, 'no JSON')).toBe(lines);
    expect(withMessage(lines, 'null')).toBe(lines);
    const full = withMessage(lines, '{"data":{"productId":1,"productAssemblyQuantity":"5.00"}}');
    expect(outcome(() => checkComplete(full, 1))).toBeUndefined();
  });
});

test('an assembly that a colleague was faster to submit is read again, and nothing is in the next one', async () => {
  jest.spyOn(socket, 'momClientSocket').mockReturnValue({ connect() {}, disconnect() {} } as unknown as StompClient);
  const [first] = procedures.filter(({ loadingReportType }) => loadingReportType === 'SCAN_CODE_ASSEMBLY');
  const place = first!.procedureAttributeId;
  for (const { productId, planQuantity, assemblyQuantity } of componentsOf(place)) {
    const productAssemblyQuantity = String(planQuantity - assemblyQuantity);
    assemble({ scanCode: `LJ${productId}-1`, procedureAttributeId: place, productAssemblyQuantity, autoSubmitState: 'NO' }, 'chenjing');
  }
  open(MomScanReportAssembly, page);
  fireEvent.press((await screen.findAllByText('扫码装配'))[0]!);
  await screen.findByText('10/10');
  submitAssembly(place, 'dongweidong');
  await tap('提交');
  await screen.findByText('0/10');
  await tap('取消');
});

test('a label whose answer was lost counts as printed if it was', async () => {
  jest.spyOn(momReporting.momScan, 'reprintCode').mockImplementationOnce(({ id }) => {
    printAgain(id);
    throw '网络连接失败，请检查网络后重试';
  });
  open(MomScanReportAssembly, page);
  await tap('已作业');
  await tap('查看');
  const [printer] = await screen.findAllByLabelText(/^打印P/);
  const count = Number(within(printer!).getByText(/^\d+$/).props['children']);
  fireEvent.press(printer!);
  await within(printer!).findByText(String(count + 1));
  await press(/^打印P/);
  await tap('取消');
});

describe('a whole line', () => {
  const people = (count: number) => ({ value: Array.from({ length: count }, (_, index) => entry(String(index))) });
  const uneven = '整线报产选择多个员工报工，报工数量要是员工数量的倍数！';

  test.each([
    ['4', 2, ['0', '1']],
    ['5', 2, uneven],
    ['2.4', 2, uneven],
    ['2', 4, uneven],
    ['5', 1, ['0']],
    ['5', 0, []],
  ])('%s pieces for %i people', (quantity, count, expected) => {
    const values = { quantity: entry('合格品'), numberQuantity: entry(quantity), replaceStaffId2: people(count) };
    const sent = outcome(() => lineReport({ ...row, connectType: 'ONE_PROCEDURE_MANY_STATION' }, values).replaceStaffIds);
    expect(sent).toEqual(expected);
  });

  test.each([
    [2, 'one of them is chosen'],
    [1, 'nobody is asked'],
  ])('of a team of %i is reported once %s', async (count) => {
    const ofTeam = procedures.filter(
      (each) => each.reportedBy === 'line' && stateOf(each) && !each.connectType && groupStaff(each.lineSchedulingId).length === count,
    );
    jest.spyOn(momProductionLists.momCommon, 'selectProdTipRecord').mockReturnValue(pageOf(ofTeam, {}) as never);
    const send = jest.spyOn(momReporting.momProduction, 'subMitProdTipRecord');
    open(MomWholeLineReport, page);
    await tap('报产', -1);
    await screen.findByLabelText('数量');
    await type('数量', '5');
    await tap('确定');
    if (count > 1) {
      await screen.findByText('请选择生产员工');
      expect(send).not.toHaveBeenCalled();
      await tap('请选择', -1);
      await pick(/于洪波/);
      await tap('确定', -1);
    }
    await waitFor(() => expect(send).toHaveBeenCalledTimes(1));
    expect(send.mock.calls[0]![0].replaceStaffIds).toHaveLength(1);
    await waitFor(() => expect(screen.queryByText('请填写报产信息')).toBeNull());
  });

  test('says what a colleague has reported since the list was read', async () => {
    const [first] = procedures.filter((each) => each.reportedBy === 'line' && stateOf(each) === 'WAIT_TIP');
    open(MomWholeLineReport, page);
    await screen.findAllByText('报产');
    report(first!, { qualifiedQuantity: 2 }, 'jiangchunsheng');
    await tap('报产', 0);
    await screen.findByText(new RegExp(`已加工量：${first!.productionQuantity}`));
  });

  test('is looked for in one tab after the other', async () => {
    open(MomWholeLineReport, page);
    await press('搜索');
    await press(/^生产线名称/);
    await pick('一号线');
    await tap('确定');
    await screen.findByText('条件：一号线');
    await tap('已报产');
    await waitFor(() => expect(screen.getAllByText('条件：一号线')).toHaveLength(2));
  });

  test('counts pieces anew in packages', async () => {
    open(MomWholeLineReport, page);
    await tap('报产', 0);
    await screen.findByLabelText('数量');
    await type('数量', '5');
    await press(/^包装名称/);
    await pick('箱');
    expect(screen.getByLabelText('数量').props.value).toBe('');
  });
});

describe('work records', () => {
  const fields = [{ id: 'T1', showFiledId: 'S1', sort: 1, fieldName: '原因' }];
  const send = (quantity: string, isCorrection = false) =>
    outcome(() => submission({ id: '1', infoId: 'I1' }, fields, { field0: entry('磨损') }, { oldNumber: entry(quantity) }, isCorrection));

  test('count replaced components in whole numbers', () => {
    const rows = componentFields({}, undefined, {} as Page);
    for (const quantity of ['', '0', '1.5']) expect(numberMessage(rows, { oldNumber: entry(quantity) })).toBe('数量请填写正整数');
    const sent = { recordId: '1', fieldName: '原因', fieldValue: '磨损' };
    expect(send('2')).toMatchObject({ id: '1', quantity: '2', itemAddDtoList: [{ ...sent, showFiledId: 'T1' }] });
    expect(send('2', true)).toMatchObject({ id: 'I1', itemAddDtoList: [{ ...sent, showFiledId: 'S1' }] });
  });

  test('count another component anew', async () => {
    open(MomWorkRecord, { ...page, params: { menuName: '更换零组件记录', buttonName: '记事', reportName: '更换零组件记录' } });
    await tap('记事');
    await press(/^更换零组件 /, -1);
    await tap('硬质合金刀轮');
    await screen.findByDisplayValue('DL-22');
    await type('数量', '5');
    await press(/^更换零组件 /, -1);
    await tap('压轴');
    await waitFor(() => expect(screen.getByLabelText('数量').props.value).toBe('1'));
  });

  test('that were sent back are corrected before they are reviewed', async () => {
    open(MomWorkRecord, { ...page, params: { menuName: '更换零组件记录', buttonName: '记事', reportName: '更换零组件记录' } });
    await tap('已记事');
    await tap('检阅');
    await tap('驳回');
    await waitFor(() => expect(screen.getAllByText('修改')).toHaveLength(3));
    await tap('修改');
    await screen.findByDisplayValue('刀轮崩口');
    await type('数量', '3');
    await tap('提交');
    await waitFor(() => expect(screen.queryByDisplayValue('刀轮崩口')).toBeNull());
    await tap('检阅');
    await screen.findByText('3');
  });
});

test('what a procedure has made well goes on to the next one, and its reports are closed with it', () => {
  const first = procedures.find(
    (each) => each.reportedBy === 'procedure' && stateOf(each) === 'WAIT_TIP' && each.waitProductionQuantity === 40,
  )!;
  const next = procedures[procedures.indexOf(first) + 1]!;
  const before = next.waitProductionQuantity;
  expect(outcome(() => report(first, { qualifiedQuantity: 41 }, 'chenjing'))).toMatch('不能大于');
  report(first, { qualifiedQuantity: 39, defectiveQuantity: 1 }, 'chenjing');
  expect(next.waitProductionQuantity).toBe(before + 39);
  expect(stateOf(first)).toBeUndefined();
  const states = reports.filter(({ procedure }) => procedure === first).map(({ reportState }) => reportState);
  expect(new Set(states)).toEqual(new Set(['AlREADY_CLOSED']));
});
