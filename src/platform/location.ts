import { AppState, PermissionsAndroid } from 'react-native';
import { inTime } from '@/core/requests/inTime';
import type { Position } from '@/core/services/geography';
import { isAndroid } from './review';

/** The position of the device, with its address if the service knows one. */
export interface Fix extends Position {
  address?: string;
  province?: string;
  city?: string;
  district?: string;
  poiName?: string;
}

// The start of the application loads this file, so the map's library is only loaded when it is needed.
const load = async () => (await import('expo-gaode-map')).ExpoGaodeMapModule;

/** Asks without the library: on Android, that gives up after 5 seconds, and takes permission for the approximate position as a refusal. */
async function isPermittedOnAndroid(): Promise<boolean> {
  const { ACCESS_COARSE_LOCATION: approximate, ACCESS_FINE_LOCATION: exact } = PermissionsAndroid.PERMISSIONS;
  // Users who have allowed only the approximate position would be asked for the exact one each time.
  if (await PermissionsAndroid.check(approximate)) return true;
  return Object.values(await PermissionsAndroid.requestMultiple([approximate, exact])).includes('granted');
}

async function permittedModule() {
  const module = await load();
  const isPermitted = isAndroid ? await isPermittedOnAndroid() : (await module.requestLocationPermission()).granted;
  if (!isPermitted) throw new Error('没有定位权限，请在系统设置中允许定位');
  return module;
}

/** Tells the map library that the user agrees, and starts it. Before that, the library refuses all calls. */
export async function startMaps(keys: { androidKey: string; iosKey: string }): Promise<void> {
  const module = await load();
  module.setPrivacyConfig({ hasShow: true, hasContainsPrivacy: true, hasAgree: true });
  module.initSDK(keys);
}

/** Longer than the library's own limit of 30 seconds, because sometimes it never answers. */
const patience = 40_000;
const unlocated = '定位失败，请检查手机的定位服务和网络后重试';

let isWatching = false;

/** The current position. Failures get a text of our own: those of the library are long and written for developers. */
export async function locate(): Promise<Fix> {
  const module = await permittedModule();
  // While an iPhone reports each new position, it doesn't answer a single request.
  if (isWatching) module.stop();
  try {
    return await inTime(patience, unlocated, () => module.getCurrentLocation());
  } catch {
    throw new Error(unlocated);
  } finally {
    if (isWatching) module.start();
  }
}

/** Reports each new position until the returned function is called, but not while the user is in another application. */
export async function watch(onFix: (fix: Fix) => void): Promise<() => void> {
  const module = await permittedModule();
  const subscription = module.addLocationListener(onFix);
  const turn = (isOn: boolean): void => {
    isWatching = isOn;
    if (isOn) module.start();
    else module.stop();
  };
  // They may have left before the phone was ready.
  turn(AppState.currentState !== 'background');
  // Another application leads the user to a customer, for an hour maybe: the battery has to last.
  const away = AppState.addEventListener('change', (state) => {
    const isHere = state === 'active';
    if (state !== 'inactive' && isHere !== isWatching) turn(isHere);
  });
  return () => {
    away.remove();
    turn(false);
    subscription.remove();
  };
}
