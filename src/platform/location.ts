import { PermissionsAndroid } from 'react-native';
import { inTime } from '@/core/requests/inTime';
import type { Position } from '@/core/services/geography';
import { isAndroid } from './review';

/** Where the device is. An address comes along when the position service knows one. */
export interface Fix extends Position {
  address?: string;
  province?: string;
  city?: string;
  district?: string;
  poiName?: string;
}

// The start of the application loads this file, but not yet the map's library.
const load = async () => (await import('expo-gaode-map')).ExpoGaodeMapModule;

/** On Android the library gives up the question after 5 seconds, and takes the approximate position for a refusal. */
async function isPermittedOnAndroid(): Promise<boolean> {
  const { ACCESS_COARSE_LOCATION: approximate, ACCESS_FINE_LOCATION: exact } = PermissionsAndroid.PERMISSIONS;
  // Whoever has granted the approximate one would be asked for more each time.
  if (await PermissionsAndroid.check(approximate)) return true;
  return Object.values(await PermissionsAndroid.requestMultiple([approximate, exact])).includes('granted');
}

async function permittedModule() {
  const module = await load();
  const isPermitted = isAndroid ? await isPermittedOnAndroid() : (await module.requestLocationPermission()).granted;
  if (!isPermitted) throw new Error('没有定位权限，请在系统设置中允许定位');
  return module;
}

/** Hands the user's consent to the library, which refuses everything before, and starts it. */
export async function startMaps(keys: { androidKey: string; iosKey: string }): Promise<void> {
  const module = await load();
  module.setPrivacyConfig({ hasShow: true, hasContainsPrivacy: true, hasAgree: true });
  module.initSDK(keys);
}

/** The library gives up after 30 seconds, if it answers at all. */
const patience = 40_000;
const unlocated = '定位失败，请检查手机的定位服务和网络后重试';

let isWatching = false;

/** Where the device is now. What the library says of a failure is written for developers, and fills the screen. */
export async function locate(): Promise<Fix> {
  const module = await permittedModule();
  // An iPhone that reports each new position leaves a single question unanswered.
  if (isWatching) module.stop();
  try {
    return await inTime(patience, unlocated, () => module.getCurrentLocation());
  } catch {
    throw new Error(unlocated);
  } finally {
    if (isWatching) module.start();
  }
}

/** Reports each new position until the returned function is called. */
export async function watch(onFix: (fix: Fix) => void): Promise<() => void> {
  const module = await permittedModule();
  const subscription = module.addLocationListener(onFix);
  module.start();
  isWatching = true;
  return () => {
    isWatching = false;
    module.stop();
    subscription.remove();
  };
}
