import { Linking, Platform } from 'react-native';
import { clusterPlaces, distanceBetween, project, toBaidu, unproject } from '@/core/services/geography';
import { mapWebService, toPosition } from '@/core/services/mapWebService';
import { openApp } from '@/core/services/openApp';

const square = { latitude: 39.915, longitude: 116.404 };

it('measures short and long distances', () => {
  expect(distanceBetween(square, { ...square, latitude: 39.9159 })).toBeCloseTo(100, 0);
  expect(distanceBetween(square, { latitude: 31.2304, longitude: 121.4737 }) / 1000).toBeCloseTo(1068.5, 1);
  expect(distanceBetween(square, square)).toBe(0);
  expect(distanceBetween({}, { latitude: 0, longitude: 1 }) / 1000).toBeCloseTo(111.2, 1);
});

it('converts a position for Baidu and back and forth between map and screen', () => {
  const { latitude, longitude } = toBaidu(square);
  expect([longitude, latitude]).toEqual([expect.closeTo(116.410369, 6), expect.closeTo(39.921337, 6)]);
  const again = unproject(project(square, 15), 15);
  expect([again.longitude, again.latitude]).toEqual([expect.closeTo(116.404, 9), expect.closeTo(39.915, 9)]);
});

it('counts places together that lie near each other on the screen, and leaves out the lonely ones', () => {
  const places = [square, { ...square, latitude: 39.916 }, { latitude: 31.2, longitude: 121.4 }];
  expect(clusterPlaces(places, 10, 60).map((cluster) => cluster.places.length)).toEqual([2]);
  expect(clusterPlaces(places, 19, 60)).toEqual([]);
});

describe('route guidance', () => {
  const destination = { ...square, myCenter: square };
  const open = jest.spyOn(Linking, 'openURL');
  const onPlatform = (system: typeof Platform.OS) => jest.replaceProperty(Platform, 'OS', system as 'android');
  beforeEach(() => open.mockReset());
  afterEach(() => jest.restoreAllMocks());

  it.each([
    ['高德地图', 'android', /^androidamap:\/\/route\/plan\/\?sourceApplication=kolta&dlat=39.915&dlon=116.404&dev=0&t=0$/],
    ['高德地图', 'ios', /^iosamap:\/\/path\?sourceApplication=kolta&dlat=39.915&dlon=116.404&dev=0&t=0$/],
    [
      '百度地图',
      'ios',
      /^baidumap:\/\/map\/direction\?origin=39.9213\d+,116.4103\d+&destination=39.9213\d+,116.4103\d+&coord_type=bd09ll&src=kolta$/,
    ],
  ] as const)('opens %s on %s', async (name, system, link) => {
    onPlatform(system);
    open.mockResolvedValue(true);
    await openApp(name, destination);
    expect(open.mock.calls).toEqual([[expect.stringMatching(link)]]);
  });

  it('leads to the download of an application that is not installed', async () => {
    onPlatform('android');
    open.mockRejectedValueOnce(new Error('no application')).mockResolvedValueOnce(true);
    await openApp('高德地图', destination);
    expect(open).toHaveBeenLastCalledWith('market://details?id=com.autonavi.minimap');
  });
});

describe('the map web service', () => {
  const answer = (body: object) => jest.spyOn(globalThis, 'fetch').mockResolvedValue({ json: async () => body } as Response);
  afterEach(() => jest.restoreAllMocks());

  it('looks for an address in several regions', async () => {
    const fetch = answer({ status: '1', pois: [{ name: '仓库', location: '113.1,23.02' }] });
    const [place] = await mapWebService.placeText('广东省,佛山市,一路 1 号', ['广东省', '佛山市']);
    expect(toPosition(place!.location)).toEqual({ longitude: 113.1, latitude: 23.02 });
    const { searchParams, pathname } = new URL(fetch.mock.calls[0]![0] as string);
    expect(pathname).toBe('/amap/v5/place/text');
    expect(searchParams.getAll('region')).toEqual(['广东省', '佛山市']);
    expect(searchParams.get('keywords')).toBe('广东省,佛山市,一路 1 号');
  });

  it('asks nothing without keywords', async () => {
    const fetch = answer({});
    expect(await mapWebService.placeAround(square, { keywords: '' })).toEqual([]);
    expect(fetch).not.toHaveBeenCalled();
  });

  it('gives up an answer that stops halfway, even if the abort does not end its reading', async () => {
    jest.useFakeTimers();
    jest.spyOn(globalThis, 'fetch').mockResolvedValue({ json: () => new Promise(() => {}) } as Response);
    const asked = expect(mapWebService.regeo(square)).rejects.toThrow('地图服务没有应答，请稍后再试');
    await jest.advanceTimersByTimeAsync(15_000);
    await asked;
    jest.useRealTimers();
  });

  it('rejects when the service refuses inside an ordinary answer', async () => {
    answer({ status: '0', info: 'INVALID_USER_KEY' });
    await expect(mapWebService.regeo(square)).rejects.toThrow('地图服务没有应答，请稍后再试');
  });
});
