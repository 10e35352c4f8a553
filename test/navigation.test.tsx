import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { StatusBar, type StatusBarStyle, Text } from 'react-native';
import { createMainTab } from '@/app/MainTabNavigator';
import { NavigationRoot, navigator } from '@/app/NavigationRoot';
import { Header } from '@/components/base/Header';
import { allowSwipe, beforeLeaving } from '@/components/page/beforeLeaving';
import type { PageProps } from '@/components/page/pageProps';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';

const steps: Record<string, (navigation: any) => void> = {
  navigate: (navigation) => navigation.navigate('B', { from: 'A' }),
  replace: (navigation) => navigation.replace('C'),
  push: (navigation) => navigation.push('D'),
  popTo: (navigation) => navigation.popTo('A', { refresh: true }),
  reset: (navigation) => navigation.reset({ index: 1, routes: [{ name: 'A' }, { name: 'E' }] }),
};

/** A screen with a button for every step. Its label has the screen's name, the step and the given parameters. */
const page = (name: string) =>
  function Page({ navigation, route }: any) {
    return Object.entries(steps).map(([step, take]) => (
      <Text key={step} onPress={() => take(navigation)}>
        {[name, step, ...Object.values(route.params ?? {})].join(' ')}
      </Text>
    ));
  };

test('a route never opened before is loaded and entered by every kind of step from a screen', async () => {
  const loaded: string[] = [];
  const load = async (name: string) => {
    loaded.push(name);
    return page(name);
  };
  render(<NavigationRoot first="A" firstScreen={page('A')} load={load} />);

  const stacks: string[] = [];
  const take = async (step: string, nextText: string) => {
    fireEvent.press(screen.getByText(step));
    await screen.findByText(nextText);
    const open = navigator.getRootState()?.routes ?? [];
    stacks.push(open.map((route) => route.name).join(''));
  };
  await take('A navigate', 'B navigate A');
  await take('B replace A', 'C replace');
  await take('C push', 'D push');
  await take('D popTo', 'A popTo true');
  await take('A reset true', 'E reset');
  expect(stacks).toEqual(['AB', 'AC', 'ACD', 'A', 'AE']);
  expect(loaded).toEqual(['B', 'C', 'D', 'E']);
});

test.each<[string, string[], (own: PageProps['navigation']) => void, string[]]>([
  ['closes', ['home', 'own'], (own) => own.goBack(), ['home']],
  ['closes below another', ['home', 'own', 'front'], (own) => own.goBack(), ['home', 'front']],
  ['returns to its list below another', ['home', 'list', 'below', 'own', 'front'], (own) => own.popTo('list'), ['home', 'list', 'front']],
  ['is replaced below another', ['home', 'own', 'front'], (own) => own.replace('next'), ['home', 'next', 'front']],
  ['opens the next below another', ['home', 'own', 'front'], (own) => own.navigate('next'), ['home', 'own', 'front']],
  ['was left before it closes', ['home', 'below', 'own', 'back'], (own) => own.goBack(), ['home', 'below']],
  ['was left before it is replaced', ['home', 'below', 'own', 'back'], (own) => own.replace('next'), ['home', 'below']],
  ['was left before it returns to its list', ['home', 'below', 'own', 'back'], (own) => own.popTo('home'), ['home', 'below']],
])('a screen that %s leaves the others alone', async (_name, way, late, rest) => {
  let own: PageProps['navigation'] | undefined;
  const Screen = ({ navigation, route }: PageProps): React.ReactNode => {
    if (route.name === 'own') own = navigation;
    return null;
  };
  render(<NavigationRoot first="home" firstScreen={Screen} load={async () => Screen} />);
  for (const step of way.slice(1)) await act(async () => (step === 'back' ? navigator.goBack() : navigator.navigate(step)));
  await act(async () => late(own!));
  expect(navigator.getRootState()!.routes.map(({ name }) => name)).toEqual(rest);
});

test('a tab opens screens as long as it is shown', async () => {
  const tabs: Record<string, PageProps['navigation']> = {};
  const tab = (title: string) => {
    const Tab = ({ navigation }: PageProps): React.ReactNode => {
      tabs[title] = navigation;
      React.useEffect(() => {
        // A notice that opens the system may lead on at once.
        if (title === '工作') navigation.navigate('notice');
      }, [navigation]);
      return null;
    };
    return { title, icon: 'home', load: async () => ({ default: Tab }) };
  };
  const Tabs = await createMainTab({ Work: tab('工作'), Mine: tab('我的') });
  render(<NavigationRoot first="main" firstScreen={Tabs as never} load={async () => () => null} />);
  const opened = (): string[] => navigator.getRootState()!.routes.map(({ name }) => name);
  await waitFor(() => expect(opened()).toEqual(['main', 'notice']));
  await act(async () => navigator.goBack());
  fireEvent.press(screen.getByRole('tab', { name: /我的/ }));
  await waitFor(() => expect(tabs['我的']).toBeDefined());
  await act(async () => tabs['工作']!.navigate('late'));
  expect(opened()).toEqual(['main']);
  await act(async () => tabs['我的']!.navigate('next'));
  expect(opened()).toEqual(['main', 'next']);
});

test('a screen that was still loading when all were closed does not open above the next', async () => {
  let loaded = (): void => undefined;
  const load = () => new Promise<() => null>((resolve) => (loaded = () => resolve(() => null)));
  render(<NavigationRoot first="home" firstScreen={() => null} load={load} />);
  await act(async () => navigator.navigate('notice'));
  await act(async () => navigator.reset({ index: 0, routes: [{ name: 'home' }] }));
  await act(async () => loaded());
  expect(navigator.getRootState()!.routes.map(({ name }) => name)).toEqual(['home']);
});

test('a screen that takes long to load shows that the press was taken, and says so when it does not come', async () => {
  let fail = (): void => undefined;
  const load = () => new Promise<never>((_resolve, reject) => (fail = () => reject(new Error('offline'))));
  render(
    <>
      <NavigationRoot first="A" firstScreen={page('A')} load={load} />
      <OverlayHost />
    </>,
  );
  fireEvent.press(screen.getByText('A navigate'));
  await screen.findByText('正在加载中...');
  fail();
  await screen.findByText('页面加载失败，请检查网络后重试');
  expect(screen.queryByText('正在加载中...')).toBeNull();
  act(() => Toast.hide());
});

test('the status bar goes by the tab in front, also after one with a light header', async () => {
  const tab = (title: string, barStyle: StatusBarStyle) => ({
    title,
    icon: 'home',
    load: async () => ({ default: () => <Header title={title} barStyle={barStyle} /> }),
  });
  const Tabs = await createMainTab({ Work: tab('工作', 'light-content'), Mine: tab('我的', 'dark-content') });
  render(<NavigationRoot first="A" firstScreen={Tabs as never} load={async () => undefined} />);
  const seen = [];
  for (const name of [/我的/, /工作/]) {
    fireEvent.press(screen.getByRole('tab', { name }));
    await screen.findByRole('header', { name });
    seen.push(screen.UNSAFE_getAllByType(StatusBar).map(({ props }) => props.barStyle));
  }
  expect(seen).toEqual([['dark-content'], ['light-content']]);
});

test('a screen that has nothing to finish any more can be swiped away again', () => {
  const setOptions = jest.fn();
  const navigation = { setOptions, addListener: () => () => {} } as unknown as PageProps['navigation'];
  const stop = beforeLeaving({ navigation }, async () => true);
  allowSwipe({ navigation }, true);
  expect(setOptions).toHaveBeenLastCalledWith({ gestureEnabled: false });
  stop();
  expect(setOptions).toHaveBeenLastCalledWith({ gestureEnabled: true });
});
