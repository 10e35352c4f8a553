import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import * as Updates from 'expo-updates';
import React from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { watchForUpdates } from '@/app/hotUpdate';
import { guardWork } from '@/components/overlay/openWork';
import { OverlayHost } from '@/core/overlay/OverlayHost';

const service = Updates as jest.MockedObject<typeof Updates> & { isEnabled: boolean };
jest.mock('expo-updates', () => ({
  isEnabled: true,
  setExtraParamAsync: jest.fn(),
  checkForUpdateAsync: jest.fn(),
  fetchUpdateAsync: jest.fn(),
  reloadAsync: jest.fn(),
}));

let now = Date.now();
let toFront: (state: AppStateStatus) => void;

beforeEach(() => {
  jest.clearAllMocks();
  service.isEnabled = true;
  service.checkForUpdateAsync.mockResolvedValue({ isAvailable: false } as never);
  jest.spyOn(Date, 'now').mockImplementation(() => now);
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    toFront = listener as typeof toFront;
    return { remove() {} };
  });
});

const start = (): void => {
  render(<OverlayHost />);
  watchForUpdates();
};
const comeBackAfter = (hours: number): void => {
  now += hours * 3_600_000;
  toFront('background');
  toFront('active');
};

test('a new script is looked for at the start, and then once a day', async () => {
  start();
  await waitFor(() => expect(service.checkForUpdateAsync).toHaveBeenCalledTimes(1));
  comeBackAfter(23);
  comeBackAfter(1);
  comeBackAfter(1);
  await waitFor(() => expect(service.checkForUpdateAsync).toHaveBeenCalledTimes(2));
  expect(screen.queryByText('发现新版本')).toBeNull();
});

test('a build without the setting asks nobody', async () => {
  service.isEnabled = false;
  start();
  await new Promise((resume) => setTimeout(resume, 50));
  expect(service.checkForUpdateAsync).not.toHaveBeenCalled();
});

test.each([
  ['is started at once', false],
  ['waits for the next start while something is being entered', true],
])('a new script that the user agrees to %s', async (_what, isWorking) => {
  service.checkForUpdateAsync.mockResolvedValue({ isAvailable: true } as never);
  start();
  const endWork = guardWork(() => isWorking);
  fireEvent.press(await screen.findByText('立即更新'));
  if (isWorking) await screen.findByText('更新已下载，下次打开时生效');
  else await waitFor(() => expect(service.reloadAsync).toHaveBeenCalled());
  expect(service.fetchUpdateAsync).toHaveBeenCalledTimes(1);
  expect(service.reloadAsync).toHaveBeenCalledTimes(isWorking ? 0 : 1);
  endWork();
});
