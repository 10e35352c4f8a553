import { runInNewContext } from 'node:vm';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import React from 'react';
import ChangeSystem from '@/app/account/ChangeSystem';
import { App } from '@/core/App';
import { appStore } from '@/core/store/appStore';

jest.mock('@/core/config/settings', () => ({
  settings: { ...jest.requireActual('../settings/dev.json'), webUrl: 'https://web.example/app/' },
}));
const mockReload = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: class extends jest.requireActual<typeof React>('react').Component {
    reload = mockReload;
    override render = () => null;
  },
}));

const goBack = jest.fn();
const reset = jest.fn();

/** Opens the page on which a user changes the system. Returns its web view. */
async function openPage(params?: object) {
  render(<ChangeSystem navigation={{ goBack } as never} route={{ name: 'ChangeSystem', params: params as never }} />);
  await act(async () => {});
  return screen.UNSAFE_getByProps({ javaScriptEnabled: true }).props;
}

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation();
  App.navigator = { reset } as never;
  reset.mockClear();
  appStore.dispatch({ type: 'SET_SYSID', sysId: 1 });
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 'secret', sysId: [1, 16] } });
});

it('keeps its address while the screen is drawn again', async () => {
  const { source } = await openPage();
  expect(source.uri).toMatch(/^https:\/\/web.example\/app\/redirect\?type=switch&sysId=1&t=\d+$/);
  jest.spyOn(Date, 'now').mockReturnValue(0);
  appStore.dispatch({ type: 'SET_SYSID', sysId: 16 });
  screen.rerender(<ChangeSystem navigation={{ goBack } as never} route={{ name: 'ChangeSystem' }} />);
  expect(screen.UNSAFE_getByProps({ javaScriptEnabled: true }).props.source.uri).toBe(source.uri);
  jest.restoreAllMocks();
});

it.each([
  ['changes the system for a page of the web application', 'https://web.example/app/x', 16, 1],
  ['changes it on Android, which names the origin alone', 'https://web.example', 16, 1],
  ['ignores a page of another site', 'https://web.example.evil/app/x', 16, 0],
  ['ignores the origin of another site', 'https://web.example.evil', 16, 0],
  ['ignores a system that the account does not hold', 'https://web.example/', 17, 0],
])('%s', async (_what, url, sysId, times) => {
  const { onMessage } = await openPage();
  onMessage({ nativeEvent: { url, data: JSON.stringify({ type: 'switchSystem', sysId }) } });
  onMessage({ nativeEvent: { url, data: 'no record' } });
  await new Promise(setImmediate);
  expect(reset).toHaveBeenCalledTimes(times);
});

it('hands the session to pages of the web application only', async () => {
  const { injectedJavaScript } = await openPage();
  const run = (origin: string): string | undefined => {
    const page = { dispatchEvent() {}, ktSession: undefined as { token: string } | undefined };
    runInNewContext(injectedJavaScript, { window: page, location: { origin }, Event: Object });
    return page.ktSession?.token;
  };
  expect(run('https://web.example')).toBe('secret');
  expect(run('https://evil.example')).toBeUndefined();
});

it('says why a page did not load, and loads it again at a tap', async () => {
  const { renderError } = await openPage({ sysId: 16 });
  render(renderError(undefined, -2, 'net::ERR_NAME_NOT_RESOLVED'));
  expect(screen.getByText('连接服务器异常，请稍后再试')).toBeTruthy();
  fireEvent.press(screen.getByRole('button'));
  expect(mockReload).toHaveBeenCalled();
});
