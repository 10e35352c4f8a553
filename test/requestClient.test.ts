import { addNetworkStateListener } from 'expo-network';
import { form, get, group, json, connectApi, type Params } from '@/api/endpoint';
import { onRecovered } from '@/core/connection';
import { isUnanswered, requestClient } from '@/core/requests/requestClient';
import { onSessionEnd } from '@/core/requests/sessionEnd';
import { vodidiAi } from '@/api/vodidiAi';
import { user } from '@/core/user';
import { md5Encode } from '@/core/unit/ciphers';
import { appStore } from '@/core/store/appStore';

jest.mock('@/core/config/settings', () => ({
  settings: {
    ...jest.requireActual('../settings/dev.json'),
    urls: { ...jest.requireActual('../settings/dev.json').urls, api: 'https://server/api/', aiApi: 'https://ai/' },
  },
}));

const mockUpload = jest.fn(async (_request: { url: string; headers: object; body: unknown }) => '{"code":"0","data":{"context":"你好"}}');
jest.mock('@/platform/upload', () => ({ upload: (request: any) => mockUpload(request) }));

/** The signature of a canonical text at the time `now`. */
const now = 1_700_000_000_000;
const signed = (text: string): string => md5Encode(now + md5Encode(now + text));

const server = jest.fn<Promise<Response>, [string, RequestInit]>();
const answer = (body: unknown, status = 200, type = 'application/json'): Response =>
  new Response(typeof body === 'string' ? body : JSON.stringify(body), { status, headers: { 'Content-Type': type } });

/** The last request, as the server reads it. */
function received() {
  const [address, { method, headers, body }] = server.mock.lastCall!;
  const { origin, pathname, searchParams } = new URL(address);
  return { method, path: origin + pathname, query: [...searchParams], headers: headers as Record<string, string>, body };
}

connectApi(requestClient);
const calls = group('test', {
  read: get<Params>('test/read'),
  change: form<Params>('/test/change'),
  save: json<any>('test/save'),
  ask: json('test/ask', { url: 'aiApi' }),
  picture: get<object, string>('test/picture', { buffer: true }),
});

beforeEach(() => {
  jest.spyOn(Date, 'now').mockReturnValue(now);
  globalThis.fetch = server as typeof fetch;
  server.mockReset().mockImplementation(async () => answer({ code: '0', data: { id: 1 } }));
  appStore.dispatch({ type: 'SET_LOGOUT' });
});

test('a signature is what the server computes', () => {
  expect(user.getSign({ size: 20, current: 1, ids: [3, 5] }, '1700000000000')).toBe('0de05f2d2f5c79724606ffc7045c337f');
});

test.each([
  ['sorts by characters, capitals first', { b: 1, a: 2, B: 3 }, 'B=3&a=2&b=1'],
  ['joins lists', { size: 20, current: 1, rel: '30,4', name: '', ids: [3, 5] }, 'current=1&ids=3,5&size=20'],
  ['keeps zero, false and blanks', { a: 0, b: false, c: ' ' }, 'a=0&b=false&c= '],
  ['drops what holds nothing', { a: null, b: undefined, c: [], d: {}, e: NaN }, ''],
  ['writes missing elements as nothing', { a: [1, null, '', 2] }, 'a=1,,,2'],
  ['takes a text as it is', 'b=2&a=1', 'b=2&a=1'],
])('a signature %s', (_, content, text) => {
  expect(user.getSign(content, String(now))).toBe(signed(text));
});

describe('a request', () => {
  test('of the address kind carries its parameters, signed as the server reads them', async () => {
    await calls.read({ name: '张 三&李', ids: [3, 5], none: null, empty: [], item: { a: 1 }, least: -Infinity, record: {}, rel: '30,4' });
    const { method, path, query, headers, body } = received();
    expect({ method, path, body }).toEqual({ method: 'GET', path: 'https://server/api/test/read', body: undefined });
    expect(query).toEqual([
      ['name', '张 三&李'],
      ['ids', '3'],
      ['ids', '5'],
      ['item', '{"a":1}'],
      ['rel', '30,4'],
    ]);
    expect(headers).toMatchObject({ t: `${now}-0`, sign: signed('ids=3,5&item={"a":1}&name=张 三&李') });
  });

  test('of the form kind carries them in its body', async () => {
    await calls.change({ b: 2, a: 1 });
    expect(received()).toMatchObject({
      method: 'POST',
      path: 'https://server/api/test/change',
      query: [],
      body: 'b=2&a=1&rel=/app/search',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded', sign: signed('a=1&b=2') },
    });
  });

  test('of the JSON kind signs its text without the permission', async () => {
    await calls.save({ b: '', a: [1], rel: '' });
    const { headers, body } = received();
    expect(JSON.parse(body as string)).toEqual({ b: '', a: [1], rel: '/app/search' });
    expect(headers).toMatchObject({ t: `${now}-1`, sign: signed('{"b":"","a":[1]}') });
  });

  test('with a list has the permission in its address', async () => {
    await calls.save(Object.assign([{ id: 1 }], { rel: '30,4' }));
    expect(received()).toMatchObject({ query: [['rel', '30,4']], body: '[{"id":1}]', headers: { sign: signed('[{"id":1}]') } });
  });

  test('with a file goes out as an upload', async () => {
    const recording = new FormData();
    await expect(vodidiAi.fileToText(recording)).resolves.toEqual({ context: '你好' });
    const { url, headers, body } = mockUpload.mock.lastCall![0];
    expect(url).toBe('https://ai/agent/file/fileToText?rel=/app/search');
    expect(body).toBe(recording);
    expect(headers).not.toHaveProperty('Content-Type');
  });

  test('says who asks and for which system', async () => {
    await calls.ask();
    expect(received().path).toBe('https://ai/test/ask');
    expect(received().headers).toMatchObject({ sysId: '1' });
    expect(received().headers).not.toHaveProperty('Authorization');

    appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 't1' } });
    appStore.dispatch({ type: 'SET_SYSID', sysId: 20 });
    await calls.read();
    expect(received().headers).toMatchObject({ Authorization: 'Bearer t1', sysId: '20' });
    await group('momTest', { read: get() }).read();
    expect(received().headers).toMatchObject({ sysId: '16' });
  });
});

describe('an answer', () => {
  test.each([
    ['a record that has a code of its own', { code: '0', data: { code: '7', msg: '价格有误' } }, { code: '7', msg: '价格有误' }],
    ['nothing', { code: 0 }, undefined],
    ['false', { code: '0', data: false }, false],
  ])('resolves with its data: %s', async (_, body, data) => {
    server.mockResolvedValue(answer(body));
    await expect(calls.read()).resolves.toEqual(data);
  });

  test('that is a picture resolves with its address', async () => {
    server.mockResolvedValue(new Response(new Uint8Array([0, 200, 255]), { headers: { 'Content-Type': 'image/gif' } }));
    await expect(calls.picture()).resolves.toBe('data:image/gif;base64,AMj/');
    server.mockResolvedValue(answer({ code: '5', msg: '请稍后再试' }));
    await expect(calls.picture()).rejects.toBe('请稍后再试');
  });

  const html = '<html>502 Bad Gateway</html>';
  test.each<[string, () => Response | Promise<Response>, string, boolean]>([
    ['refuses with a message', () => answer({ code: '500', msg: '库存不足' }), '库存不足', false],
    ['refuses without one', () => answer({ code: '500', msg: ' ' }), '操作失败，请稍后重试', false],
    ['refuses under an error status', () => answer({ code: '1', msg: '单号重复' }, 400), '单号重复', false],
    ['is a page', () => answer(html, 200, 'text/html'), '服务器返回的数据有误，请稍后重试', true],
    ['is a page of the gateway', () => answer(html, 502, 'text/html'), '服务器繁忙，请稍后重试', true],
    ['is cut off', () => answer('{"code":"0","data":{"id'), '服务器返回的数据有误，请稍后重试', true],
    ['is no answer of the platform', () => answer([1]), '服务器返回的数据有误，请稍后重试', true],
    ['is missing', () => answer('', 404), '服务器拒绝了请求（404）', false],
    ['never comes', () => Promise.reject(new TypeError('Failed to fetch')), '网络连接失败，请检查网络后重试', true],
  ])('that %s rejects with one text', async (_, respond, text, mayHaveWorked) => {
    server.mockImplementation(async () => respond());
    await expect(calls.save()).rejects.toBe(text);
    expect(isUnanswered(text)).toBe(mayHaveWorked);
  });

  test('that stops half-way is given up in time', async () => {
    jest.useFakeTimers();
    const stalled = answer('');
    stalled.text = () => new Promise(() => {});
    server.mockResolvedValue(stalled);
    const failure = calls.read().catch((text: unknown) => text);
    await jest.advanceTimersByTimeAsync(30_000);
    await expect(failure).resolves.toBe('服务器响应超时，请稍后重试');
    expect(server.mock.lastCall![1].signal!.aborted).toBe(true);
    jest.useRealTimers();
  });
});

test('what got no answer can be asked for again once the device is connected, but not what was refused', async () => {
  const [[tellOfNetwork]] = (addNetworkStateListener as jest.Mock).mock.calls;
  const reconnect = (): void => ['NONE', 'WIFI'].forEach((type) => tellOfNetwork({ type, isConnected: type !== 'NONE' }));
  reconnect();
  const again = jest.fn();
  const stop = onRecovered(again);
  server.mockResolvedValueOnce(answer({ code: '500', msg: '库存不足' })).mockRejectedValueOnce(new TypeError('Failed to fetch'));
  for (const times of [0, 1, 1]) {
    await calls.read().catch(() => undefined);
    reconnect();
    expect(again).toHaveBeenCalledTimes(times);
  }
  stop();
});

test('the end of a session is told once, and only to the account it concerns', async () => {
  const ends: string[] = [];
  const stop = onSessionEnd((reason) => ends.push(reason));
  server.mockImplementation(async () => answer({ code: '401' }));
  await expect(calls.read()).rejects.toBe('登录已过期，请重新登录');
  expect(ends).toEqual([]);

  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 'old' } });
  await Promise.allSettled([calls.read(), calls.read()]);
  expect(ends).toEqual(['expired']);

  server.mockImplementation(async () => answer({ code: '402', msg: '已在别处登录' }));
  // No answer has reported the end of this session yet.
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 'before' } });
  const late = expect(calls.read()).rejects.toBe('已在别处登录');
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 'new' } });
  await late;
  expect(ends).toEqual(['expired']);
  await expect(calls.read()).rejects.toBe('已在别处登录');
  expect(ends).toEqual(['expired', 'elsewhere']);
  stop();
});
