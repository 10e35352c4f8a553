import { act, screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { type DeviceLocation, locationServices } from '@/core/services/locationServices';
import { mapWebService } from '@/core/services/mapWebService';
import { clockFault, dueRows, reachOf, rowsOf } from '@/screens/vodidi/people/attendance/clockRules';
import { uploadService } from '@/core/services/uploadService';
import * as camera from '@/components/picker/takePicture';
import { VodidiDailyClockIn } from '@/screens/vodidi/people/attendance/VodidiDailyClockIn';
import { VodidiDailyClockInMap } from '@/screens/vodidi/people/attendance/VodidiDailyClockInMap';
import { attendance } from '../../server/handlers/people/attendance';
import { organization } from '../../server/handlers/organization';
import { punches } from '../../server/world/people/attendance';
import type { ClockRecord } from '@/api/records/people/attendance';
import { comeBack, connectStandIn, open, press, tap } from '../standIn';

const here: DeviceLocation = { latitude: 31.2901, longitude: 121.1612, address: '米泉路118号', platform: 'Android', deviceName: 'K9' };
/** A position this many metres to the north. */
const north = (metres: number) => ({ latitude: here.latitude + metres / 111_195, longitude: here.longitude });

describe('whether the clock can be punched', () => {
  const record = (own: Partial<ClockRecord> = {}): ClockRecord => ({
    attendanceAddress: [{ ...north(30), radius: 50 }],
    punchCardAttendance: 'NO_GO_OUT',
    ...own,
  });
  const outside = '内勤不在考勤范围不能打卡';
  test.each<[string, ClockRecord, string | undefined, string | undefined]>([
    ['within the range', record(), '0.00', undefined],
    ['beyond it', record({ attendanceAddress: [{ ...north(80), radius: '50' }] }), '30.00', outside],
    [
      'beyond it, but working outside',
      record({ attendanceAddress: [{ ...north(80), radius: 50 }], punchCardAttendance: 'GO_OUT' }),
      '30.00',
      undefined,
    ],
    ['working outside, without a shift', record({ punchCardAttendance: 'GO_OUT', isWorkingToday: true }), '0.00', '未设置排班不能打卡'],
    [
      'the nearest address decides, though another one reaches farther',
      record({
        attendanceAddress: [
          { ...north(500), radius: 900 },
          { ...north(80), radius: 50 },
        ],
      }),
      '30.00',
      outside,
    ],
    ['an address with a radius of 0 reaches no further', record({ attendanceAddress: [{ ...north(30), radius: 0 }] }), '30.00', outside],
    ['an address without a radius has no bounds', record({ attendanceAddress: [{ ...north(80), radius: undefined }] }), '0.00', undefined],
    ['a company without an address', record({ attendanceAddress: [] }), undefined, '未查询到公司打卡信息'],
  ])('%s', (_name, given, distance, fault) => {
    expect(reachOf(given, here)?.distance).toBe(distance);
    expect(clockFault(given, here)).toBe(fault);
  });

  test('nobody knows without a position', () => expect(clockFault(record({ isWorkingToday: true }))).toBe('定位失败，请刷新定位'));
});

test('the due punch stands with the one before it; without any the first one counts', () => {
  const rows = rowsOf({
    punchCardShiftBOList: [
      { punchCardType: 'ON_DUTY', punchCardAttendance: { punchCardTime: '2026-01-05 08:00:00' } },
      { punchCardType: 'OFF_DUTY', currentPunch: true },
    ],
  });
  expect(dueRows(rows)).toEqual({ rowItem: rows[1], prevRowItem: rows[0] });
  expect(dueRows([rows[0]!])).toEqual({ rowItem: rows[0], prevRowItem: undefined });
});

describe('a day at the warehouse', () => {
  beforeEach(() => {
    // In the evening, the first punch is the last one of the day.
    punches.length = 0;
    connectStandIn([attendance, organization], 'wuxiaomei');
    jest.spyOn(locationServices.location, 'onceLocation').mockResolvedValue(here);
  });
  afterEach(() => Toast.hide());

  test('the clock is punched, and the punch moved to the present time', async () => {
    const leadsTo = open(VodidiDailyClockIn);
    await screen.findByText('(已进入考勤范围)');
    await press(/^[上下]班打卡$/);
    // The second press comes before the other page is open.
    await press(/^[上下]班打卡$/);
    await waitFor(() => expect(leadsTo).toHaveBeenCalledTimes(1));
    const [route, params] = leadsTo.mock.calls[0]!;
    expect(route).toBe('VodidiDailyClockInMap');
    screen.unmount();

    // The server refuses the first attempt.
    jest.spyOn(attendance.vodidiHuman, 'addPunchCard').mockImplementationOnce(() => {
      throw '网络异常';
    });
    // Without its planned time, whoever clocks out before that isn't asked.
    const back = open(VodidiDailyClockInMap, { ...params, rowItem: {} });
    await tap(/^[上下]班打卡$/);
    await screen.findByText('网络异常');
    await tap(/^[上下]班打卡$/);
    await waitFor(() => expect(back).toHaveBeenCalledWith('VodidiDailyClockIn', { refresh: true }, { merge: true }));
    screen.unmount();

    open(VodidiDailyClockIn);
    await tap('更新打卡>');
    await tap('确定');
    await screen.findByText('更新打卡成功');
  });

  test('whoever comes back hours later has to wait for the new position', async () => {
    const read = jest.spyOn(attendance.vodidiHuman, 'selectPunchCardInfo');
    open(VodidiDailyClockIn);
    await screen.findByText('(已进入考勤范围)');
    jest.spyOn(locationServices.location, 'onceLocation').mockReturnValue(new Promise(() => {}));
    await comeBack(60);
    expect(screen.getByRole('button', { name: /^[上下]班打卡$/ })).toBeDisabled();
    expect(read).toHaveBeenCalledTimes(2);
  });

  test('whoever waits on the page and looks away for a moment has all read once', async () => {
    const read = jest.spyOn(attendance.vodidiHuman, 'selectPunchCardInfo').mockClear();
    open(VodidiDailyClockIn);
    await screen.findByText('(已进入考勤范围)');
    const { now } = Date;
    Date.now = () => now() + 6 * 60_000;
    await comeBack(0.1);
    expect(read).toHaveBeenCalledTimes(2);
  });

  test('whoever has waited on the page, was away for minutes and is not found has no position', async () => {
    open(VodidiDailyClockIn);
    await screen.findByText('(已进入考勤范围)');
    jest.spyOn(locationServices.location, 'onceLocation').mockRejectedValueOnce(new Error('定位失败'));
    const { now } = Date;
    Date.now = () => now() + 4 * 60_000;
    await comeBack(3);
    await screen.findByText('定位失败');
    expect(screen.queryByText('(已进入考勤范围)')).toBeNull();
  });

  test('a position that was asked for before the phone slept does not count', async () => {
    let answer = (_place: DeviceLocation): void => {};
    const locate = jest.spyOn(locationServices.location, 'onceLocation');
    locate.mockReturnValueOnce(new Promise((resolve) => void (answer = resolve)));
    open(VodidiDailyClockIn);
    await screen.findByText('定位中');
    await comeBack(1);
    await act(async () => answer({ ...here, ...north(9000), address: '家' }));
    await screen.findByText('(已进入考勤范围)');
    expect(screen.queryByText(/家/)).toBeNull();
  });

  test('whoever refuses to be located when the phone asks is not asked again at once', async () => {
    let refuse = (_reason: Error): void => {};
    const locate = jest.spyOn(locationServices.location, 'onceLocation').mockClear();
    locate.mockReturnValueOnce(new Promise((_resolve, reject) => void (refuse = reject)));
    open(VodidiDailyClockIn);
    await screen.findByText('定位中');
    await comeBack(0.1);
    await act(async () => refuse(new Error('没有定位权限，请在系统设置中允许定位')));
    await screen.findByText('没有定位权限，请在系统设置中允许定位');
    expect(locate).toHaveBeenCalledTimes(1);
  });

  test('whoever waits on the page punches from where they are by then', async () => {
    const every = jest.spyOn(globalThis, 'setInterval');
    const leadsTo = open(VodidiDailyClockIn);
    await screen.findByText('(已进入考勤范围)');
    const now = { ...here, ...north(20) };
    // The map service doesn't answer each time.
    jest.spyOn(locationServices.location, 'onceLocation').mockResolvedValue({ ...now, address: undefined });
    const [passes] = every.mock.calls.find(([, pause]) => Number(pause) > 60_000)!;
    await act(async () => passes());
    await press(/^[上下]班打卡$/);
    await waitFor(() => expect(leadsTo).toHaveBeenCalledWith('VodidiDailyClockInMap', expect.objectContaining({ location: now })));
  });

  test.each([
    ['no other one is found', () => Promise.reject(new Error('没有信号'))],
    ['the map service does not answer', () => Promise.resolve({ ...here, address: undefined })],
  ])('whoever waits on the page keeps their position and its address when %s', async (_name, locate) => {
    const every = jest.spyOn(globalThis, 'setInterval').mockClear();
    open(VodidiDailyClockIn);
    await screen.findByText('(已进入考勤范围)');
    jest.spyOn(locationServices.location, 'onceLocation').mockImplementation(locate);
    const [passes] = every.mock.calls.find(([, pause]) => Number(pause) > 60_000)!;
    await act(async () => passes());
    await screen.findByText('刷新');
    expect(screen.getByText(/米泉路118号/)).toBeOnTheScreen();
    expect(screen.queryByText('没有信号')).toBeNull();
  });

  test('whoever waits on the page and goes elsewhere is seen there, also without an address', async () => {
    const every = jest.spyOn(globalThis, 'setInterval').mockClear();
    open(VodidiDailyClockIn);
    await screen.findByText('(已进入考勤范围)');
    jest.spyOn(locationServices.location, 'onceLocation').mockResolvedValue({ ...here, ...north(9000), address: undefined });
    const [passes] = every.mock.calls.find(([, pause]) => Number(pause) > 60_000)!;
    await act(async () => passes());
    await waitFor(() => expect(screen.queryByText('(已进入考勤范围)')).toBeNull());
  });

  test('no punch is made with the position of hours ago', async () => {
    const addPunchCard = jest.fn();
    connectStandIn([{ vodidiHuman: { addPunchCard } }, attendance, organization], 'wuxiaomei');
    const leadsTo = open(VodidiDailyClockInMap, { photo: false, clockInfo: {}, location: here, rowItem: {} });
    const now = Date.now();
    const clock = jest.spyOn(Date, 'now').mockImplementation(() => now + 3_600_000);
    await tap(/^[上下]班打卡$/);
    await screen.findByText('定位已过时，请重新打卡');
    clock.mockRestore();
    expect(leadsTo).toHaveBeenCalledWith('VodidiDailyClockIn', { refresh: true }, { merge: true });
    expect(addPunchCard).not.toHaveBeenCalled();
  });

  test('whoever would clock out before the end of their shift is asked', async () => {
    const leadsTo = open(VodidiDailyClockInMap, {
      photo: false,
      clockInfo: {
        ...attendance.vodidiHuman.selectPunchCardInfo({ isUpdate: true }, 'wuxiaomei'),
        onWorkingDate: Date.now() + 86_400_000,
        offWorkingDate: Date.now() + 86_400_000,
      },
      location: here,
      rowItem: { punchCardType: 'OFF_DUTY', time: '14:00' },
    });
    await tap(/^[上下]班打卡$/);
    await screen.findByText('下班时间 14:00，确认现在下班打卡吗？');
    expect(punches).toEqual([]);
    await tap('确认');
    await waitFor(() => expect(leadsTo).toHaveBeenCalled());
    expect(punches).toHaveLength(1);
  });

  test('whoever works outside names their place, however late its address comes', async () => {
    const updatePunchCardDate = jest.fn();
    const selectPunchCardInfo = () => ({
      isShow: 0,
      punchCardAttendance: 'GO_OUT',
      attendanceAddress: [here],
      punchCardShiftBOList: [
        { punchCardType: 'ON_DUTY', updateFlag: true, punchCardAttendance: { punchCardTime: '2026-01-05 08:00:00' } },
        { punchCardType: 'OFF_DUTY', currentPunch: true },
      ],
    });
    connectStandIn([{ vodidiHuman: { selectPunchCardInfo, updatePunchCardDate } } as never, attendance, organization], 'wangfang');
    jest.spyOn(locationServices.location, 'onceLocation').mockResolvedValue({ ...here, address: undefined });
    jest.spyOn(mapWebService, 'regeo').mockResolvedValue({ formatted_address: '人民广场' });
    const leadsTo = open(VodidiDailyClockIn);
    await tap('更新打卡>');
    await tap('确定');
    await screen.findByText('更新打卡成功');
    expect(updatePunchCardDate.mock.lastCall[0]).toMatchObject({ address: '人民广场' });
    await press('下班打卡');
    await waitFor(() => expect(leadsTo.mock.lastCall?.[1]).toMatchObject({ location: { ...here, address: '人民广场' } }));
  });

  test('whoever gets no answer to their punch is led to where they see whether it was made', async () => {
    const addPunchCard = () => Promise.reject('网络连接失败，请检查网络后重试');
    connectStandIn([{ vodidiHuman: { addPunchCard } }, attendance, organization], 'wuxiaomei');
    const leadsTo = open(VodidiDailyClockInMap, { photo: false, clockInfo: {}, location: here, rowItem: {} });
    await tap(/^[上下]班打卡$/);
    await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
    expect(leadsTo).toHaveBeenCalledWith('VodidiDailyClockIn', { refresh: true }, { merge: true });
  });

  test('a photo that the network has kept back need not be taken again', async () => {
    connectStandIn([attendance, organization], 'wuxiaomei');
    const take = jest.spyOn(camera, 'takePicture').mockResolvedValue({ name: 'a.jpg', size: 1, path: 'a.jpg' } as never);
    const upload = jest
      .spyOn(uploadService, 'uploadFile')
      .mockRejectedValueOnce('网络异常，文件没有上传')
      .mockResolvedValue({ url: 'a.jpg' } as never);
    open(VodidiDailyClockInMap, { photo: true, clockInfo: {}, location: here, rowItem: {} });
    await tap(/^拍照并/);
    await screen.findByText('网络异常，文件没有上传');
    await tap(/^拍照并/);
    await waitFor(() => expect(upload).toHaveBeenCalledTimes(2));
    expect(take).toHaveBeenCalledTimes(1);
  });

  test('what the server refuses can be tried again', async () => {
    const checkPunchCard = jest.fn(() => ({ code: '1', message: '请先绑定设备' }));
    connectStandIn([{ vodidiHuman: { checkPunchCard } }, attendance, organization], 'wuxiaomei');
    const leadsTo = open(VodidiDailyClockIn);
    await screen.findByText('(已进入考勤范围)');
    for (const times of [1, 2]) {
      await press(/^[上下]班打卡$/);
      await screen.findByText('请先绑定设备');
      expect(checkPunchCard).toHaveBeenCalledTimes(times);
    }
    expect(leadsTo).not.toHaveBeenCalled();
  });

  test('punches that could not be read are asked for again with the next position', async () => {
    const selectPunchCardInfo = jest.fn(attendance.vodidiHuman.selectPunchCardInfo).mockImplementationOnce(() => {
      throw '网络异常';
    });
    connectStandIn([{ vodidiHuman: { selectPunchCardInfo } } as never, attendance, organization], 'wuxiaomei');
    open(VodidiDailyClockIn);
    await screen.findByText('网络异常');
    await tap('刷新');
    await screen.findByText('(已进入考勤范围)');
  });

  test('whoever has punched reads so, also where the punches cannot be read then', async () => {
    const vodidiHuman = { selectPunchCardInfo: () => Promise.reject('网络异常') };
    connectStandIn([{ vodidiHuman }, attendance, organization], 'wuxiaomei');
    Toast.show('打卡成功');
    open(VodidiDailyClockIn);
    await screen.findByText('网络异常');
    expect(screen.getByText('打卡成功')).toBeOnTheScreen();
  });

  test('whoever has no shift today is told so', async () => {
    connectStandIn([attendance, organization], 'luwenbo');
    open(VodidiDailyClockIn);
    await screen.findByText('当日无排班记录，无需打卡');
  });
});
