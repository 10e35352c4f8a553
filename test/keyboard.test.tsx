import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import React from 'react';
import { Keyboard, StyleSheet, Text } from 'react-native';
import { RootApp } from '@/app/RootApp';
import { Button } from '@/components/base/Button';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { KtSearchDialog } from '@/components/form/KtSearchDialog';
import { alert } from '@/components/overlay/alert';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { closeKeyboard } from './standIn';

jest.mock('@/platform/AppFrame', () => jest.requireActual('@/platform/AppFrame'));
jest.mock('react-native-gesture-handler', () => ({ GestureHandlerRootView: 'View' }));
/** Reports an event of the system's keyboard. */
let mockTell: (event: 'onMove' | 'onEnd', keyboard: { height: number; progress: number }) => void;
jest.mock('react-native-keyboard-controller', () => ({
  KeyboardProvider: 'View',
  useKeyboardHandler: (handler: Record<string, (keyboard: object) => void>) =>
    void (mockTell = (event, keyboard) => handler[event]!(keyboard)),
}));
jest.mock('react-native-reanimated', () => ({
  __esModule: true,
  default: { View: 'AboveKeyboard' },
  useSharedValue: (first: unknown) => jest.requireActual('react').useState({ value: first })[0],
  useAnimatedStyle: (style: () => object) => style(),
}));
jest.mock('@/app/startApp', () => ({ fillApp: () => {}, showFirstScreen: () => new Promise(() => {}) }));

const rows: FormField[] = [{ type: 'input', title: '名称', name: 'name' }];

const search = React.createRef<KtSearchDialog>();

test.each([
  ['a search sheet', () => <KtSearchDialog ref={search} list={rows} />, '取消'],
  ['an entry dialog', () => <KtDialog list={rows} close={() => {}} />, '返回'],
])('the field and the buttons of %s stand above the keyboard', (_name, draw, button) => {
  render(
    <>
      {draw()}
      <RootApp />
    </>,
  );
  act(() => search.current?.show());
  const above = within(screen.UNSAFE_getByType('AboveKeyboard' as never));
  for (const text of [button, '确定']) above.getByText(text);
  above.getByLabelText('名称');
  act(() => Layer.closeAll());
});

test('the application fills the screen again when the keyboard shrinks to a floating bar', () => {
  const { rerender } = render(<RootApp />);
  const roomBelow = (): unknown => {
    rerender(<RootApp />);
    return StyleSheet.flatten(screen.UNSAFE_getByType('AboveKeyboard' as never).props.style).paddingBottom;
  };
  const keyboard = { height: 300, progress: 1 };
  mockTell('onMove', keyboard);
  expect(roomBelow()).toBe(300);
  // The keyboard still counts as fully open.
  mockTell('onMove', { ...keyboard, height: 0 });
  mockTell('onEnd', { ...keyboard, height: 0 });
  expect(roomBelow()).toBe(0);
});

test('the keyboard makes way for what opens above the screens, but not for what only tells something', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss').mockImplementation();
  const isVisible = jest.spyOn(Keyboard, 'isVisible').mockReturnValue(true);
  const closes = (open: () => void): boolean => {
    dismiss.mockClear();
    act(open);
    return dismiss.mock.calls.length > 0;
  };
  render(
    <>
      <KtSearchDialog ref={search} list={rows} />
      <RootApp />
    </>,
  );
  const isClosed = [
    () => alert('提示', '请确认'),
    () => search.current?.show(),
    () => void Layer.show(() => <Text>选择</Text>),
    () => Toast.show('已保存'),
    () => ToastLoading.show('正在提交中...'),
  ].map(closes);
  expect(isClosed).toEqual([true, true, true, false, false]);
  // The field of a code reader has the focus without a keyboard, and keeps it.
  isVisible.mockReturnValue(false);
  expect(closes(() => alert('提示', '请确认'))).toBe(false);
  act(() => {
    Layer.closeAll();
    Toast.hide();
    ToastLoading.hide();
  });
});

type Payments = { first?: Choice; rest?: Choice; note?: Choice };
const payments: FormField<Payments>[] = [
  { type: 'input', title: '首付', name: 'first' },
  { type: 'input', title: '尾款', name: 'rest' },
  { type: 'input', title: '备注', name: 'note' },
];

test.each<[string, () => void]>([
  ['anything is pressed', () => fireEvent.press(screen.getByText('提交'))],
  ['the keyboard closes', closeKeyboard],
  ['another field is entered', () => fireEvent.changeText(screen.getByLabelText('备注'), '急')],
])('an amount that follows from a row is there once %s', async (_name, leave) => {
  const form = React.createRef<KtDialogPageList<Payments>>();
  const onSubmit = jest.fn();
  /** A page that returns the values with which it was drawn. */
  function Page(): React.ReactNode {
    const [rest, setRest] = React.useState('100');
    const follow = ({ item }: { item: Payments }): void => {
      if (!item.first) return;
      setRest(String(100 - Number(item.first.value)));
      form.current?.set({ rest: String(100 - Number(item.first.value)) });
    };
    return (
      <>
        <KtDialogPageList<Payments> ref={form} list={payments} onChange={follow} />
        <Button title="提交" onPress={() => onSubmit(rest)} />
      </>
    );
  }
  render(<Page />);
  fireEvent.changeText(screen.getByLabelText('首付'), '3');
  fireEvent.changeText(screen.getByLabelText('首付'), '30');
  leave();
  expect(screen.getByLabelText('尾款')).toHaveDisplayValue('70');
  fireEvent.press(screen.getByText('提交'));
  await waitFor(() => expect(onSubmit).toHaveBeenLastCalledWith('70'));
  expect(onSubmit).not.toHaveBeenCalledWith('100');
});
