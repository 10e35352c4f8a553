import { act, fireEvent, render, screen, waitFor as until } from '@testing-library/react-native';
import React from 'react';
import { DeviceEventEmitter, StyleSheet, Text } from 'react-native';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { PricedLinesDialog } from '@/components/business/PricedLinesDialog';
import { alert } from '@/components/overlay/alert';
import { waitFor } from '@/components/overlay/waitFor';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { App } from '@/core/App';
import { Layer } from '@/core/overlay/Layer';
import { noteTouch, OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { session } from '@/app/session';
import { switchSystem } from '@/core/switchSystem';
import { ask, atOnceVerdict, onceAgreed } from '@/documents/ask';
import { user } from '@/core/user';
import { press, readRefusal, tap } from './standIn';

const reset = jest.fn();
let route = { key: 'own' };
beforeEach(() => void (App.navigator = { reset, getCurrentRoute: () => route } as never));

test.each([
  ['商品信息不能为空', '商品信息不能为空'],
  [new Error('没有相册权限'), '没有相册权限'],
  [new TypeError("Cannot read properties of undefined (reading 'rows')"), '应用出错了，请核对后重试'],
  [new Error('write failed: ENOSPC (No space left on device)'), '手机存储空间不足，请清理后重试'],
])('of a failure people read what is meant for them: %s', (failure, text) => {
  render(<OverlayHost />);
  act(() => Toast.show(failure));
  expect(screen.getByText(text)).toBeTruthy();
  act(() => Toast.hide());
});

test('a message can be read above the dialog that opens after it', () => {
  render(<OverlayHost />);
  act(() => Toast.show('操作成功'));
  act(() => void Layer.show(() => <Text>接单</Text>));
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(['接单', '操作成功']);
  act(() => {
    Layer.closeAll();
    Toast.hide();
  });
});

test('a second tap does nothing where the first one was answered at once', async () => {
  jest.useFakeTimers();
  render(<OverlayHost />);
  await act(() => waitFor('正在提交中...', async () => {}));
  // The text is gone, but an invisible view still catches the touch. Without `collapsable`, phones would leave the view out.
  expect(screen.queryByText('正在提交中...')).toBeNull();
  expect(screen.UNSAFE_getByProps({ collapsable: false })).toBeTruthy();
  act(() => jest.advanceTimersByTime(400));
  expect(screen.toJSON()).toBeNull();
  jest.useRealTimers();
});

test('the second tap on a button does not reach the dialog that it has opened', () => {
  jest.useFakeTimers();
  render(<OverlayHost />);
  const shields = () => screen.UNSAFE_queryAllByProps({ collapsable: false }).length;
  const show = () => act(() => void Layer.show(() => <Text>接单</Text>));
  // The screen was not touched lately.
  jest.advanceTimersByTime(400);
  show();
  expect(shields()).toBe(0);
  noteTouch();
  show();
  expect(shields()).toBeGreaterThan(0);
  // Whoever presses on gets through in the end.
  act(() => jest.advanceTimersByTime(300));
  fireEvent(screen.UNSAFE_getAllByProps({ collapsable: false })[0]!, 'touchStart', { stopPropagation: () => {} });
  act(() => jest.advanceTimersByTime(100));
  expect(shields()).toBe(0);
  act(() => Layer.closeAll());
  jest.useRealTimers();
});

test('who presses again because a dialog is slow to open does not answer it', async () => {
  jest.useFakeTimers({ now: Date.now() - 3000 });
  render(<OverlayHost />);
  noteTouch();
  const openLate = async () => {
    jest.advanceTimersByTime(3000);
    return () => void Layer.show(() => <Text>接单</Text>);
  };
  await act(() => waitFor('正在加载中...', openLate));
  // What stands last lies above the others.
  expect(JSON.stringify(screen.toJSON())).toMatch(/接单.*"collapsable":false/);
  act(() => jest.advanceTimersByTime(400));
  expect(JSON.stringify(screen.toJSON())).not.toContain('"collapsable":false');
  act(() => Layer.closeAll());
  jest.useRealTimers();
});

test('a press elsewhere reaches the dialog at once', () => {
  jest.useFakeTimers();
  render(<OverlayHost />);
  act(() => void Layer.show(() => <Text>接单</Text>));
  act(() => jest.advanceTimersByTime(400));
  fireEvent(screen.getByText('接单'), 'touchStart', { nativeEvent: { changedTouches: [{ pageX: 300, pageY: 700 }] } });
  act(() => void Layer.show(() => <Text>数量</Text>));
  const { left, top, width, height } = StyleSheet.flatten(screen.UNSAFE_getAllByProps({ collapsable: false })[0]!.props.style);
  const isCaught = (x: number, y: number): boolean => x >= left && x <= left + width && y >= top && y <= top + height;
  expect([isCaught(300, 700), isCaught(320, 680), isCaught(100, 700), isCaught(300, 600)]).toEqual([true, true, false, false]);
  act(() => Layer.closeAll());
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});

test('another system opens with nothing of the last one above it', () => {
  render(<OverlayHost />);
  act(() => void Layer.show(() => <Text>切换公司</Text>, { single: true }));
  act(() => switchSystem(17));
  expect(reset).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('切换公司')).toBeNull();
});

test('a session that ends takes its dialogs with it, and the login can still show an alert', async () => {
  render(<OverlayHost />);
  act(() => {
    Layer.show(() => <Text>搜索条件</Text>);
    session.logoutDevice();
  });
  await act(async () => fireEvent.press(screen.getByText('好')));
  expect(screen.queryByText('搜索条件')).toBeNull();

  act(() => {
    alert('更新提醒', '');
    user.logout();
    alert('更新提醒', '请更新');
  });
  expect(screen.getByText('请更新')).toBeTruthy();
});

test('the user cannot pass over that their account has signed in elsewhere', async () => {
  render(<OverlayHost />);
  act(session.logoutDevice);
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  act(() => alert('更新提醒', '请更新'));
  act(() => Layer.closeAll());
  await act(async () => fireEvent.press(screen.getByText('好')));
  expect(screen.queryByText('登录提示')).toBeNull();
  expect(reset).toHaveBeenLastCalledWith({ index: 0, routes: [{ name: 'Login', params: {} }] });
});

test('the back key leaves a dialog, but not while what was typed is on its way', () => {
  const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  render(<OverlayHost />);
  act(() => void Layer.show(() => <Text>新增</Text>));
  act(() => ToastLoading.show('正在提交中...'));
  pressBack();
  expect(screen.getByText('新增')).toBeTruthy();

  act(() => ToastLoading.hide());
  pressBack();
  expect(screen.queryByText('新增')).toBeNull();
});

test('the wait for prices goes with its dialog, and takes no later one along', async () => {
  let answer = (_lines: object[]): void => {};
  const price = () => new Promise<object[]>((resolve) => void (answer = resolve));
  const lines = [{ productName: '滚筒刷' }, { productName: '卷尺' }];
  const order = { fields: () => [], shared: [], given: { lines, values: {} }, add: () => lines, price, show: (line: object) => line };
  render(<OverlayHost />);
  const dialog = Layer.show(() => <PricedLinesDialog title="修改" {...order} isPricedAsAWhole onSubmit={jest.fn()} close={jest.fn()} />);
  await press('删除滚筒刷');
  await screen.findByText('正在计算价格...');
  await act(async () => dialog.close());
  expect(screen.queryByText('正在计算价格...')).toBeNull();
  act(() => ToastLoading.show('正在提交中...'));
  await act(async () => answer(lines));
  screen.getByText('正在提交中...');
  act(() => ToastLoading.hide());
});

test.each([
  ['while the network was gone', '网络连接失败，请检查网络后重试'],
  ['and refused at first', '库存不足'],
])('a quantity of priced lines that was typed %s is the one that is sent', async (_case, refusal) => {
  type Line = { productName: string; inputCount: string };
  const price = jest.fn(async (lines: Line[]) => lines).mockRejectedValueOnce(refusal);
  const onSubmit = jest.fn();
  const given = { lines: [{ productName: '滚筒刷', inputCount: '10' }], values: {} };
  const total = (): number => 150;
  const order = { fields: () => [], shared: [], given, add: (lines: Line[]) => lines, show: (line: Line) => line, price, total, onSubmit };
  const changeQuantity = (line: Line, inputCount: string): Line => ({ ...line, inputCount });
  render(<OverlayHost />);
  act(() => void Layer.show(() => <PricedLinesDialog title="修改" {...order} changeQuantity={changeQuantity} close={jest.fn()} />));
  fireEvent.changeText(screen.getByLabelText('滚筒刷 数量'), '3');
  await tap('确定');
  await screen.findByText(refusal);
  expect(screen.getByLabelText('滚筒刷 数量')).toHaveDisplayValue('3');
  screen.getByText(/总额：-$/);
  await readRefusal();
  await tap('确定');
  await act(async () => {});
  expect(onSubmit).toHaveBeenCalledWith(expect.objectContaining({ lines: [{ productName: '滚筒刷', inputCount: '3' }] }));
  act(() => Layer.closeAll());
});

test('a refused quantity stays with its line, also when another line has changed its price', async () => {
  type Line = { productName: string; inputCount: string; sum: number };
  const price = jest.fn(async (lines: Line[]) => lines.map((line) => ({ ...line, sum: line.sum + 1 }))).mockRejectedValueOnce('库存不足');
  const given = { lines: ['滚筒刷', '卷尺', '胶带'].map((productName) => ({ productName, inputCount: '10', sum: 0 })), values: {} };
  const order = {
    fields: () => [],
    shared: [],
    given,
    add: (lines: Line[]) => lines,
    show: (line: Line) => line,
    price,
    onSubmit: jest.fn(),
  };
  const changeQuantity = (line: Line, inputCount: string): Line => ({ ...line, inputCount });
  render(<OverlayHost />);
  act(
    () =>
      void Layer.show(() => (
        <PricedLinesDialog title="修改" {...order} changeQuantity={changeQuantity} isPricedAsAWhole close={jest.fn()} />
      )),
  );
  fireEvent.changeText(screen.getByLabelText('卷尺 数量'), '300');
  await tap('确定');
  await screen.findByText('库存不足');
  await readRefusal();
  fireEvent.changeText(screen.getByLabelText('胶带 数量'), '20');
  await press('删除滚筒刷');
  await until(() => expect(screen.queryByLabelText('滚筒刷 数量')).toBeNull());
  expect(screen.getByLabelText('卷尺 数量')).toHaveDisplayValue('300');
  expect(screen.getByLabelText('胶带 数量')).toHaveDisplayValue('20');
  act(() => Layer.closeAll());
});

test.each([
  ['once it is known', 'own', true],
  ['not above the notice that was opened meanwhile', 'notice', false],
])('what has to be looked up opens %s', async (_name, key, isOpened) => {
  const open = jest.fn();
  route = { key: 'own' };
  const lookUp = async (): Promise<() => void> => {
    route = { key };
    return open;
  };
  render(<OverlayHost />);
  await act(async () => expect(await waitFor('正在加载中...', lookUp)).toBe(isOpened));
  expect(open).toHaveBeenCalledTimes(Number(isOpened));
});

test('two quick taps on the bin of a line leave the next one, which has come to its place', () => {
  jest.useFakeTimers();
  const onPress = jest.fn();
  render(
    <>
      <DeleteIcon onPress={onPress} />
      <OverlayHost />
    </>,
  );
  const shields = () => screen.UNSAFE_queryAllByProps({ collapsable: false }).length;
  const before = shields();
  noteTouch();
  fireEvent.press(screen.getByLabelText('删除'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(shields()).toBeGreaterThan(before);
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});

test('two quick taps on the first question do not answer the next one, which has come to its place', () => {
  jest.useFakeTimers();
  render(<OverlayHost />);
  act(() => void ask(onceAgreed('您确认装箱完毕了吗?', atOnceVerdict(true, false)), async () => true));
  act(() => jest.advanceTimersByTime(400));
  noteTouch();
  fireEvent.press(screen.getByText('确认'));
  // Above the last button of the next question lies what catches the tap.
  expect(JSON.stringify(screen.toJSON())).toMatch(/拒绝.*取消.*"collapsable":false/);
  act(() => Layer.closeAll());
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});
