import { config } from '@/core/config/config';
import { inTime } from '@/core/requests/inTime';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import { type Fix, locate, startMaps, watch } from '@/platform/location';
import { distanceBetween, type Position } from './geography';
import { mapWebService, type Regeocode } from './mapWebService';
import { mayUseVendors } from './vendorConsent';

/** One position fix, with what a clock-in tells of the device. */
export interface DeviceLocation extends Fix {
  platform: string;
  deviceName: string;
}

/** The map library. Nothing that draws a map or asks for the position works before it was started. */
export const amap3d = {
  hasInit: false,

  /** Starts the library once. False when it runs already, or may not start yet: then call again later. */
  async init(): Promise<boolean> {
    const isAllowed = await mayUseVendors();
    if (amap3d.hasInit || !isAllowed) return false;
    amap3d.hasInit = true;
    await startMaps({ androidKey: config.amapKey.android, iosKey: config.amapKey.ios });
    return true;
  },
};

/** Where the position matters, nobody waits long for its address. */
const shortly = 3000;

/** A fix may come without its address; then the map web service knows it. */
export async function withAddress<Place extends Fix>(fix: Place, patience: number): Promise<Place> {
  if (fix.address) return fix;
  const found: Regeocode = await inTime(patience, 'late', () => mapWebService.regeo(fix)).catch(() => ({}));
  const { province, city, district } = found.addressComponent ?? {};
  const address = found.formatted_address;
  // A municipality has no city below its province.
  return { ...fix, address, province, city: city?.length ? String(city) : province, district, poiName: found.pois?.[0]?.name ?? address };
}

async function describe(fix: Fix, patience = shortly): Promise<DeviceLocation> {
  const [located, deviceName] = await Promise.all([withAddress(fix, patience), unit.getDeviceName()]);
  return { ...located, platform: unit.getSystemName(), deviceName };
}

/** The message if there is no position. The phone's own text says what to do: to permit it in the settings, for example. */
export const unlocatedText = (reason?: unknown): string => {
  const usual = '获取定位信息失败';
  return reason instanceof Error ? failureText(reason, usual) : usual;
};

/** Resolves, once position updates have begun, to the function that ends them. */
let watching: Promise<() => void> | undefined;

const location = {
  /** One fix. Rejects when there is none, or no permission for it. `patience` is for its address alone. */
  async onceLocation(patience?: number): Promise<DeviceLocation> {
    await amap3d.init();
    return describe(await locate(), patience);
  },

  /**
   * Reports each new position until `stopLocation`, or an empty record if there is none. There is one every two seconds, so nobody is asked
   * for its address. `_params` has no effect.
   */
  getLocation(_params: object, onLocation: (location: Partial<DeviceLocation>) => void): void {
    location.stopLocation();
    const started = amap3d.init().then(() =>
      watch((fix) => {
        if (watching === started) onLocation(fix);
      }),
    );
    started.catch(() => onLocation({}));
    watching = started;
  },

  stopLocation(): void {
    watching?.then((stop) => stop()).catch(() => undefined);
    watching = undefined;
  },

  /** Metres in a straight line. */
  getDistance: async (from: Partial<Position>, to: Partial<Position>): Promise<number> => distanceBetween(from, to),
};

export const locationServices = { location, amap3d };

/** The current position of the device. Rejects with a message for the user if there is none. `patience` is for its address alone. */
export async function locateNow(patience?: number): Promise<DeviceLocation> {
  const place = await location.onceLocation(patience).catch((reason: unknown) => Promise.reject(unlocatedText(reason)));
  if (!place.longitude || !place.latitude) throw unlocatedText();
  return place;
}
