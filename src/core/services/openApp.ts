import { Linking, Platform } from 'react-native';
import { unit } from '@/core/unit';
import { type Position, toBaidu } from './geography';

export interface Destination extends Position {
  /** The user's own position. */
  myCenter: Position;
}

interface MapApp {
  schemeUrl: (destination: Destination) => string;
  /** Where to get the application. */
  download: string;
}

type Platforms = Partial<Record<typeof Platform.OS, MapApp>>;

const source = 'kolta';
const pair = ({ latitude, longitude }: Position): string => `${latitude},${longitude}`;

/** The route of this application starts at the user's position by itself. */
const amapRoute = ({ latitude, longitude }: Destination): string =>
  `?sourceApplication=${source}&dlat=${latitude}&dlon=${longitude}&dev=0&t=0`;

const baiduRoute = ({ myCenter, ...destination }: Destination): string =>
  `baidumap://map/direction?origin=${pair(toBaidu(myCenter))}&destination=${pair(toBaidu(destination))}&coord_type=bd09ll&src=${source}`;

const apps: Record<string, Platforms> = {
  高德地图: {
    android: { schemeUrl: (to) => 'androidamap://route/plan/' + amapRoute(to), download: 'market://details?id=com.autonavi.minimap' },
    ios: { schemeUrl: (to) => 'iosamap://path' + amapRoute(to), download: 'itms-apps://apps.apple.com/cn/app/id461703208' },
  },
  百度地图: {
    android: { schemeUrl: baiduRoute, download: 'https://map.baidu.com/zt/client/index/' },
    ios: { schemeUrl: baiduRoute, download: 'itms-apps://apps.apple.com/cn/app/id452186370' },
  },
};

/** The applications to choose from. */
export const mapApps = Object.keys(apps).map((name) => ({ label: name, value: name }));

/** Opens route guidance in the named application, or the page where the application can be downloaded. */
export async function openApp(name: string, destination: Destination): Promise<void> {
  const app = apps[name]?.[Platform.OS];
  if (!app) return;
  try {
    await Linking.openURL(app.schemeUrl(destination)).catch(() => Linking.openURL(app.download));
  } catch (error) {
    unit.warn(['openApp', error]);
  }
}
