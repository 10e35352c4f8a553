import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import http from 'node:http';
import { text } from 'node:stream/consumers';
import { account } from '@/api/account';
import type { Method } from '@/api/endpoint';
import { rdsStore } from '@/api/rdsStore';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiOrder } from '@/api/vodidiOrder';
import { getParamsSign, jsonContent } from '@/core/requests/signing';
import { md5Encode } from '@/core/unit/ciphers';
import { collection, fitting, search } from '../server/handlers/collection';

let server: ChildProcess;
let address = '';

beforeAll(async () => {
  server = spawn(process.execPath, ['--import', 'tsx', 'server/web.ts'], { env: { ...process.env, PORT: '0' } });
  const complaint = text(server.stderr!);
  const failed = once(server, 'exit').then(async () => {
    throw new Error(`The stand-in did not start:\n${await complaint}`);
  });
  const [output] = (await Promise.race([once(server.stdout!, 'data'), failed])) as [Buffer];
  address = String(output).split('\n')[0]!;
  // The server loads slowly while other tests keep the machine busy.
}, 120_000);
afterAll(() => server.kill());

interface Session {
  token?: string;
  world?: string;
}

async function post(path: string, { token, world = '' }: Session, body: unknown, more = {}): Promise<string> {
  const headers = { 'Content-Type': jsonContent, authorization: `Bearer ${token}`, cookie: `world=${world}`, ...more };
  const request = http.request(address + path, { method: 'POST', headers }).end(JSON.stringify(body));
  const [response] = (await once(request, 'response')) as [http.IncomingMessage];
  return text(response);
}

/** Calls a method as the application does. Returns the whole answer. */
async function call({ path }: Method<any, unknown>, session: Session, given: object = {}, headers = {}): Promise<any> {
  const body = { ...given, rel: '/app/search' };
  const signed = getParamsSign({ headers: { 'Content-Type': jsonContent }, body });
  return JSON.parse(await post(`api/${path}`, session, body, { ...signed.headers, ...headers }));
}

const logIn = async (username: string, world?: string): Promise<Session> => {
  const { data } = await call(account.login, { world }, { username, password: md5Encode('Lumora2026') });
  return { token: data.token, world };
};

test('a list is read page by page, under the names that its method has for them', async () => {
  const session = await logIn('wangfang');
  const read = async (number: number) =>
    (await call(vodidiHuman.specialCompanyStaffNameSearch, session, { currentPage: number, pageSize: 20 })).data;
  const { totalPage, totalNum } = await read(1);
  const pages = await Promise.all(Array.from({ length: totalPage }, (_page, index) => read(index + 1)));
  const ids = pages.flatMap(({ itemList }) => itemList.map(({ staffId }: { staffId: string }) => staffId));
  expect(totalPage).toBeGreaterThan(3);
  expect(new Set(ids).size).toBe(totalNum);
  const wrong = await call(vodidiHuman.specialCompanyStaffNameSearch, session, { current: 2, size: 5 });
  expect(wrong).toMatchObject({ code: expect.not.stringMatching('^0$'), msg: expect.stringContaining('current') });
});

test.each<[string, string, string, () => Promise<any>]>([
  ['a wrong signature', '403', '签名', async () => call(account.myDetails, await logIn('chenyu'), {}, { sign: 'x' })],
  ['nobody', '401', '登录已过期', () => call(account.myDetails, { token: 'x' })],
  ['a wrong password', '1', '密码错误', () => call(account.login, {}, { username: 'wangfang', password: 'x' })],
  [
    'who has signed in elsewhere',
    '402',
    '其他设备',
    async () => {
      const first = await logIn('chenyu');
      await logIn('chenyu');
      return call(account.myDetails, first);
    },
  ],
  ['a method without a handler', '404', 'rdsStore.queryStore', async () => call(rdsStore.queryStore, await logIn('chenyu'))],
])('refuses %s', async (_name, code, words, request) => {
  expect(await request()).toMatchObject({ code, msg: expect.stringContaining(words) });
});

test('a document that is asked for in a state is found in that only', () => {
  const pending = { id: '1', status: 'PENDING' };
  const { one } = collection([pending], 'id');
  expect([one({ id: 1 }), one({ id: 1, status: 'PENDING' })]).toEqual([pending, pending]);
  expect(() => one({ id: 1, status: 'APPROVED' })).toThrow('不存在');
  expect(() => fitting(pending, { auditState: ['APPROVED'] }, { auditState: 'status' })).toThrow('不存在');
});

test('names are found by a part of them, however their field is written, and other values as a whole', () => {
  const rows = [{ shortname: '天工机械', supplierName: '天工机械', supplierId: '3020' }];
  expect([{ shortname: '天工' }, { supplierName: '机械' }, { supplierId: '302' }].map((asked) => search(rows, asked).length)).toEqual([
    1, 1, 0,
  ]);
});

test('each world has its own records, until it begins anew', async () => {
  const [one, other] = [await logIn('wangfang', 'one'), await logIn('wangfang', 'other')];
  const phoneIn = async (session: Session): Promise<string> => (await call(account.myDetails, session)).data.phone;
  const phone = await phoneIn(one);
  await call(vodidiHuman.staffUpdate, one, { phone: '13000000000' });
  expect([await phoneIn(one), await phoneIn(other)]).toEqual(['13000000000', phone]);
  await post('stand-in/reset', one, {});
  expect(await phoneIn(await logIn('wangfang', 'one'))).toBe(phone);
  expect(await phoneIn(other)).toBe(phone);
});

test('a world answers as a test wants it to', async () => {
  const session = await logIn('wangfang', 'moody');
  const answerIn = async (mode: object): Promise<any> => {
    await post('stand-in/mode', session, mode);
    return call(vodidiOrder.getSaleOrderInfo, session, { orderType: 'Sale', orderStatus: 'ACCEPT_ORDER_STATUS' }).catch(() => 'unreadable');
  };
  const { data } = await answerIn({ mode: 'ordinary' });
  expect(data.records.length).toBeGreaterThan(0);
  expect(await answerIn({ mode: 'empty' })).toMatchObject({ code: '0', data: { records: [] } });
  expect(Object.keys((await answerIn({ mode: 'sparse' })).data.records[0]).length).toBeLessThan(Object.keys(data.records[0]).length);
  const foreign = await answerIn({ mode: 'foreign' });
  expect(foreign.data).not.toHaveProperty('total');
  expect(foreign.data.records[0]).not.toHaveProperty('orderStatus');
  expect(foreign.data.records[0].orderDealTotalPrice).toMatch(/^\d+\.\d{2}$/);
  expect(await answerIn({ mode: 'failing' })).toMatchObject({ code: '500' });
  expect(await answerIn({ mode: 'html' })).toBe('unreadable');
  expect(await answerIn({ mode: 'cut' })).toBe('unreadable');
  expect(await answerIn({ mode: 'failing', methods: ['account.myDetails'] })).toMatchObject({ code: '0' });
});
