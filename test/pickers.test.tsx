import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { CaptchaPhone } from '@/components/base/CaptchaPhone';
import { placeBubble, type Placement, screenMargin } from '@/components/base/placeBubble';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { calendarMonths, pressDay } from '@/components/picker/calendarDays';
import { CalendarPicker } from '@/components/picker/CalendarPicker';
import { Cascader } from '@/components/picker/Cascader';
import { regionTree } from '@/components/picker/CityList';
import { dateColumns, readDate, turn } from '@/components/picker/dateColumns';
import { DateTimePicker } from '@/components/picker/DateTimePicker';
import { Select, type SelectProps } from '@/components/picker/Select';
import { ScannerModel } from '@/components/scanner/ScannerModel';
import { regionTable } from '@/core/regions';
import { unit } from '@/core/unit';
import { pagedAs } from '@/api/endpoint';

const mockCamera: { onRead?: (reading: { data: string; type: string }) => void } = {};
jest.mock('@/components/scanner/CodeCamera', () => ({
  askForCamera: async () => undefined,
  CodeCamera: (props: object) => {
    Object.assign(mockCamera, props);
    return null;
  },
}));

const press = (text: string): void => fireEvent.press(screen.getByText(text));

describe('a select', () => {
  const onPress = jest.fn();
  const onOK = jest.fn();
  const onClose = jest.fn();
  const open = (settings: Partial<SelectProps>) => render(<Select onPress={onPress} onOK={onOK} onClose={onClose} {...settings} />);
  beforeEach(() => jest.clearAllMocks());

  const page = async ({ pageIndex, keywords = '' }: Record<string, any>) => ({
    itemList: [{ label: `${keywords}板材${pageIndex}`, value: pageIndex }],
    currentPage: pageIndex,
    totalPage: 2,
  });
  const paged = () => pagedAs({ pageNames: ['pageIndex', 'pageSize'] }, jest.fn(page));
  const server = { pageSize: 5, searchName: 'keywords' };

  test('asks for pages and searches in the names of the server', async () => {
    const list = paged();
    open({ list, ...server });
    fireEvent(await screen.findByText('板材1'), 'endReached');
    await screen.findByText('板材2');
    fireEvent.changeText(screen.getByLabelText('搜索'), '钢');
    fireEvent(screen.getByLabelText('搜索'), 'submitEditing');
    await screen.findByText('钢板材1');
    expect(screen.queryByText('板材2')).toBeNull();
    const first = { pageIndex: 1, pageSize: 5 };
    expect(list.mock.calls).toEqual([[first], [{ ...first, pageIndex: 2 }], [{ ...first, keywords: '钢' }]]);

    press('钢板材1');
    expect(onPress).toHaveBeenCalledWith({ label: '钢板材1', value: 1 });
    expect(onOK).toHaveBeenCalledTimes(1);
    expect(onClose).not.toHaveBeenCalled();
  });

  test('what was chosen stands there once, also when it comes with a later page or is offered no more, and can be unticked', async () => {
    const held = [{ value: 2 }, { label: '停产板材', value: 9 }];
    open({ list: paged(), ...server, multiple: true, defaultValue: { value: held } });
    fireEvent(await screen.findByText('板材1'), 'endReached');
    await screen.findByText('板材2');
    expect(screen.getAllByRole('checkbox')).toHaveLength(3);
    press('板材2');
    press('停产板材');
    press('确定');
    expect(onPress).toHaveBeenCalledWith([]);
  });

  test('offers the typed text itself only once it is known that there is nothing of this name', async () => {
    const list = paged();
    open({ list, ...server, showAdd: true });
    await screen.findByText('板材1');
    let answer: (found: object) => void = () => {};
    list.mockReturnValueOnce(new Promise<any>((resolve) => void (answer = resolve)));
    fireEvent.changeText(screen.getByLabelText('搜索'), '钢板');
    fireEvent(screen.getByLabelText('搜索'), 'submitEditing');
    expect(screen.queryByText('使用输入的内容')).toBeNull();
    await act(async () => answer({ itemList: [], currentPage: 1, totalPage: 1 }));
    await screen.findByText('使用输入的内容');
  });

  test('says what tells two products of one name apart', async () => {
    const tile = { label: '抛光砖', brandName: '禾砖', unitName: '片' };
    const tiles = [
      { ...tile, gradeName: '优等品', value: 1 },
      { ...tile, gradeName: '一级品', value: 2 },
      { ...tile, label: '仿古砖', value: 3 },
    ];
    open({ list: tiles });
    expect((await screen.findAllByText(/等品|级品|禾砖/)).map(({ props }) => props.children)).toEqual(['禾砖 优等品 片', '禾砖 一级品 片']);
  });

  test('shows a record without a name, so that it can be chosen and is then seen', async () => {
    open({ list: [{ label: '', value: 7 }] });
    fireEvent.press(await screen.findByText('-'));
    expect(onPress).toHaveBeenCalledWith({ label: '-', value: 7 });
  });

  test('asks again for a search that failed, never for its second page', async () => {
    const list = paged();
    open({ list, ...server, showAdd: true });
    await screen.findByText('板材1');
    list.mockRejectedValueOnce('网络连接失败，请检查网络后重试');
    fireEvent.changeText(screen.getByLabelText('搜索'), '钢');
    fireEvent(screen.getByLabelText('搜索'), 'submitEditing');
    const again = await screen.findByText('加载失败，点击重试');
    // Nobody knows yet whether there is one of this name.
    expect(screen.queryByText(/板材1|使用输入的内容/)).toBeNull();
    fireEvent.press(again);
    await screen.findByText('钢板材1');
    expect(list).toHaveBeenLastCalledWith({ pageIndex: 1, pageSize: 5, keywords: '钢' });
    expect(screen.queryByText('板材1')).toBeNull();
  });

  test('of several entries keeps those chosen before and hands over all', async () => {
    const list = [1, 2, 3].map((value) => ({ label: `仓库${value}`, value, disabled: value === 3 }));
    open({ list, multiple: true, defaultValue: { label: '仓库1', value: [list[0]] } });
    await screen.findByText('仓库1');
    press('仓库2');
    press('仓库3');
    press('确定(2)');
    expect(onPress).toHaveBeenLastCalledWith([list[0], list[1]]);
    press('仓库1');
    press('确定(1)');
    expect(onPress).toHaveBeenLastCalledWith([list[1]]);
  });
});

describe('a cascader', () => {
  const data = [
    { value: 1, label: '生产部', children: [{ value: 11, label: '一车间' }] },
    { value: 2, label: '仓储部', childList: [{ value: 21, label: '原料仓' }] },
  ];

  test.each<[string, object, string[], unknown]>([
    ['a whole path', {}, ['生产部', '一车间'], [1, 11]],
    ['nothing before the path is whole', {}, ['生产部'], undefined],
    ['an inner node, when it may end there', { changeOnSelect: true }, ['生产部', '确定'], [1]],
    ['another node beside the one chosen before', { value: '21' }, ['仓储部', '生产部', '一车间'], [1, 11]],
    ['the path chosen before, given as nodes', { value: [data[1], { value: 21 }], changeOnSelect: true }, ['确定'], [2, 21]],
  ])('hands over %s', (_name, settings, presses, expected) => {
    let path: unknown;
    render(<Cascader data={data} {...settings} onPress={(nodes) => (path = nodes.map(({ value }: any) => value))} onClose={() => {}} />);
    presses.forEach((text) => fireEvent.press(screen.getAllByText(text)[0]!));
    expect(path).toEqual(expected);
  });

  test('shows the entry that was chosen before, however far down it stands', () => {
    const places = Array.from({ length: 200 }, (_place, index) => ({ value: index, label: `${index}号库位` }));
    render(<Cascader data={places} value={150} onPress={() => {}} onClose={() => {}} />);
    // Its name also stands above the list.
    expect(screen.getAllByText('150号库位')).toHaveLength(2);
  });

  test('asks to be closed after a choice, unless it is gone by then', () => {
    jest.useFakeTimers();
    const onClose = jest.fn();
    const leaf = [{ value: 3, label: '质检部' }];
    render(<Cascader data={leaf} onPress={() => {}} onClose={onClose} />);
    press('质检部');
    act(() => jest.runAllTimers());
    expect(onClose).toHaveBeenCalledTimes(1);
    press('质检部');
    screen.unmount();
    jest.runAllTimers();
    expect(onClose).toHaveBeenCalledTimes(1);
    jest.useRealTimers();
  });

  test('offers the regions from the provinces down and leaves their table alone', async () => {
    const [beijing] = await regionTree();
    expect(beijing).toMatchObject({ label: '北京市', value: '110000', children: [{ label: '市辖区', children: expect.any(Array) }] });
    expect(regionTable.some((region) => 'children' in region)).toBe(false);
  });
});

describe('dates', () => {
  test.each([
    ['range', [], ['2026-12-05'], ['2026-12-05']],
    ['range', [], ['2026-12-05', '2027-01-02'], ['2026-12-05', '2027-01-02']],
    ['range', [], ['2026-12-31', '2026-12-01'], ['2026-12-01', '2026-12-31']],
    ['range', ['2026-11-01', '2026-11-09'], ['2026-11-05'], ['2026-11-05']],
    ['single', ['2026-12-05'], ['2026-12-01'], ['2026-12-01']],
    ['multiple', ['2026-12-05'], ['2026-12-01', '2026-12-05', '2026-12-09'], ['2026-12-01', '2026-12-09']],
  ] as const)('%s %j after pressing %j: %j', (type, before, days, after) => {
    expect(days.reduce<string[]>((chosen, day) => pressDay(type, chosen, day), [...before])).toEqual(after);
  });

  test('a range that was only begun is one day, and one that was cleared none', () => {
    const onPress = jest.fn();
    render(<CalendarPicker value={['2026-12-05']} onPress={onPress} onClose={() => {}} />);
    press('确定');
    expect(onPress).toHaveBeenLastCalledWith(['2026-12-05', '2026-12-05']);
    press('清除所选日期');
    press('确定');
    expect(onPress).toHaveBeenLastCalledWith([]);
  });

  test('a chosen day that has passed can be taken back, though not chosen again', () => {
    const onPress = jest.fn();
    const days = { value: ['2026-12-05', '2026-12-20'], minDate: '2026-12-15' };
    render(<CalendarPicker type="multiple" {...days} onPress={onPress} onClose={() => {}} />);
    fireEvent.press(screen.getByLabelText('2026-12-05'));
    fireEvent.press(screen.getByLabelText('2026-12-05'));
    press('确定');
    expect(onPress).toHaveBeenLastCalledWith(['2026-12-20']);
  });

  test('every day of a calendar stands under its weekday', () => {
    const isAskew = (week: (string | undefined)[]): boolean =>
      week.length !== 7 || week.some((day, column) => day && new Date(day).getUTCDay() !== column);
    expect(calendarMonths([]).flatMap(({ weeks }) => weeks.filter(isAskew))).toEqual([]);
  });

  test('a calendar begins where the first day can be chosen, however late that is', () => {
    const first = `${new Date().getFullYear() + 3}-05-17`;
    const months = calendarMonths([], first);
    expect(months[0]?.key).toBe(first.slice(0, 7));
    expect(months.length).toBeGreaterThan(12);
  });

  test('a calendar reaches the end of a loan for five years', () => {
    const end = `${new Date().getFullYear() + 5}-12`;
    expect(calendarMonths([]).map(({ key }) => key)).toContain(end);
  });

  test('the wheels offer nothing before the first minute', () => {
    const first = readDate('2026-12-31 22:40');
    const offered = (date: string) =>
      dateColumns('datetime', readDate(date, first), first).map(({ values, index }) => `${values[0]}+${index}`);
    expect(offered('2026-01-01 08:00')).toEqual(['2026+0', '12+0', '31+0', '22+0', '40+0']);
    expect(offered('2026-12-31 23:05')).toEqual(['2026+0', '12+0', '31+0', '22+1', '0+5']);
    expect(offered('2027-01-01 00:00')).toEqual(['2026+1', '1+0', '1+0', '0+0', '0+0']);
    expect(turn(readDate('2027-12-31 08:00'), 'year', 2026, first).isSame(first)).toBe(true);
  });

  test.each([
    ['what stands there stays, however early it is', '08:00', '22:40', '08:00'],
    ['nothing yet is the first that can be chosen', undefined, '2099-01-01 22:40', '22:40'],
  ])('%s', (_name, value, minDate, confirmed) => {
    const onConfirm = jest.fn();
    render(<DateTimePicker mode="time" value={value} minDate={minDate} onConfirm={onConfirm} onClose={jest.fn()} />);
    press('确定');
    expect(unit.formatDate(onConfirm.mock.calls[0][0], 'HH:mm')).toBe(confirmed);
  });

  test('what a wheel shows counts, although it still turns', async () => {
    const onConfirm = jest.fn();
    render(<DateTimePicker mode="time" value="08:00" onConfirm={onConfirm} onClose={jest.fn()} />);
    const turnTo = (row: number): void =>
      fireEvent.scroll(screen.getByText('08时'), { nativeEvent: { contentOffset: { y: 44 * row - 9 } } });
    // Without a touch, the wheel only turns to the chosen entry.
    turnTo(7);
    fireEvent(screen.getByText('08时'), 'touchStart');
    turnTo(10);
    press('确定');
    await waitFor(() => expect(onConfirm).toHaveBeenCalledTimes(1));
    expect(unit.formatDate(onConfirm.mock.calls[0][0], 'HH:mm')).toBe('10:00');
  });

  test('a day that a month lacks becomes its last', () => {
    expect(turn(readDate('2028-01-31'), 'month', 2).format('YYYY-MM-DD')).toBe('2028-02-29');
    expect(turn(readDate('2028-02-29'), 'year', 2027).format('YYYY-MM-DD')).toBe('2027-02-28');
  });
});

test('a bubble never leaves the screen nor covers its text, if there is room', () => {
  const phone = { width: 360, top: 24, bottom: 706 };
  const placements: Placement[] = ['bottom-start', 'bottom-end', 'top-start', 'top-end'];
  for (const placement of placements) {
    for (const x of [0, 150, 330]) {
      for (const y of [0, 300, 710]) {
        const bubble = { width: 280, height: 300 };
        const { left, top } = placeBubble({ x, y, width: 30, height: 30 }, bubble, phone, placement, -10);
        expect(left).toBeGreaterThanOrEqual(screenMargin);
        expect(left + bubble.width).toBeLessThanOrEqual(phone.width - screenMargin);
        expect(top >= y + 30 || top + bubble.height <= y).toBe(true);
        expect(top).toBeGreaterThanOrEqual(phone.top);
        expect(top + bubble.height).toBeLessThanOrEqual(phone.bottom);
      }
    }
  }
});

test('the scanner opens once, reads once, and may be opened again by what it has read', async () => {
  const scanner = React.createRef<ScannerModel>();
  const read: unknown[] = [];
  const open = (result?: unknown): void => {
    if (result) read.push(result);
    scanner.current?.showScanner();
    scanner.current?.showScanner();
  };
  render(
    <>
      <ScannerModel ref={scanner} onRead={open} />
      <OverlayHost />
    </>,
  );
  act(() => open());
  for (const type of ['QR_CODE', 'org.iso.QRCode', 'qr', 'code128']) {
    await screen.findByText('将条码放入框内，即可自动扫描');
    await act(async () => {});
    const { onRead } = mockCamera;
    act(() => onRead?.({ data: 'A1\r\n', type }));
    await act(async () => onRead?.({ data: 'A2', type }));
    expect(screen.getAllByLabelText('关闭扫码')).toHaveLength(1);
  }
  const result = (type: string) => ({ type, scanType: type, barcodeNum: 'A1' });
  expect(read).toEqual([result('QRCode'), result('QRCode'), result('QRCode'), result('code128')]);
});

test('an SMS code can be asked for once a minute, and at once after a refusal', () => {
  jest.useFakeTimers();
  const button = React.createRef<CaptchaPhone>();
  const onPress = jest.fn();
  render(<CaptchaPhone ref={button} onPress={onPress} />);
  press('获取验证码');
  press('60秒后重新获取');
  act(() => jest.advanceTimersByTime(59_000));
  press('1秒后重新获取');
  expect(onPress).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(1000));
  press('获取验证码');
  // The user reads the code in another application, while this one's timers stand still.
  jest.setSystemTime(Date.now() + 40_000);
  act(() => jest.advanceTimersByTime(1000));
  press('19秒后重新获取');
  act(() => button.current?.clearTimer());
  press('获取验证码');
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByText('59秒后重新获取')).toBeTruthy();
  expect(onPress).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});
