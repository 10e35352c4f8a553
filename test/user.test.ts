import { account } from '@/api/account';
import { common } from '@/api/common';
import { connectApi, type Endpoint } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { yavelAccount } from '@/api/yavelAccount';
import { yavelCommon } from '@/api/yavelCommon';
import { initYavelData, recallYavelUser } from '@/chat/initYavelData';
import { permissionFor } from '@/components/page/granted';
import { unsentIn } from '@/components/chat/UnsentText';
import { companySizeUnit, knownPriceDecimals, unitPriceDecimal } from '@/components/page/companySettings';
import { App } from '@/core/App';
import { requestClient } from '@/core/requests/requestClient';
import { rightsAsked } from '@/core/requests/rights';
import { routesOf } from '@/core/route';
import { endSession, onSessionEnd } from '@/core/requests/sessionEnd';
import { unit } from '@/core/unit';
import { inTurnOfLogin } from '@/app/home/inTurnOfLogin';
import { session } from '@/app/session';
import { homeName, switchSystem } from '@/core/switchSystem';
import { user } from '@/core/user';
import { appStore } from '@/core/store/appStore';
import type { Authority, UserInfo } from '@/core/store/records';
import { mallRecord } from '@/screens/vodidi/ordering/mall/mallRecord';
import { comeBack } from './standIn';

jest.mock('@/core/overlay/Toast', () => ({ Toast: { show: jest.fn() } }));

const mockSecrets = new Map<string, string>();
jest.mock('@/platform/secrets', () => ({
  getSecret: async (key: string) => mockSecrets.get(key) ?? null,
  setSecret: async (key: string, value: string) => void mockSecrets.set(key, value),
  removeSecret: async (key: string) => void mockSecrets.delete(key),
}));

/** The server's answers by path. A function may refuse the request. */
const answers = new Map<string, (body: any) => unknown>();
const answer = (endpoint: Endpoint<any, any>, reply: (body: any) => unknown) => answers.set(endpoint.path, reply);
const ask = async (path: string, body: unknown) => answers.get(path)?.(body);
connectApi({ get: ask, post: ask });

const state = () => appStore.getState().account;
const page = (authorityId: number, accessUrl: string, more: Partial<Authority> = {}): Authority => ({
  authorityId,
  accessUrl,
  authorityName: '页面',
  authorityType: 'MID_MENU',
  hasAuthFlag: true,
  ...more,
});
const point = (parentId: number, authorityNum: number, more: Partial<Authority> = {}): Authority => ({
  authorityId: parentId * 10 + authorityNum,
  authorityName: '查询',
  authorityType: 'POINT',
  parentId,
  authorityNum,
  hasAuthFlag: true,
  ...more,
});
const offline = '网络连接失败，请检查网络后重试';
const staff: UserInfo = { token: 't1', uname: 'wang', cid: '7', adminFlag: '1', sysId: [1, 16], companyStatus: 'examine_pass' };

beforeEach(() => {
  user.logout();
  mockSecrets.clear();
  answers.clear();
  answer(account.getUserAuthorityById, () => [page(5, '/a'), page(6, '/b', { hasAuthFlag: false })]);
  answer(vodidiHuman.selectStaffInfoByToken, () => ({ staff: { staffName: '王芳' } }));
});

describe('the default `rel` of a request', () => {
  const granted = [page(30, '/x', { authorityNumAmount: 6 }), point(30, 1), point(30, 4)];
  const cases: [string, object, unknown, Authority[], unknown][] = [
    ['names the first page and its first granted operation', {}, { a: 1 }, granted, { a: 1, rel: '30,4' }],
    ['replaces an empty one', {}, { rel: '' }, granted, { rel: '30,4' }],
    ['leaves a named one', {}, { rel: '9,1' }, granted, { rel: '9,1' }],
    ['is the page alone without an operation', {}, {}, [page(30, '/x'), point(30, 1)], { rel: '30' }],
    ['joins a form', {}, 'a=1', granted, 'a=1&rel=30,4'],
    ['stands alone in an empty form', {}, '', granted, 'rel=30,4'],
    ['leaves a form that names one', {}, 'rel=9&a=1', granted, 'rel=9&a=1'],
    ['is general without any page', {}, {}, [], { rel: '/app/search' }],
    ['is general for manufacturing', { sysId: 16 }, {}, granted, { rel: '/app/search' }],
    ['is general for messaging', { sysId: '7' }, '', granted, 'rel=/app/search'],
  ];
  test.each(cases)('%s', (_, headers, body, auth, expected) => {
    appStore.dispatch({ type: 'SET_AUTHORITIES', auth });
    expect(user.getTempRel({ headers, body }).body).toEqual(expected);
  });

  test('travels as a member of a list, and the caller keeps its own', () => {
    appStore.dispatch({ type: 'SET_AUTHORITIES', auth: granted });
    const list = [{ id: 1 }];
    expect(user.getTempRel({ headers: {}, body: list }).body).toHaveProperty('rel', '30,4');
    expect(list).not.toHaveProperty('rel');
  });
});

describe('where a login lands', () => {
  const cases: [string, UserInfo, number, string][] = [
    ['staff', staff, 1, 'VodidiMainTab'],
    ['staff of the commercial edition', { ...staff, registrationType: 'COMMERCIAL' }, 1, 'VodidiCommercialMainTab'],
    ['staff who work in manufacturing', staff, 16, 'MomMainTab'],
    ['staff in a system without a landing route', staff, 99, 'VodidiMainTab'],
    ['a company under review, even its main account', { ...staff, adminFlag: '0', companyStatus: 'wait' }, 1, 'RegReview'],
    ['a main account that trades', { ...staff, adminFlag: '0', sysId: [1, 2] }, 1, 'VodidiMainTab'],
    [
      'a main account of the commercial edition',
      { ...staff, adminFlag: '0', registrationType: 'COMMERCIAL' },
      1,
      'VodidiCommercialMainTab',
    ],
    ['any other main account', { ...staff, adminFlag: '0' }, 1, ''],
  ];
  test.each(cases)('%s', (_, userInfo, sysId, pathname) => {
    appStore.dispatch({ type: 'SET_USERINFO', userInfo });
    appStore.dispatch({ type: 'SET_SYSID', sysId });
    expect(user.getJumpUrl(userInfo)).toEqual({ pathname });
    expect(Boolean(state().token)).toBe(pathname !== '');
  });
});

describe('matching menus', () => {
  const menu = [
    {
      name: '组',
      mPath: '/g',
      children: [
        { name: '页面', path: 'A', mPath: '/a' },
        { name: '别页', path: 'B', mPath: '/b' },
      ],
    },
    { name: '条码作业管理', children: [{ name: '页面', path: 'C', mPath: '/c' }] },
    { name: '请假', path: 'VodidiUserLeave', mPath: '/leave' },
    { name: '没有', path: 'D', mPath: '' },
  ];
  const authorities = [
    page(1, '/other', { authorityType: 'MENU', authorityName: '组' }),
    page(2, '/a'),
    point(2, 1),
    point(2, 2, { hasAuthFlag: false }),
    page(3, '/c'),
  ];
  const outline = (entries: any[]): any[] =>
    entries.map(({ path, name, children, authorityId }) => [path ?? name, authorityId, ...(children ? outline(children) : [])]);

  test('keeps what is granted, in its place', () => {
    const seen = user.getAuthMenuList(menu, authorities, 'MENU');
    expect(outline(seen)).toEqual([
      ['组', 1, ['A', 2]],
      ['条码作业管理', undefined, ['C', 3]],
      ['VodidiUserLeave', undefined],
    ]);
    expect(seen[0]?.children?.[0]?.pointList).toEqual([point(2, 1)]);
  });

  test('goes by the access path alone in customer relations, pages first', () => {
    appStore.dispatch({ type: 'SET_SYSID', sysId: 17 });
    const twice = [page(8, '/a', { authorityType: 'MENU' }), page(9, '/a', { authorityName: '改名' })];
    expect(outline(user.getAuthMenuList([{ name: '页面', path: 'A', mPath: '/a' }], twice, 'MENU'))).toEqual([['A', 9]]);
  });

  test('gives a main account everything, without authorities', () => {
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: { ...staff, adminFlag: '0' } });
    expect(user.getAuthMenuList(menu, authorities, 'MENU')).toBe(menu);
    expect(user.getAuthByPageId(2)).toEqual({});
  });
});

test.each([
  [
    'a page of the account',
    5,
    undefined,
    { authorityId: 5, path: 'VodidiDailyApprovalPayList', detailPath: 'VodidiDailyApprovalPayDetail' },
  ],
  ['a page it does not hold', 6, undefined, {}],
  ['a request that all staff may open', 6, 'StaffVacationApproval', { path: 'VodidiUserLeave', detailPath: 'VodidiUserLeaveDetail' }],
  ['no page at all', undefined, 'Other', {}],
])('the details that a notification opens: %s', (_, pageId, approvalType, expected) => {
  const auth = [page(5, '/vodidi/daily-approval-pay-list', { authorityName: '付款审批' })];
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth });
  const found = user.getAuthByPageId(pageId, approvalType);
  expect(found).toMatchObject(expected);
  if (!('path' in expected)) expect(found).toEqual({});
});

describe('going to another company', () => {
  const company = { userName: 'wang2', adminFlag: '1' };
  test.each([
    ['stays in the system that both accounts hold', [1, 16], 16, 'MomMainTab'],
    ['goes to the first system of the new account', [17, 1], 17, 'CrmMainTab'],
  ])('%s', async (_, sysId, expectedSystem, pathname) => {
    answer(account.loginSwitch, ({ username }) => ({ ...staff, uname: username, token: 't2', sysId }));
    appStore.dispatch({ type: 'SET_SYSID', sysId: 16 });
    await expect(session.loginSwitch(company)).resolves.toEqual({ pathname });
    expect(state()).toMatchObject({ sysId: expectedSystem, token: 't2', staffInfo: { staffName: '王芳' }, userInfo: { uname: 'wang2' } });
    expect(state().authorities.map(({ authorityId }) => authorityId)).toEqual([5]);
  });

  test('is refused for a main account, which changes nothing', async () => {
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: staff });
    await expect(session.loginSwitch({ ...company, adminFlag: '0' })).rejects.toBe('主账户不允许登录！');
    expect(state().userInfo).toBe(staff);
  });

  test('ends the messaging of the company before, and the sign-in that the user had there', async () => {
    const destroy = jest.fn(() => expect(App.client).toBeNull());
    App.client = { destroy };
    appStore.dispatch({ type: 'GET_YAVEL_BASEINFO', baseInfo: { token: 'phone' } });
    appStore.dispatch({ type: 'GET_YAVEL_MSG_NOREAD_COUNT', count: 3 });
    answer(account.loginSwitch, () => ({ ...staff, token: 't2' }));
    await session.loginSwitch(company);
    expect(destroy).toHaveBeenCalled();
    expect(appStore.getState().yavel).toMatchObject({ token: '', userInfo: {}, msgCount: 0 });
  });

  test('leaves the messaging key of the company before where it is', async () => {
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: staff });
    answer(yavelAccount.queryUserById, () => ({ chatUserId: '5' }));
    answer(account.loginSwitch, () => ({ ...staff, token: 't2' }));
    answer(yavelCommon.getMessageSecretKey, async () => {
      await session.loginSwitch(company);
      return { key: 'of the company before' };
    });
    await expect(initYavelData()).rejects.toBe('公司已切换');
    expect(appStore.getState().yavel).toMatchObject({ key: {}, userInfo: {} });
  });

  test('leads there without rights while they cannot be had, and asks again once they are needed', async () => {
    appStore.dispatch({ type: 'SET_AUTHORITIES', auth: [page(9, '/before')] });
    answer(account.loginSwitch, () => ({ ...staff, token: 't2' }));
    answer(account.getUserAuthorityById, () => Promise.reject(offline));
    await expect(session.loginSwitch(company)).resolves.toEqual({ pathname: 'VodidiMainTab' });
    expect(unit.Toast.show).toHaveBeenLastCalledWith(offline);
    expect(state()).toMatchObject({ token: 't2', authorities: [] });
    await expect(rightsAsked()).rejects.toBe(offline);
    // What the device keeps can be read all the same.
    const Page = (): null => null;
    const routes = routesOf(async () => ({ Orders: Page, Chats: Page }), ['Orders', 'Chats'], ['Chats']);
    await expect(routes['Orders']!()).rejects.toBe(offline);
    await expect(routes['Chats']!()).resolves.toEqual({ default: Page });
    answer(account.getUserAuthorityById, () => [page(5, '/a')]);
    await rightsAsked();
    expect(state().authorities).toHaveLength(1);
    expect(rightsAsked()).toBeUndefined();
  });

  test('waits for nothing that hangs in the one before, and drops what waited there', async () => {
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: staff });
    const inOrder = inTurnOfLogin();
    let answerLate = (): void => undefined;
    void inOrder(() => new Promise<void>((resolve) => (answerLate = resolve)));
    const waiting = jest.fn(async () => 'before');
    const dropped = inOrder(waiting);
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: { ...staff, token: 't2' } });
    await expect(inOrder(async () => 'now')).resolves.toBe('now');
    answerLate();
    await expect(dropped).resolves.toBeUndefined();
    expect(waiting).not.toHaveBeenCalled();
  });

  test('tells of the session that the server ends meanwhile only if nothing comes of the change', async () => {
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: { ...staff, token: 't0' } });
    const told = jest.fn();
    const stop = onSessionEnd(told);
    answer(account.loginSwitch, () => {
      endSession('expired', 't0');
      return Promise.reject('登录已过期，请重新登录');
    });
    await expect(session.loginSwitch(company)).rejects.toBe('登录已过期，请重新登录');
    expect(told.mock.calls).toEqual([['expired']]);
    told.mockClear();
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: staff });
    answer(account.loginSwitch, () => {
      // Another request was under way, and reports the end of the old session.
      endSession('elsewhere', 't1');
      return { ...staff, token: 't2' };
    });
    await session.loginSwitch(company);
    expect(told).not.toHaveBeenCalled();
    endSession('elsewhere', 't2');
    expect(told).toHaveBeenCalledWith('elsewhere');
    stop();
  });

  test('ends when the user logs out meanwhile', async () => {
    answer(account.loginSwitch, () => ({ ...staff, token: 't2' }));
    answer(account.getUserAuthorityById, () => {
      user.logout();
      return [page(5, '/a')];
    });
    await expect(session.loginSwitch(company)).resolves.toEqual({ pathname: '' });
    expect(state()).toMatchObject({ token: '', authorities: [] });
  });
});

test.each<[string, () => unknown, number[]]>([
  ['new ones hold, also on a page that is open', () => [page(5, '/a'), point(5, 1), page(7, '/c')], [5, 51, 7]],
  ['those that were taken are gone', () => undefined, []],
  ['a refusal changes nothing', () => Promise.reject('账号已停用'), [5]],
  [
    'a late answer for the company before is dropped',
    () => {
      appStore.dispatch({ type: 'SET_USERINFO', userInfo: { ...staff, cid: '8' } });
      return [page(7, '/c')];
    },
    [5],
  ],
])('rights are asked for again when the user comes back after a while: %s', async (_, reply, expected) => {
  await session.signIn(staff);
  answer(account.getUserAuthorityById, reply);
  await comeBack(6);
  expect(state().authorities.map(({ authorityId }) => authorityId)).toEqual(expected);
  expect(permissionFor({ authorityId: 5, pointList: [] }, '查询').check).toBe(expected.includes(51));
  expect(state().token).toBe('t1');
});

test('an account’s chats can be read and written in before the server tells who it is there', async () => {
  answer(yavelAccount.queryUserById, () => ({ chatUserId: '5' }));
  answer(yavelCommon.getMessageSecretKey, () => ({ key: 'k' }));
  const startAgain = (uname: string) => {
    appStore.dispatch({ type: 'GET_YAVEL_LOGOUT' });
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: { ...staff, uname } });
    return unsentIn('1/6');
  };
  startAgain('wang');
  await initYavelData();
  const written = startAgain('wang');
  await recallYavelUser();
  expect(appStore.getState().yavel.userInfo).toEqual({ chatUserId: '5' });
  expect(unsentIn('1/6')).toBe(written);
  expect(startAgain('li')).not.toBe(written);
  await recallYavelUser();
  expect(appStore.getState().yavel.userInfo).toEqual({});
});

test('a company finds neither the shop nor the prices’ decimals and the size unit of the one before', async () => {
  answer(common.getByCompanyId, () => (state().userInfo.cid === '7' ? 2 : 3));
  answer(common.queryCompanySizeUnit, () => ({ unitName: state().userInfo.cid === '7' ? 'mm' : 'm' }));
  const permission = { check: false, rel: '' };
  const settings = async () => [await unitPriceDecimal(permission), knownPriceDecimals(), await companySizeUnit(permission)];
  await session.signIn(staff);
  // The size unit must not be guessed: goods would be made in another size.
  const known = jest.spyOn(common, 'queryCompanySizeUnit').mockRejectedValueOnce('服务繁忙');
  await expect(companySizeUnit(permission)).rejects.toBe('服务繁忙');
  known.mockRestore();
  expect(await settings()).toEqual([2, 2, 'mm']);
  await mallRecord.saveStore({ com: { companyName: '云岭涂料' } });
  user.logout();
  await session.signIn({ ...staff, cid: '8' });
  expect(await mallRecord.getStore()).toEqual({});
  expect(knownPriceDecimals()).toBe(4);
  expect(await settings()).toEqual([3, 3, 'm']);
});

describe('starting again', () => {
  const start = (kept?: string) => {
    if (kept !== undefined) mockSecrets.set('kt-token', kept);
    return session.resumeSession();
  };

  test('goes on with the kept session until the user logs out', async () => {
    await session.signIn(staff);
    appStore.dispatch({ type: 'SET_LOGOUT' }); // A new process knows nothing.
    await expect(start()).resolves.toEqual({ pathname: 'VodidiMainTab' });
    expect(state()).toMatchObject({ token: 't1', staffInfo: { staffName: '王芳' } });

    user.logout();
    await expect(start()).resolves.toEqual({ pathname: 'Login' });
  });

  test.each([
    ['the system in which the user was', 16, 'MomMainTab'],
    ['the one before messaging', 7, 'MomMainTab'],
    ['another one when the account no longer holds it', 17, 'VodidiMainTab'],
  ])('leads to %s', async (_, last, pathname) => {
    await session.signIn(staff);
    switchSystem(16);
    switchSystem(last);
    appStore.dispatch({ type: 'SET_LOGOUT' });
    await expect(start()).resolves.toEqual({ pathname });
  });

  test.each([
    ['nothing was kept', undefined],
    ['the record is cut off', '{"token":"t1","sysId":[1'],
    ['the record is something else', '[1,2]'],
    ['the systems are damaged', JSON.stringify({ ...staff, sysId: '1' })],
    ['the company was still under review', JSON.stringify({ ...staff, companyStatus: 'wait' })],
  ])('asks for the login when %s', async (_, kept) => {
    await expect(start(kept)).resolves.toEqual({ pathname: 'Login' });
    expect(state().token).toBe('');
  });

  test('asks for the login when the last one could not be kept, and goes on with none before it', async () => {
    await session.signIn(staff);
    jest.spyOn(mockSecrets, 'set').mockImplementationOnce(() => {
      throw new Error('No space left');
    });
    await session.signIn({ ...staff, cid: '8' });
    await expect(start()).resolves.toEqual({ pathname: 'Login' });
  });

  test('shows where the session leads while the server is asked, and requests nothing else meanwhile', async () => {
    const fetched: string[] = [];
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
      fetched.push(String(address));
      return new Response('{"code":"0"}');
    });
    let answerRights = (_rights: Authority[]): void => undefined;
    answer(account.getUserAuthorityById, () => new Promise<Authority[]>((resolve) => (answerRights = resolve)));
    mockSecrets.set('kt-token', JSON.stringify(staff));
    const found = new Promise((resolve) => void session.resumeSession(resolve));
    await expect(found).resolves.toBe('VodidiMainTab');
    const request = requestClient.post('/orders', {}, { raw: true });
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(fetched).toEqual([]);
    answerRights([page(5, '/a')]);
    await request;
    expect(fetched).toHaveLength(1);
    expect(state().authorities).toHaveLength(1);
  });

  test('goes on without a connection', async () => {
    answer(account.getUserAuthorityById, () => Promise.reject(offline));
    await expect(start(JSON.stringify(staff))).resolves.toEqual({ pathname: 'VodidiMainTab' });
    expect(state().token).toBe('t1');
  });

  test('asks for the login when the server refuses, but keeps the session for a better moment', async () => {
    answer(account.getUserAuthorityById, () => Promise.reject('账号已停用'));
    await expect(start(JSON.stringify(staff))).resolves.toEqual({ pathname: 'Login' });
    expect(state().token).toBe('');
    expect(mockSecrets.size).toBe(1);
    expect(unit.Toast.show).toHaveBeenCalledWith('账号已停用');
  });
});

test('logging out forgets the token before it closes the chat, and leads to the login', () => {
  const steps: unknown[] = [];
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: staff });
  App.client = { destroy: () => steps.push(`chat closed, token "${state().token}"`) };
  App.navigator = { reset: ({ routes }: any) => steps.push(routes) } as any;
  user.logout();
  expect(steps).toEqual(['chat closed, token ""', [{ name: 'Login', params: {} }]]);
  App.navigator = null;
});

test.each([
  ['1.9.0', '1.10.0', 'offers an update'],
  ['1.10.0', '1.9.9', '版本已是最新'],
  ['2.3.1', '2.3.1', '版本已是最新'],
  ['2.3.1', undefined, '版本已是最新'],
])('version %s where the newest is %s: %s', async (own, newest, outcome) => {
  jest.spyOn(unit, 'getVersion').mockReturnValue(own);
  answer(common.getAppUpdate, () => [{ version: newest }]);
  const result = await session.checkAppVersion().then(
    () => 'offers an update',
    (error: Error) => error.message,
  );
  expect(result).toBe(outcome);
});

test.each([
  ['names nobody', {}, true],
  ['is for the signed-in account', { userName: 'wang' }, true],
  ['is for the same person in another company', { userName: 'wang2' }, true],
  ['is for somebody else', { userName: 'li' }, false],
])('a notification that %s', async (_, payload, expected) => {
  answer(account.getListByMobile, () => [{ userName: 'wang2', companyId: '8', companyName: '乙公司' }]);
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: staff });
  await expect(session.checkSameAccountPushMsg(payload)).resolves.toBe(expected);
});

test.each([
  [[1, 2], 1, 'ERP'],
  [[1, 2], 2, '交易'],
  [[2], 2, '交易'],
])('whoever holds the systems %j and goes to messaging from %i is led back to %s', (sysId, from, name) => {
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { ...staff, sysId } });
  switchSystem(from);
  switchSystem(7);
  expect(homeName()).toBe(name);
});
