import { PermissionsAndroid } from 'react-native';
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

export async function locate(): Promise<Fix> {
  return (await permittedModule()).getCurrentLocation();
}

/** Reports each new position until the returned function is called. */
export async function watch(onFix: (fix: Fix) => void): Promise<() => void> {
  const module = await permittedModule();
  const subscription = module.addLocationListener(onFix);
  module.start();
  return () => {
    module.stop();
    subscription.remove();
  };
}
