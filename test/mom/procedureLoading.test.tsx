import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { BoxContent, ScannedMaterial } from '@/api/records/mom/loadings';
import type { LineProcedureRow, LoadingReportType } from '@/api/records/mom/lineProcedures';
import { mayCloseAll } from '@/components/overlay/openWork';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { packageFacts, withTouched } from '@/screens/mom/reporting/procedures/circulation/circulation';
import {
  type BoxLine,
  checkWaiting,
  linesOfBox,
  linesToFeed,
  linesToRecoil,
  tickedLines,
  withLines,
} from '@/screens/mom/reporting/procedures/loading/boxes';
import { Loading, mergeMaterials } from '@/screens/mom/reporting/procedures/loading/Loading';
import { MomProcedureReport } from '@/screens/mom/reporting/screens';
import { momFeeding } from '../../server/handlers/mom/procedureLoading';
import { momProcedureReports } from '../../server/handlers/mom/procedures';
import { momProductionLists, shown } from '../../server/handlers/mom/production';
import { momReporting } from '../../server/handlers/mom/reporting';
import { loadingsOf } from '../../server/world/mom/loadings';
import { findPack, takeFrom } from '../../server/world/mom/materialPacks';
import { procedures } from '../../server/world/mom/production';
import { connectStandIn, open, outcome, pointsOf, press, tap, type } from '../standIn';

const row: LineProcedureRow = { procedureAttributeId: '1', loadingReportType: 'SCAN_CODE_LOADING_GENERAL', waitProductionQuantity: 10 };
const oneByOne: LineProcedureRow = { ...row, loadingReportType: 'SCAN_CODE_LOADING_ACCUMULATE_ONE_BY_ONE', sortNo: ['P1&&B1'] };
const clay: ScannedMaterial = { materialProductId: '1', classifyProductId: 'C', barcodeNum: 'A', quantity: 10 };

describe('what is fed', () => {
  const range = '大于零11位以下的数字(最多六位小数)';

  test.each([
    ['', '不能为空'],
    ['0', range],
    ['1.1234567', range],
    ['123456.78901', range],
    ['10.000001', '不能超出剩余量'],
  ])('"%s" changes nothing', (text, fault) => {
    const loading = new Loading(row);
    expect(outcome(() => loading.feed(clay, text))).toBe(fault);
    expect(loading.fed).toEqual([]);
  });

  test('is counted by code, and shown by class', () => {
    const loading = new Loading(row);
    loading.earlier = [{ classifyProductId: 'C', quantity: 4 }];
    loading.feed(clay, '0.1');
    loading.feed(clay, '0.2');
    loading.feed({ ...clay, materialProductId: '2', barcodeNum: 'B' }, '2');
    expect(loading.fed.map(({ inputQuantity }) => inputQuantity)).toEqual([0.3, 2]);
    expect(loading.left(clay)).toBe(9.7);
    expect(loading.totals.map(({ inputQuantity }) => inputQuantity)).toEqual([6.3]);
  });

  test('can be taken back until it is submitted, and is left out then', () => {
    const loading = new Loading(row);
    loading.feed(clay, '3');
    expect(outcome(() => loading.recoil({ ...clay, barcodeNum: 'B' }, '1'))).toBe('只能反冲未提交的投料量');
    expect(outcome(() => loading.recoil(clay, '4'))).toBe('不能超出投料量');
    loading.recoil(clay, '3');
    expect(outcome(() => loading.body)).toBe('本次原料上料量或周转箱信息不能都为空');
    loading.boxes = [{ content: { id: '1' }, quantity: '2' }];
    expect(loading.body).toMatchObject({ prodScanCodeMaterialProductDtoList: [], prodContainerScanCodeDtoList: [{ usedQuantity: '2' }] });
    loading.empty();
    expect(outcome(() => loading.body)).toBe('本次原料上料量或周转箱信息不能都为空');
  });

  test.each<[string, (loading: Loading, mode: 'scan' | 'recoil', quantity: string) => void]>([
    ['material', (loading, mode, quantity) => (mode === 'scan' ? loading.feed(clay, quantity) : loading.recoil(clay, quantity))],
    ['a box', (loading, mode, quantity) => loading.putBoxes([{ content: { id: '1' }, quantity, canTick: true }], mode)],
  ])('leaves no doubt behind when it is taken back after a lost answer: %s', (_what, put) => {
    const loading = new Loading(row);
    put(loading, 'scan', '3');
    loading.entered.isInDoubt = true;
    loading.fail();
    put(loading, 'recoil', '1');
    expect(loading.entered.isInDoubt).toBeTruthy();
    put(loading, 'recoil', '2');
    expect([loading.entered.isInDoubt, loading.hasFailed]).toEqual([false, false]);
  });

  test('of sizes that differ is told apart', () => {
    const sizes = [{ sizeInput: 'L' }, { size: 'L' }, { size: 'M' }].map((size) => ({ ...clay, ...size, inputQuantity: 1 }));
    expect(mergeMaterials(sizes).map(({ inputQuantity }) => inputQuantity)).toEqual([2, 1]);
    expect(mergeMaterials([{ inventory: 7, inputQuantity: undefined }])[0]!.inputQuantity).toBe(7);
  });

  test('with another trait than its codes say tells so', () => {
    const loading = new Loading(row);
    const dyed = { ...clay, customAttribute: '色号', customValve: 'A12' };
    loading.feed(dyed, '1', 'A12');
    loading.feed(dyed, '1', 'A15');
    const sent = loading.body.prodScanCodeMaterialProductDtoList;
    expect(sent.map(({ customValve, changeState }) => [customValve, changeState])).toEqual([
      ['A12', 'NO'],
      ['A15', 'YES'],
    ]);
  });

  test('as pieces counts their numbers, and other codes go in with them', () => {
    const loading = new Loading(oneByOne);
    const pressed: ScannedMaterial = { ...clay, codeType: 'PROCEDURE' };
    expect(outcome(() => loading.feedPieces(pressed, []))).toBe('序列号不能为空');
    loading.feedPieces(pressed, ['1', '2']);
    loading.feedPieces(pressed, ['2', '3', '4']);
    loading.recoilPieces(pressed, ['1']);
    expect(loading.totals).toEqual([]);
    loading.feed({ ...clay, barcodeNum: 'B' }, '2');
    expect(loading.body.prodScanCodeMaterialProductDtoList).toEqual([
      expect.objectContaining({ quantity: 3, sortNoList: ['2', '3', '4'], tabulationSortNoList: ['P1'] }),
      expect.objectContaining({ quantity: 2, barcodeNum: 'B' }),
    ]);
  });
});

describe('a turnover box', () => {
  const tiles: BoxContent = { id: '1', collectProcedureProductName: '砖', collectQuantity: 12, unitType: 'Quantity_Unit' };
  const slip: BoxContent = { id: '2', collectProcedureProductName: '釉', collectQuantity: 3.5 };
  const ticked = (content: BoxContent, quantity: string): BoxLine => ({ content, quantity, canTick: true, isTicked: true });

  test.each([
    [[], '周转箱的货品信息不能为空'],
    [[{ ...ticked(tiles, '1'), isTicked: false }], '请勾选并填写周转箱的货品信息'],
    [[ticked(tiles, '')], '请勾选并填写周转箱的货品信息'],
    [[ticked(tiles, '1.5')], '砖 请输入正整数'],
    [[ticked({ ...tiles, unitType: undefined, collectUnitName: 'Quantity_Unit' }, '1.5')], '砖 请输入正整数'],
    [[ticked(tiles, '0'), ticked(slip, '0.1234567')], '釉 请输入大于零的浮点型(6位小数)'],
  ])('with %j', (lines, fault) => expect(outcome(() => tickedLines(lines))).toBe(fault));

  test('that is reported stands first, and alone can be ticked', () => {
    const found = { prodContainerScanCodeDto: { id: '1', waitProductionQuantity: 7 }, prodContainerScanCodeDtoList: [tiles, slip] };
    expect(linesOfBox(found).map(({ quantity, canTick }) => [quantity, canTick])).toEqual([
      ['7', true],
      ['3.5', false],
    ]);
    expect(outcome(() => checkWaiting([ticked(tiles, '11')], row))).toBe('砖填写的量不能超过待加工量10');
  });

  test('gives what is left in it, and takes back what came out of it', () => {
    const chosen = withLines([], [{ ...ticked(tiles, '5'), most: 12 }], 'scan');
    const [line] = linesToFeed([tiles], chosen);
    expect(line).toMatchObject({ quantity: '7', most: 7 });
    expect(outcome(() => withLines(chosen, [{ ...line!, quantity: '8' }], 'scan'))).toBe('不能超出剩余量');
    expect(withLines(chosen, [line!], 'scan')[0]!.quantity).toBe('12');
    expect(outcome(() => linesToRecoil([slip], chosen))).toBe('只能反冲已扫码的数据');
    expect(withLines(chosen, linesToRecoil([tiles, slip], chosen), 'recoil')).toEqual([]);
  });
});

test('of two pieces with one number the first is chosen, and an empty package has no facts', () => {
  const pieces = ['1', '2', '2'].map((sortNo) => ({ sortNo, isChosen: false }));
  expect(withTouched(pieces, '2').map(({ isChosen }) => isChosen)).toEqual([false, true, false]);
  expect(packageFacts(row, { circulateSn: 'LZ1' })).toContainEqual(['数量', '0']);
});

test('what is left of a material can be loaded by the code that was printed for it, and is not left any more then', () => {
  const printed = procedures.find(({ prodScanCodeMaterialDtoList: loaded }) => loaded?.length)!;
  const { procedureAttributeId } = printed;
  const rest = printed.prodScanCodeMaterialDtoList!.find(({ newLoadingBarcodeNum }) => !newLoadingBarcodeNum)!;
  const asked = { manufactureOrderId: '', procedureAttributeId, productId: rest.productId };
  momProcedureReports.momCommon.procedureReportBarcodePrint({ ...asked, barcodeNum: rest.loadingBarcodeNum!, quantity: '5.5' });
  const scanned = momReporting.momCommon.scanClassifyCode({ scanCode: rest.newLoadingBarcodeNum, procedureAttributeId } as never);
  expect(scanned).toMatchObject({ appProdScanCodeLoadingScanCodeDto: { materialProductName: rest.productName, quantity: 5.5 } });
  const load = (quantity: number): unknown[] => {
    const material = { barcodeNum: rest.newLoadingBarcodeNum, quantity };
    momFeeding.momCommon.scanCodeLoadingSubmit({ procedureAttributeId, prodScanCodeMaterialProductDtoList: [material] } as never, '');
    const rows = printed.prodScanCodeMaterialDtoList!.filter(({ productId }) => productId === rest.productId);
    return rows.map(({ remainingQuantity }) => remainingQuantity);
  };
  expect(load(2)).toEqual([12.5, 3.5, 2]);
  expect(load(3.5)).toEqual([12.5, 2, 3.5]);
});

describe('the page', () => {
  const [procedure] = procedures.filter(({ loadingReportType }) => loadingReportType === 'SCAN_CODE_LOADING_GENERAL');
  /** Opens the list with the procedures that are loaded in this way. */
  function openList(way: LoadingReportType): jest.Mock {
    const rows = procedures.filter(({ loadingReportType }) => loadingReportType === way).map(shown);
    const read = jest.fn(() => ({ records: rows }));
    connectStandIn(
      [{ momCommon: { queryNewLineProcedureDetail: read } }, momProductionLists, momProcedureReports, momReporting, momFeeding],
      'chenjing',
    );
    open(MomProcedureReport, { authorityId: 7, pointList: pointsOf(['查询']) });
    return read;
  }
  const scan = (code: string): unknown => fireEvent(screen.getByLabelText('条码'), 'submitEditing', { nativeEvent: { text: code } });

  afterEach(() => {
    act(() => {
      Toast.hide();
      Layer.closeAll();
    });
    jest.restoreAllMocks();
  });

  test('keeps what was refused, and nothing of what was accepted', async () => {
    const send = jest.spyOn(momFeeding.momCommon, 'scanCodeLoadingSubmit');
    openList('SCAN_CODE_LOADING_GENERAL');
    await tap('扫码上料');
    await screen.findByLabelText('条码');
    // One code is read twice, and then the next one, before the first code's dialog is drawn.
    scan('YL8901-1');
    scan('YL8901-1');
    scan('YL8901-2');
    await screen.findByLabelText('投料量');
    expect(screen.getAllByLabelText('投料量')).toHaveLength(1);
    await type('投料量', '6');
    // The remaining quantity changes while the user types.
    screen.getByText('19千克');
    await tap('确定');
    await screen.findByText('YL8901-1');
    await screen.findByText('8.5千克');
    await press('返回', -1);

    send.mockImplementationOnce(() => {
      throw '工序已停止';
    });
    await tap('提交');
    await waitFor(() => expect(screen.queryByLabelText('条码')).toBeNull());
    act(() => void mayCloseAll());
    await screen.findByText('填写的内容还没有保存，确认放弃吗？');
    await tap('取消');
    // Meanwhile the user opens another procedure.
    await tap('扫码上料', 1);
    await screen.findByLabelText('条码');
    expect(screen.queryByText('YL8901-1')).toBeNull();
    await tap('取消');
    await tap('扫码上料');
    await screen.findByText('YL8901-1');
    await tap('提交');
    await waitFor(() => expect(loadingsOf(procedure!)[0]).toMatchObject({ barcodeNum: 'YL8901-1', quantity: 6 }));
    await waitFor(() => expect(screen.queryByLabelText('条码')).toBeNull());
    await tap('扫码上料');
    await screen.findByLabelText('条码');
    expect(screen.queryByText('本次上料')).toBeNull();
    await press('返回');
  });

  const feed = async (quantity: string): Promise<void> => {
    await screen.findByLabelText('投料量');
    await type('投料量', quantity);
    await tap('确定', -1);
  };

  test('is accepted without what a colleague has used up meanwhile', async () => {
    const send = jest.spyOn(momFeeding.momCommon, 'scanCodeLoadingSubmit');
    openList('SCAN_CODE_LOADING_GENERAL');
    await tap('扫码上料');
    for (const code of ['YL8901-2', 'YL8902-1']) {
      await screen.findByLabelText('条码');
      scan(code);
      await feed('1');
    }
    takeFrom('YL8901-2', findPack('YL8901-2')!.quantity);
    await tap('提交');
    await screen.findByText('高岭土余量不足');
    await tap('扫码上料');
    await press('移除 高岭土');
    await tap('提交');
    await waitFor(() => expect(send).toHaveBeenCalledTimes(2));
    expect(send.mock.lastCall![0].prodScanCodeMaterialProductDtoList).toEqual([expect.objectContaining({ barcodeNum: 'YL8902-1' })]);
    await waitFor(() => expect(screen.queryByLabelText('条码')).toBeNull());
  });

  test('stays open for what is scanned while it submits, and what a lost answer may have used up can be taken out', async () => {
    const send = jest.spyOn(momFeeding.momCommon, 'scanCodeLoadingSubmit');
    openList('SCAN_CODE_LOADING_GENERAL');
    await tap('扫码上料');
    await screen.findByLabelText('条码');
    scan('YL8902-1');
    await feed('2');
    const handle = send.getMockImplementation()!;
    send.mockImplementationOnce((...submitted) => {
      scan('YL8902-2');
      return handle(...submitted);
    });
    await tap('提交');
    await feed('8.5');
    send.mockImplementationOnce((...submitted) => {
      handle(...submitted);
      throw '网络连接失败，请检查网络后重试';
    });
    await tap('提交');
    await waitFor(() => expect(screen.queryByLabelText('条码')).toBeNull());
    expect(send.mock.calls.map(([{ prodScanCodeMaterialProductDtoList }]) => prodScanCodeMaterialProductDtoList)).toEqual([
      [expect.objectContaining({ barcodeNum: 'YL8902-1', quantity: 2 })],
      [expect.objectContaining({ barcodeNum: 'YL8902-2', quantity: 8.5 })],
    ]);

    jest.spyOn(scannerLayer, 'showScanner').mockReturnValue({ close: () => {} });
    await tap('扫码上料');
    await press('反冲');
    scan('YL8902-2');
    await screen.findByLabelText('反冲量');
    await type('反冲量', '8');
    await tap('确定', -1);
    await screen.findByText('0.5千克');
    await press('扫码');
    scan('YL8902-1');
    await feed('1');
    // The pack can be removed, since it may have been thrown away.
    await press('移除 长石粉', 0);
    await waitFor(() => expect(screen.queryByText('YL8902-2')).toBeNull());

    // The unanswered submission is forgotten, so the next one is sent without a question.
    await tap('提交');
    await waitFor(() => expect(send).toHaveBeenCalledTimes(3));
  });

  test('submits an assembly once all the components that it shows are in', async () => {
    const send = jest.spyOn(momReporting.momScan, 'scanCodeAssemblyOutput');
    openList('SCAN_CODE_ASSEMBLY');
    await tap('扫码装配');
    for (const code of ['LJ8801-1', 'LJ8802-1']) {
      await screen.findByLabelText('条码');
      scan(code);
      await screen.findByText(/手柄/);
    }
    await tap('提交');
    await screen.findByText('全部扫完装配信息的作业量才可以提交');
    scan('LJ8803-1');
    await screen.findByText('10/10');
    await tap('提交');
    await waitFor(() => expect(send).toHaveBeenCalledTimes(1));
  });

  test('that was closed after a lost answer asks before it submits again, as long as its list is the old one', async () => {
    const lost = (): never => {
      throw '网络连接失败，请检查网络后重试';
    };
    const send = jest.spyOn(momReporting.momScan, 'scanCodeAssemblyOutput').mockImplementation(lost);
    const read = openList('SCAN_CODE_ASSEMBLY');
    await tap('扫码装配');
    read.mockImplementation(lost);
    await tap('提交');
    await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
    await press('返回');
    await tap('扫码装配');
    await tap('提交');
    await tap('再次提交');
    await waitFor(() => expect(send).toHaveBeenCalledTimes(2));
  });
});
