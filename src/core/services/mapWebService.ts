import { config } from '@/core/config/config';
import { inTime } from '@/core/requests/inTime';
import type { Position } from './geography';

export interface Poi {
  id?: string;
  name: string;
  /** Longitude and latitude with a comma between. */
  location: string;
  address?: string;
  pname?: string;
  cityname?: string;
  adname?: string;
}

export interface Regeocode {
  formatted_address?: string;
  addressComponent?: { province?: string; city?: string | []; district?: string; adcode?: string };
  pois?: Poi[];
}

type Value = string | number | boolean | undefined;
type Parameters = Record<string, Value | Value[]>;

const patience = 15_000;

/** A list repeats its parameter. */
const toQuery = (parameters: Parameters): string =>
  Object.entries(parameters)
    .flatMap(([name, values]) => [values].flat().map((value) => [name, value] as const))
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');

/** The service is asked directly, not through the platform. It reports its refusals inside an ordinary answer. */
async function ask<Answer>(path: string, parameters: Parameters): Promise<Answer> {
  const url = `${config.urls.amap}${path}?${toQuery({ key: config.amapKey.ws, ...parameters })}`;
  try {
    const answer = await inTime(patience, 'late', async (signal) => {
      const response = await fetch(url, { signal });
      return (await response.json()) as Answer & { status?: string; info?: string };
    });
    if (answer.status === '0') throw new Error(answer.info);
    return answer;
  } catch (error) {
    throw new Error('地图服务没有应答，请稍后再试', { cause: error });
  }
}

const toLocation = ({ latitude, longitude }: Position): string => `${longitude},${latitude}`;

/** Reads a place's `location`. */
export function toPosition(location: string): Position {
  const [longitude, latitude] = location.split(',').map(Number);
  return { latitude: latitude ?? 0, longitude: longitude ?? 0 };
}

export const mapWebService = {
  /** Places of that name or address, within the named regions only. */
  placeText: async (keywords: string, region?: string | string[]): Promise<Poi[]> =>
    (await ask<{ pois?: Poi[] }>('v5/place/text', { keywords, city_limit: true, region, output: 'JSON' })).pois ?? [],

  /** Places of that name near a position. Without keywords, the answer is empty. */
  placeAround: async (position: Position, { keywords, ...more }: Parameters): Promise<Poi[]> =>
    keywords ? ((await ask<{ pois?: Poi[] }>('v3/place/text', { location: toLocation(position), keywords, ...more })).pois ?? []) : [],

  /** The address of a position. */
  regeo: async (position: Position, more: Parameters = {}): Promise<Regeocode> =>
    (await ask<{ regeocode?: Regeocode }>('v3/geocode/regeo', { location: toLocation(position), ...more })).regeocode ?? {},
};
