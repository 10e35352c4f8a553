import { textChoice } from '@/components/form/entries';
import { act, screen, waitFor } from '@testing-library/react-native';
import type { Call } from '@/api/endpoint';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { TapReports } from '@/screens/mom/reporting/procedures/drawings/TapReports';
import { figuresOf } from '@/screens/mom/reporting/procedures/figures';
import { importedOf, withLeftOf } from '@/screens/mom/reporting/procedures/imported';
import { remainderOf } from '@/screens/mom/reporting/procedures/materials';
import { isPassed, withFinding } from '@/screens/mom/kit/preCheck';
import { withWaiting } from '@/screens/mom/kit/withWaiting';
import { methodOf, onePiece, ProcedureReport } from '@/screens/mom/reporting/procedures/ProcedureReport';
import { chosenSerials, hoursLeft, offerSerials, withPressed, withTyped } from '@/screens/mom/reporting/procedures/serials';
import { madeOf, ofPiece } from '@/screens/mom/reporting/procedures/steps/amounts';
import { workOf } from '@/screens/mom/reporting/procedures/steps/hours';
import type { Page } from '@/documents/operation';
import { documentsChanged } from '@/documents/changes';
import { MomProcedureReport, MomScanReportProcess } from '@/screens/mom/reporting/screens';
import { momProcedureReports } from '../../server/handlers/mom/procedures';
import { momProductionLists, shown } from '../../server/handlers/mom/production';
import { organization } from '../../server/handlers/organization';
import { procedures, report, reports, stateOf } from '../../server/world/mom/production';
import { readSortNo } from '@/vocabulary/manufacturing';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

describe('rules', () => {
  test.each<[string, LineProcedureRow, unknown]>([
    ['a piece has its number and batch', { sortNo: ['P1&&B1', 'P2&&B1'] }, { batchNo: 'B1', sortNoList: ['P1'], qualifiedQuantity: 1 }],
    ['a piece may have neither', { sortNo: [] }, { batchNo: '', sortNoList: [] }],
    ['a discrete procedure needs something to work on', { techType: 'DISPERSED', waitProductionQuantity: 0 }, '离散待加工量必须大于0'],
    ['the first one does not', { techType: 'DISPERSED', waitProductionQuantity: 0, firstProcedure: true }, { qualifiedQuantity: 1 }],
    ['nor does one by hours', { techType: 'DISPERSED', dischargeCategory: 'SCHEDULE_BY_HOURS' }, { qualifiedQuantity: 1 }],
  ])('%s', (_name, row, expected) => {
    const result = outcome(() => onePiece(row, '合格品'));
    if (typeof expected === 'string') expect(result).toBe(expected);
    else expect(result).toMatchObject(expected as object);
  });

  test('a batch without numbers of its own takes those that belong to none', async () => {
    const report = new ProcedureReport({ sortNo: ['P1&&B1', 'P2', 'P3&&B3'] }, {} as Page);
    expect(await Promise.all(['B1', 'B2', undefined].map(report.serials))).toEqual([['P1'], ['P2'], ['P1', 'P2', 'P3']]);
  });

  test('a drawing that stays open learns of pieces that have come since', async () => {
    const row: LineProcedureRow = { techType: 'DISPERSED', waitProductionQuantity: 5 };
    const read = jest.fn(async (_asked: Call) => row);
    const taps = new TapReports({ ...row, waitProductionQuantity: 0 }, { read } as unknown as Page, () => {});
    await taps.report('合格品');
    await taps.report('合格品');
    expect(read.mock.calls.filter(([{ body }]) => 'qualifiedQuantity' in (body as object))).toHaveLength(1);
    Toast.hide();
  });

  test('a piece that was reported while the network was away comes first once more', async () => {
    const row: LineProcedureRow = { sortNo: ['P1', 'P2'] };
    const sent: unknown[] = [];
    let isAway = true;
    const read = async ({ body }: Call): Promise<LineProcedureRow> => {
      if (isAway) throw '网络连接失败，请检查网络后重试';
      if ('sortNoList' in (body as object)) sent.push((body as { sortNoList: string[] }).sortNoList);
      return row;
    };
    const taps = new TapReports(row, { read } as unknown as Page, () => {});
    await taps.report('合格品');
    isAway = false;
    await taps.report('合格品');
    expect(sent).toEqual([['P1']]);
    Toast.hide();
  });

  test.each([
    ['1', 26],
    // Another procedure of the same station
    ['2', 16],
  ])('a row learns how much waits by now: procedure %s', async (procedureAttributeId, expected) => {
    const read = async (): Promise<LineProcedureRow> => ({ procedureAttributeId, waitProductionQuantity: 26 });
    const latest = await withWaiting({ procedureAttributeId: '1', waitProductionQuantity: 16 }, { read } as unknown as Page);
    expect(latest.waitProductionQuantity).toBe(expected);
  });

  test('what goes one by one is reported as such, also by hours', () => {
    const byHours = { dischargeCategory: 'SCHEDULE_BY_HOURS' };
    const oneByOne = { loadingReportType: 'SCAN_CODE_LOADING_ACCUMULATE_ONE_BY_ONE' } as const;
    const paths = [{}, byHours, { ...byHours, ...oneByOne }].map((row) => methodOf(row).path.split('/').at(-1));
    expect(paths).toEqual(['reportProcedure', 'reportWorkHour', 'scanCodeAccumulate']);
  });

  test('"all" ticks every number, is never sent, and stands before what is typed', () => {
    const offered = offerSerials(['A', 'B'], ['X', 'B']);
    expect(chosenSerials(offered)).toEqual(['X', 'B']);
    const all = withPressed(withPressed(offered, '全部'), '全部');
    expect(chosenSerials(all)).toEqual(['X', 'A', 'B']);
    expect(withPressed(all, 'A')[0]).toMatchObject({ value: '全部', isChosen: false });
    expect(withTyped([], ' C ').map(({ value }) => value)).toEqual(['全部', 'C']);
    expect(outcome(() => withTyped(offered, 'A'))).toBe('已存在相同的产品序列号 请选择');
    expect(offerSerials([], [])).toEqual([]);
  });

  test('hours are told in their unit, also as decimals', () => {
    expect(hoursLeft({ planReportWorkTime: '0.3', reportWorkTime: 0.1, workingHours: 8, timeUnit: 'HOUR' })).toBe(
      '剩余：0.2小时（额定8小时）',
    );
    expect(hoursLeft({ timeUnit: undefined })).toBe('剩余：0（额定0）');
    expect(figuresOf({ dischargeCategory: 'SCHEDULE_BY_HOURS' })).toHaveLength(4);
  });

  test.each([
    ['2', '1', {}, { reportWorkTime: 2, qualifiedQuantity: 1 }],
    ['2', '0', {}, { reportWorkTime: 2, qualifiedQuantity: 0 }],
    ['2', '', {}, '请输入报产数量，尚未完工请填0'],
    ['2', '0', { loadingReportType: 'SCAN_CODE_LOADING_ACCUMULATE_ONE_BY_ONE' } as const, '请输入报产数量'],
    ['', '1', {}, '请输入报工工时'],
  ])('hours are reported before the piece is finished, too: "%s", and "%s" made', (hours, quantity, row, expected) => {
    const entered = { reportHourType: textChoice('按工时报产'), reportWorkTime: textChoice(hours), numberQuantity: textChoice(quantity) };
    const made = outcome(() => workOf(entered, row));
    if (typeof expected === 'string') expect(made).toBe(expected);
    else expect(made).toMatchObject(expected);
  });

  test('a check passes once everything is normal. A value is, as soon as it is there', () => {
    const items = (['', 'quality', 'value'] as const).map((inspectType) => ({ inspectType }));
    const found = (...findings: string[]) => isPassed(items.map((item, index) => withFinding(item, findings[index]!)));
    expect([found('正常', '合格', '60'), found('正常', '不合格', '60'), found('正常', '合格', '')]).toEqual([true, false, false]);
    expect([isPassed([{ inspectResult: 'NORMAL' }]), isPassed([{ inspectResult: 'ABNORMAL' }])]).toEqual([true, false]);
  });

  test.each([
    ['', '实际剩余量不能为空'],
    ['0', '实际剩余量大于零11位以下的数字(最多六位小数)'],
    ['1.1234567', '实际剩余量大于零11位以下的数字(最多六位小数)'],
    ['5.5', '5.5'],
  ])('what is left of a material: "%s"', (text, expected) => expect(outcome(() => remainderOf(text))).toBe(expected));

  test('a piece that is named counts as one, and something has to be made', () => {
    const made = (values: object) => outcome(() => madeOf(values));
    expect(made({ qualifiedQuantity: textChoice('0') })).toBe('报产数量不能都为空');
    expect(made({ qualifiedQuantity: textChoice('1,2') })).toMatch('合格数量：');
    expect(made({ sortNo: textChoice('P1'), qualifiedQuantity: textChoice('1'), scrapQuantity: textChoice('1') })).toBe(
      '一个序列号只能报产1个',
    );
    expect(made({ defectiveQuantity: textChoice('2.5') })).toMatchObject({ qualifiedQuantity: 0, defectiveQuantity: 2.5, sortNoList: [] });
  });

  test('a piece has one quality, the last that was entered', () => {
    const held = { sortNo: textChoice('P1'), qualifiedQuantity: textChoice('1'), defectiveQuantity: textChoice('1') };
    expect(madeOf({ ...held, ...ofPiece('defectiveQuantity', held) } as object)).toMatchObject({ qualifiedQuantity: 0 });
  });

  test.each([
    ['of one batch', ['P1', 'P2'], '', 'B1'],
    ['of several', ['P1', 'P3'], '', ''],
    ['one of them typed', ['P1', 'X'], '', ''],
    ['the user knows better', ['P1'], 'B9', 'B9'],
    ['none', [], '', ''],
  ])('pieces tell their batch: %s', (_name, sortNoList, batchNo, expected) => {
    const { withBatch } = new ProcedureReport({ sortNo: ['P1&&B1', 'P2&&B1', 'P3&&B2'] }, {} as Page);
    expect(withBatch({ sortNoList, batchNo }).batchNo).toBe(expected);
  });

  test('imported packages are counted by their quality, and what is empty is left out', () => {
    const group = (circulateSn: string, chosen: string[], quality: string) => ({
      circulateSn,
      chosen,
      offered: chosen,
      entry: { quality: textChoice(quality) },
    });
    const made = importedOf([group('', ['A', 'B'], '合格品'), group('L1', [], '合格品'), group('L2', ['C'], '不合格品')]);
    expect(made).toMatchObject({ qualifiedQuantity: 2, defectiveQuantity: 1, sortNoList: ['A', 'B', 'C'] });
    expect(made.importList).toHaveLength(2);
  });

  test('what colleagues have reported of an imported package is no longer chosen', () => {
    const group = (circulateSn: string, offered: string[]) => ({ circulateSn, offered, chosen: offered, entry: {} });
    const [first, second] = [group('', ['A', 'B', 'C']), group('L1', ['D'])] as const;
    const left = [group('L1', ['D']), group('', ['B', 'C', 'E'])];
    expect(withLeftOf(first, left)).toMatchObject({ offered: ['B', 'C', 'E'], chosen: ['B', 'C'] });
    expect(withLeftOf(second, left)).toBe(second);
  });
});

describe('the list', () => {
  const plain = procedures.filter(({ reportedBy }) => reportedBy === 'procedure').filter((each) => stateOf(each) === 'WAIT_TIP')[1]!;

  beforeEach(async () => {
    connectStandIn([momProductionLists, momProcedureReports, organization]);
    open(MomProcedureReport, { authorityId: 7, pointList: pointsOf(['查询', '新增']) });
    await tap('待报产');
  });

  afterEach(() => {
    Layer.closeAll();
    Toast.hide();
  });

  test('of a group with several people one is chosen. A refusal keeps what was typed', async () => {
    const { productionQuantity } = plain;
    await tap('报产', 1);
    await press(/^生产员工/);
    await pick(/于洪波/);
    await tap('确定', -1);
    await screen.findByLabelText('合格数量');
    await type('合格数量', '5000');
    await tap('确定', -1);
    await screen.findByText(/^报产数量不能大于待加工量/);
    expect(screen.getByLabelText('合格数量').props['value']).toBe('5000');
    await type('合格数量', '4');
    await tap('确定', -1);
    await screen.findByText('操作成功');
    expect(plain.productionQuantity).toBe(productionQuantity + 4);
    expect(reports[0]).toMatchObject({ staffName: '于洪波' });
  });

  test('whoever reports reads what a colleague has reported since the list was read', async () => {
    await screen.findAllByText('报产');
    report(plain, { qualifiedQuantity: 2 }, 'jiangchunsheng');
    await tap('报产', 1);
    await press(/^生产员工/);
    await pick(/于洪波/);
    await tap('确定', -1);
    await screen.findByText(new RegExp(`已加工量：${plain.productionQuantity}`));
  });

  test('beside the drawing no press waits for the one before it, and the quantities follow', async () => {
    const { waitProductionQuantity } = plain;
    const waiting = await screen.findAllByText('报产');
    // The buttons of the other tab come first.
    await tap('工序图纸', screen.getAllByText('工序图纸').length - waiting.length + 1);
    const first = shown(plain).sortNo!.slice(0, 3);
    await Promise.all([1, 2, 3].map(() => press('报产1个合格品')));
    await press('报产1个不合格品');
    await waitFor(() => expect(plain.waitProductionQuantity).toBe(waitProductionQuantity - 4));
    await screen.findByText(new RegExp(`待加工量：${waitProductionQuantity - 4}`));
    await screen.findByText('您已报产不合格品1个');
    // Each press reports another piece, although the row was not read again in between.
    const made = reports.filter(({ procedure, qualifiedQuantity }) => procedure === plain && qualifiedQuantity === 1);
    expect(made.flatMap(({ sortNoList }) => sortNoList).reverse()).toEqual(first.map((text) => readSortNo(text).serialNo));
  });

  test('a piece that a colleague has reported meanwhile is refused, and not offered any more', async () => {
    const [first, second] = shown(plain).sortNo!.map((text) => readSortNo(text).serialNo);
    await tap('报产', 1);
    await press(/^生产员工/);
    await pick(/于洪波/);
    await tap('确定', -1);
    await press(/^序列号/);
    await pick(first!);
    report(plain, { qualifiedQuantity: 1, sortNoList: [first!] }, 'jiangchunsheng');
    await tap('确定', -1);
    await screen.findByText('该序列号已报产');
    await press(/^序列号/);
    await screen.findByRole('radio', { name: second! });
    expect(screen.queryByRole('radio', { name: first! })).toBeNull();
  });
});

test('whoever reports hours sees how many a colleague has left', async () => {
  connectStandIn([momProductionLists, momProcedureReports, organization], 'chenjing');
  open(MomScanReportProcess, { authorityId: 7, pointList: pointsOf(['查询']) });
  await tap('待报产');
  await tap('报产');
  await press(/^生产员工/);
  await pick(/于洪波/);
  await tap('确定', -1);
  await screen.findByText(/^剩余：5.5小时/);
  // Its reports are those of the line's other hours, too.
  procedures.filter(({ reportWorkTime }) => reportWorkTime === 2.5).forEach((each) => (each.reportWorkTime = 7.5));
  await act(async () => documentsChanged());
  await screen.findByText(/^剩余：0.5小时/);
});
