import { screen, waitFor } from '@testing-library/react-native';
import type { ScannedTooling, ToolingTask } from '@/api/records/mom/toolingTasks';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { handledBody, partsSummary, scannedDevice } from '@/screens/mom/operations/equipment/faultForms';
import {
  MomDeviceCheckManage,
  MomDeviceCheckManageDetail,
  MomDevicePreventiveMaintenance,
  MomDeviceRepairReport,
} from '@/screens/mom/operations/equipment/equipmentScreens';
import { shownPictures } from '@/screens/mom/operations/equipment/Pictures';
import { classOf, itemsOf, resultOf } from '@/screens/mom/operations/equipment/spotCheckItems';
import { changeOf, installing, replacing, withScanned } from '@/screens/mom/operations/tooling/toolingForms';
import { MomToolingReplace } from '@/screens/mom/operations/tooling/toolingScreens';
import { hoursOf } from '@/screens/mom/operations/tooling/toolingTasks';
import { deviceUpkeep } from '../../server/handlers/equipment/maintenance';
import { momEquipmentHandlers } from '../../server/handlers/mom/equipment';
import { momToolingChanges } from '../../server/handlers/mom/tooling';
import { repairs } from '../../server/world/equipment/maintenance';
import { maintenances } from '../../server/world/mom/equipment';
import { lineFaults } from '../../server/world/mom/shifts';
import { spotChecks, stateOf } from '../../server/world/mom/spotChecks';
import { toolingTasks } from '../../server/world/mom/tooling';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

const granted = { pointList: pointsOf(['查询']) };

/** The camera reads the next of these codes each time it is opened. */
const film = (...codes: string[]) =>
  jest.spyOn(scannerLayer, 'showScanner').mockImplementation((read) => {
    read?.({ type: 'QRCode', barcodeNum: codes.shift()! });
    return { close: () => {} };
  });

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
  jest.restoreAllMocks();
});

describe('tooling', () => {
  const mould = { toolingId: '1', toolingNo: 'A', toolingName: '模具' };
  const task: ToolingTask = { id: '7', currentItemList: [mould], replaceItemList: [{ toolingType: '夹具' }], toolingType: '模具' };
  const off: ScannedTooling = { toolingId: '1', toolingNo: 'A', flag: true };
  const on: ScannedTooling = { toolingId: '1', toolingNo: 'B', toolingName: '模具' };

  test('goes where it belongs, once, under the name that the task has for it', () => {
    const first = withScanned(replacing, task, {}, off) as { current: object[] };
    expect(first).toEqual({ current: [{ ...off, toolingName: '模具', label: '模具 A', value: '1-A' }] });
    const held = { current: { value: first.current } };
    expect(withScanned(replacing, task, held, on)).toEqual({ change: [{ ...on, label: '模具 B', value: '1-B' }] });
    expect(outcome(() => withScanned(replacing, task, held, off))).toBe('扫码对象错误，请核实后再扫');
    expect(outcome(() => withScanned(installing, task, { toolName: held.current }, off))).toBe('已选中该工装');
    expect(changeOf(task, held)).toEqual({ toolingReplaceId: '7', currentItemList: [expect.objectContaining(mould)], replaceItemList: [] });
  });

  test('is of the type that the task plans, or that was scanned', () => {
    expect(installing.begin(task)).toEqual({ type: '夹具' });
    expect(installing.begin({ ...task, replaceItemList: undefined })).toEqual({ type: '模具' });
    expect(withScanned(installing, task, {}, { ...on, toolingType: '模具' })).toMatchObject({ type: '模具' });
  });

  test.each([
    [90, '1.50小时'],
    [0, '-'],
    [undefined, '-'],
  ])('%s minutes are %s', (minutes, text) => expect(hoursOf(minutes)).toBe(text));

  test('that is scanned in a dialog stands there beside what was chosen by hand', async () => {
    connectStandIn([momToolingChanges]);
    open(MomToolingReplace, granted);
    const [changed] = toolingTasks.filter(({ operation, status }) => operation === 'REPAIR' && status === 'WAIT_REPLACE');
    film('tooling:9101:MJ-03', 'tooling:9111:MJ-81', 'tooling:9111:MJ-81');
    await tap('更换');
    await press('扫码填写当前工装');
    await press('扫码填写更换工装');
    expect(await screen.findByLabelText('当前工装 压砖模具 600×600 MJ-03')).toBeTruthy();
    await press('扫码填写更换工装');
    expect(await screen.findByText('扫码对象错误，请核实后再扫')).toBeTruthy();
    await tap('确定');
    await waitFor(() => expect(changed!.status).toBe('REPLACED'));
    expect(changed!.replaceItemList.map(({ toolingNo }) => toolingNo)).toEqual(['MJ-81']);
  });
});

test.each([
  [
    ['a.png', '', null, 'b.JPG', 'c.pdf'],
    ['a.png', 'b.JPG'],
  ],
  [['a.png', 'b.png', 'c.png', 'd.png'], []],
  [null, []],
])('of %j the pictures are %j', (stored, shown) => expect(shownPictures(stored)).toEqual(shown));

describe('spot checks', () => {
  const check = {
    checkMsgDto: [
      { classId: '1', maxPointCheckTotalNumber: 3, minNumberOfCheckedPoints: 3 },
      { classId: '2', maxPointCheckTotalNumber: 10, minNumberOfCheckedPoints: 9 },
    ],
    items: [{ id: '11' }, { id: '12' }],
  };

  test('have one result for all that is checked together', () => {
    expect(resultOf(check, {})).toEqual({ ids: ['11', '12'], pictureUrl: [], inspectionState: 'NORMAL', spotCheckResult: '正常' });
    const wrong = { inspectionState: { value: 'ABNORMAL' as const } };
    expect(outcome(() => resultOf(check, { ...wrong, spotCheckResult: { value: ' ' } }))).toBe('异常说明不能为空');
    expect(resultOf(check, { ...wrong, spotCheckResult: { value: '漏油' } })).toMatchObject({ spotCheckResult: '漏油' });
  });

  test('open the class that was pressed, or else the one that is next', () => {
    expect(classOf(check)?.classId).toBe('2');
    expect(classOf({ ...check, classId: '1' })?.classId).toBe('1');
    const range = { startTime: '2026-03-01 00:00:00', endTime: '2026-03-02 23:59:59' };
    expect(itemsOf(check, 'END', range).body).toMatchObject({ classId: '2', spotCheckState: 'END', ...range });
    expect(itemsOf(check, 'END').body).not.toHaveProperty('startTime');
  });

  test('are not recorded twice after a lost answer: the items stay, and the next press asks', async () => {
    connectStandIn([momEquipmentHandlers]);
    const [, , kiln] = spotChecks;
    const [greasing] = kiln!.checkMsgDto;
    const enter = jest.spyOn(momEquipmentHandlers.momEquipment, 'equiCheck');
    const handle = enter.getMockImplementation()!;
    enter.mockImplementationOnce((...entered) => {
      handle(...entered);
      throw '网络连接失败，请检查网络后重试';
    });
    open(MomDeviceCheckManageDetail, { ...granted, ...kiln!, tabValue: 'WAIT_START', path: 'MomDeviceCheckManage' });
    await tap('提交');
    await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
    await tap('提交');
    await tap('再次提交');
    await screen.findByText('该点检已完成，请刷新列表');
    expect(greasing!.minNumberOfCheckedPoints).toBe(1);
  });

  test('open with what colleagues have checked since the list was read', async () => {
    connectStandIn([momEquipmentHandlers]);
    const [, press, kiln] = structuredClone(spotChecks);
    spotChecks[1]!.checkMsgDto[0]!.minNumberOfCheckedPoints = 1;
    spotChecks[2]!.checkMsgDto[1]!.minNumberOfCheckedPoints = 1;
    const ofOtherShifts = Array.from({ length: 20 }, (_, shift) => ({ ...kiln!, id: `other${shift}`, schedulingId: `other${shift}` }));
    spotChecks.unshift(...ofOtherShifts);
    open(MomDeviceCheckManageDetail, { ...granted, ...kiln!, classId: '8803', tabValue: 'WAIT_START' });
    await screen.findByText('1/2');
    spotChecks.splice(0, ofOtherShifts.length);
    screen.unmount();
    open(MomDeviceCheckManageDetail, { ...granted, ...press!, tabValue: 'WAIT_START' });
    await screen.findByText('单据不存在或已被处理');
  });

  test('are done with their last point', async () => {
    connectStandIn([momEquipmentHandlers]);
    const [last] = spotChecks;
    const opened = { ...granted, ...last!, tabValue: 'WAIT_START', path: 'MomDeviceCheckManage' };
    open(MomDeviceCheckManageDetail, { ...opened, classId: '8801' });
    expect(await screen.findByText('3/3')).toBeTruthy();
    expect(screen.queryByText('提交')).toBeNull();
    screen.unmount();
    open(MomDeviceCheckManageDetail, opened);
    await tap('正常');
    await pick('异常');
    await tap('提交');
    expect(await screen.findByText('异常说明不能为空')).toBeTruthy();
    expect(stateOf(last!)).toBe('WAIT_START');
    await type(/^异常说明/, '油位偏低');
    await tap('提交');
    await waitFor(() => expect(stateOf(last!)).toBe('END'));
    screen.unmount();
    open(MomDeviceCheckManage, granted);
    await tap('已点检');
    expect(await screen.findByText('球磨机 QM-01')).toBeTruthy();
  });
});

test('whoever describes upkeep is told before a colleague’s words and pictures are replaced', async () => {
  connectStandIn([momEquipmentHandlers]);
  open(MomDevicePreventiveMaintenance, granted);
  await tap('说明');
  await type(/^说明/, '已加油');
  const order = maintenances.find(({ status }) => status === 'TO_BE_MAINTAINED')!;
  order.description = '滤芯已清洗';
  await tap('确定');
  await screen.findByText('同事刚修改过此单据，再次提交可能会覆盖或重复其修改');
  expect(order.description).toBe('滤芯已清洗');
  await tap('确定');
  await waitFor(() => expect(order.description).toBe('已加油'));
});

describe('faults', () => {
  test('need each part once, for all components', () => {
    const part = { partsComponentId: '1', unitName: '个' };
    const parts = [{ ...part, mainComponent: '主轴', planQuantity: 2 }, { partsComponentId: '2' }, { ...part, planQuantity: 3 }];
    const [merged, other] = partsSummary(parts);
    expect(merged).toMatchObject({ _partsComponentId: '1', _mainComponent: ['主轴', ''], _planQuantity: 5, _unitName: '个' });
    expect(other).toMatchObject({ _mainComponent: [''], _planQuantity: 0 });
  });

  test('that need no repair say nothing of one', () => {
    const entered = { remarks: { value: '误报' }, mainComponent: { value: [{ value: '1' }] } };
    expect(handledBody({ repairId: '5' }, { ...entered, handle: { value: 'MAINTENANCE_FREE' } })).toEqual({
      repairId: '5',
      handle: 'MAINTENANCE_FREE',
    });
  });

  test('are reported of a device that is chosen among those of its line', async () => {
    connectStandIn([momEquipmentHandlers, deviceUpkeep]);
    open(MomDeviceRepairReport, granted);
    await tap('故障报修');
    await press(/^生产线名称/);
    await tap('一号线');
    await press(/^设备名称/);
    expect(await screen.findByText('辊道窑 GY-01')).toBeTruthy();
  });

  test('are reported by the code of a device that stands on a line', async () => {
    expect(outcome(() => scannedDevice({ deviceCode: { device: { deviceName: '叉车' } } }))).toBe('该设备没有所属生产线，请手动选择');
    expect(outcome(() => scannedDevice({}))).toBe('没有找到该条码的设备');
    connectStandIn([momEquipmentHandlers, deviceUpkeep]);
    open(MomDeviceRepairReport, granted);
    film('CCH-01', 'GY-01');
    await tap('故障报修');
    await press('扫码填写设备名称');
    expect(await screen.findByText('该设备没有所属生产线，请手动选择')).toBeTruthy();
    await press('扫码填写设备名称');
    expect(await screen.findByText('辊道窑 GY-01')).toBeTruthy();
    await type(/^故障描述/, '链条断裂');
    await tap('确定');
    await waitFor(() => expect(repairs[0]).toMatchObject({ equipmentNo: 'GY-01', errorInfo: '链条断裂', repairStatus: 'REPORT' }));
    expect(lineFaults[0]).toMatchObject({ prodLineName: '一号线', deviceName: '辊道窑 GY-01', faultDesc: '链条断裂' });
    // Every fault that still waits can be handled.
    await tap('设备故障与报修', -1);
    const waiting = await screen.findAllByText('待处理');
    expect(screen.getAllByText('处理')).toHaveLength(waiting.length);
  });
});
