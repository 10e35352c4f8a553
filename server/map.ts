import type { Poi } from '@/core/services/mapWebService';
import { sendJson } from './request';
import type { ServerResponse } from 'node:http';
import { partners } from './world/partners';

const landmarks: [name: string, address: string, location: string][] = [
  ['安亭火车站', '昌吉路与曹安公路交叉口', '121.1598,31.2960'],
  ['上海汽车城大厦', '安亭镇墨玉南路888号', '121.1645,31.2873'],
  ['嘉定新城地铁站', '伊宁路与白银路交叉口', '121.2551,31.3317'],
  ['南翔建材市场', '南翔镇沪宜公路1188号', '121.3079,31.2969'],
  ['米泉路物流园', '安亭镇米泉路118号', '121.1612,31.2901'],
];

interface Place extends Poi {
  adcode: string;
  adname: string;
  cityname: string;
  pname: string;
}

const places: Place[] = [
  ...landmarks.map(([name, address, location], index) => ({
    id: `L${index}`,
    name,
    address,
    location,
    pname: '上海市',
    cityname: '上海市',
    adname: '嘉定区',
    adcode: '310114',
  })),
  {
    id: 'C1004',
    name: '新岸门窗',
    address: '洪塘街道长兴路199号',
    location: '121.5308,29.9412',
    pname: '浙江省',
    cityname: '宁波市',
    adname: '江北区',
    adcode: '330205',
  },
  ...partners.map((partner) => ({
    id: `P${partner.companyId}`,
    name: partner.companyName,
    address: partner.address,
    location: `${partner.longitude},${partner.latitude}`,
    pname: partner.provinceName,
    cityname: partner.cityName,
    adname: partner.areaName,
    adcode: partner.areaCode,
  })),
];

const regionsOf = ({ pname, cityname, adname, adcode }: Place): string[] => [pname, cityname, adname, adcode, `${adcode.slice(0, 4)}00`];

const addressOf = ({ pname, cityname, adname, address, name }: Place): string =>
  [...new Set([pname, cityname, adname])].join('') + address + name;

/** The level between a municipality and its districts. Maps don't know it. */
const unknownToMaps = '市辖区';

/** The place of an unknown address: near a known place in the same district, or at least in the same city. */
function guess(regions: string[], address: string): Place[] {
  const codes = regions.filter((region) => /^\d{6}$/.test(region)).map((code) => `${code.slice(0, 4)}00`);
  const isIn = (region: string) => (place: Place) => regionsOf(place).slice(1).includes(region);
  const near = [...codes, ...regions]
    .toReversed()
    .map((region) => places.find(isIn(region)))
    .find(Boolean);
  return near ? [{ ...near, id: address, name: address, address }] : [];
}

function find(parameters: URLSearchParams): Place[] {
  const words = (parameters.get('keywords') ?? '').split(/[,\s]+/).filter((word) => word !== unknownToMaps);
  const regions = parameters.getAll('region').filter(Boolean);
  const found = places
    .filter((place) => words.every((word) => addressOf(place).includes(word)))
    .filter((place) => !regions.length || regions.some((region) => regionsOf(place).includes(region)));
  return found.length ? found : guess([...regions, ...words], words.at(-1) ?? '');
}

/** Gives a position the address of the nearest known place. */
function locate(location: string) {
  const [longitude = 0, latitude = 0] = location.split(',').map(Number);
  const distance = (place: Place): number => {
    const [x = 0, y = 0] = place.location.split(',').map(Number);
    return Math.hypot(x - longitude, y - latitude);
  };
  const near = places.toSorted((one, other) => distance(one) - distance(other)).slice(0, 10);
  const { pname, cityname, adname, adcode } = near[0]!;
  return {
    formatted_address: addressOf(near[0]!),
    // For a municipality, the real service gives an empty list as the city.
    addressComponent: { province: pname, city: pname === cityname ? [] : cityname, district: adname, adcode },
    pois: near,
  };
}

/** The map web service, for the places of this world. */
export function answerMap(url: URL, response: ServerResponse): void {
  const { pathname, searchParams } = url;
  if (!searchParams.get('key')) return sendJson(response, { status: '0', info: 'INVALID_USER_KEY' });
  const found = pathname.endsWith('regeo') ? { regeocode: locate(searchParams.get('location') ?? '') } : { pois: find(searchParams) };
  sendJson(response, { status: '1', info: 'OK', ...found });
}
