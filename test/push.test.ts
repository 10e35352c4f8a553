import { account } from '@/api/account';
import { common } from '@/api/common';
import { connectApi, type Endpoint } from '@/api/endpoint';
import { holdTyped } from '@/components/base/typed';
import { guardWork } from '@/components/overlay/openWork';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { App } from '@/core/App';
import { config } from '@/core/config/config';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { alipushJumpDetail } from '@/documents/opening/alipushJumpDetail';
import { bindPushDevice } from '@/app/push/bindPushDevice';
import { openNotification } from '@/app/push/openNotification';
import { appStore } from '@/core/store/appStore';
import type { Authority, Company, UserInfo } from '@/core/store/records';
import { push, type PushPayload } from '@/platform/push';

jest.mock('@/platform/secrets', () => ({ getSecret: async () => null, setSecret: async () => {}, removeSecret: async () => {} }));

const answers = new Map<string, (body: any) => unknown>();
const answer = (endpoint: Endpoint<any, any>, reply: (body: any) => unknown) => answers.set(endpoint.path, reply);
const ask = async (path: string, body: unknown) => answers.get(path)?.(body);
connectApi({ get: ask, post: ask });

/** A navigator that notes which screens were opened, each with its parameters. */
let opened: { name: string; params?: any }[];
const navigator = {
  listeners: new Set<() => void>(),
  addListener(_event: 'state', listener: () => void) {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  },
  getRootState: () => ({ routes: opened }),
  reset({ routes }: { routes: typeof opened }) {
    opened = [...routes];
    this.listeners.forEach((listener) => listener());
  },
  navigate: (name: string, params: object) => void opened.push({ name, params }),
};

const wang: UserInfo = { token: 't', uname: 'wang', cid: '7', adminFlag: '1', sysId: [1, 17], companyStatus: 'examine_pass' };
const companies: Company[] = [
  { companyId: '8', companyName: '分公司', userName: 'wang8', adminFlag: '1' },
  { companyId: '9', companyName: '总公司', userName: 'wang9', adminFlag: '0' },
];
const leavePage = user.getVodidiMenu().menuList.find(({ path }) => path === 'VodidiUserLeave')!;
const authorities: Authority[] = [
  { authorityId: 31, authorityName: leavePage.name, authorityType: 'MID_MENU', accessUrl: leavePage.mPath, hasAuthFlag: true },
];

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation();
  jest.spyOn(unit.Toast, 'show').mockImplementation();
  opened = [{ name: 'Here' }];
  App.navigator = navigator as never;
  answers.clear();
  answer(account.loginSwitch, () => ({ ...wang, uname: 'wang8', cid: '8' }));
  answer(account.getUserAuthorityById, () => authorities);
  appStore.dispatch({ type: 'SET_SYSID', sysId: 1 });
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: wang });
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authorities });
  appStore.dispatch({ type: 'SET_COMPANYLIST', list: companies });
});

const json = JSON.stringify;
const chat = (chatMessageDto: object) => ({ sysId: '7', pushMessageType: 'CHAT', chatMessageDto: json(chatMessageDto) });
const approve = (approveMessageDto: object) => ({ pushMessageType: 'APPROVE', approveMessageDto: json(approveMessageDto) });
const leave = approve({ modelId: 31, approvalType: 'StaffVacationApproval', billNo: 'QJ1' });

const landing = { name: 'VodidiMainTab' };
const inChat = (params: object) => [landing, { name: 'YavelChatDetail', params }];
const stays = [{ name: 'Here' }];

it.each<[what: string, message: object, screens: object[]]>([
  [
    'a notice of the department',
    chat({ chatId: '5', chatType: 'DEPT_NOTICE' }),
    inChat({ id: '99', type: 6, title: '部门通知', name: '部门通知', groupType: 2, busType: 442 }),
  ],
  [
    'a message of a group without a name',
    chat({ chatId: '5', chatType: 'GROUP', groupType: 'PRE_SALES' }),
    inChat({ id: '5', type: 2, title: '群聊', name: '群聊', groupType: 6, busType: '' }),
  ],
  ['another message of the messaging system', { sysId: 7, pushMessageType: 'APPROVE' }, stays],
  ['a clock-in reminder', { pushMessageType: 'CHECK_IN' }, [landing, { name: 'VodidiDailyClockIn' }]],
  [
    'an approval',
    leave,
    [landing, { name: 'VodidiUserLeaveDetail', params: { dispatchNo: 'QJ1', _sourceType: 'approval', _status: 'Wait_Audit' } }],
  ],
  ['an approval on a page that is not granted', approve({ modelId: 99, approvalType: 'Order' }), [landing]],
  [
    'a lead, which the CRM home opens by itself',
    { sysId: 17, pushMessageType: 'NOTICE' },
    [{ name: 'CrmMainTab', params: { pushType: 'alipush' } }],
  ],
  ['a message for someone else in the company', { ...leave, userName: 'li', companyId: 7 }, stays],
  [
    'a company where the user has a usual account',
    { companyId: 8, pushMessageType: 'CHECK_IN' },
    [landing, { name: 'VodidiDailyClockIn' }],
  ],
  ['a system that the account does not hold', { sysId: 16, pushMessageType: 'CHECK_IN' }, stays],
  ['a system that there is not', { sysId: '1.5', pushMessageType: 'CHECK_IN' }, stays],
  ['such a system, in the company that the message is from', { companyId: 8, sysId: 16, pushMessageType: 'CHECK_IN' }, [landing]],
  ['a company where the user has only the main account', { companyId: 9, pushMessageType: 'CHECK_IN' }, stays],
  ['a message that cannot be read', { companyId: 8, pushMessageType: 'APPROVE', approveMessageDto: '{"modelId":' }, stays],
  ['a message that is no record', [], stays],
  ['a message about no record', { pushMessageType: 'APPROVE', approveMessageDto: '5' }, stays],
])('opens what it names: %s', async (_what, message, screens) => {
  // iOS delivers the fields as an object, Android as a text.
  for (const payload of [message, { title: '通知', extra: json(message) }]) {
    opened = [{ name: 'Here' }];
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: wang });
    await openNotification(payload as PushPayload);
    expect(opened).toMatchObject(screens);
    expect(opened).toHaveLength(screens.length);
  }
});

it('opens a chat among the others for whoever does not work in the ERP', async () => {
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { ...wang, sysId: [2] } });
  await openNotification(chat({ chatId: '5', chatType: 'SINGLE' }));
  expect(opened).toMatchObject([{ name: 'YavelMainTab' }, { name: 'YavelChatDetail', params: { id: '5' } }]);
});

it('leaves whoever is signed out by then at the login', async () => {
  answer(common.getPageConfigByBusType, () => {
    // The session has expired.
    user.logout();
    return Promise.reject('登录已过期，请重新登录');
  });
  await openNotification(leave);
  expect(opened).toMatchObject([{ name: 'Login' }]);
});

it('says that nobody has answered, instead of opening a record without what the server knows of it', async () => {
  const lost = '网络连接失败，请检查网络后重试';
  answer(common.getPageConfigByBusType, () => Promise.reject(lost));
  await openNotification(leave);
  expect(opened).toEqual(stays);
  expect(unit.Toast.show).toHaveBeenCalledWith(lost);
});

it('goes to the company that the notification is from', async () => {
  await openNotification({ companyId: 8, pushMessageType: 'CHECK_IN' });
  expect(appStore.getState().account.userInfo.cid).toBe('8');
});

it('leaves the user in their company and where they are, unless they give up what they have begun to type', async () => {
  let isBegun = false;
  const stop = guardWork(() => isBegun);
  holdTyped({}, () => (isBegun = true));
  const opening = openNotification({ companyId: 8, pushMessageType: 'CHECK_IN' });
  await new Promise((asked) => setTimeout(asked, 10));
  // The user doesn't answer the question.
  Layer.closeAll();
  await opening;
  stop();
  expect(opened).toEqual(stays);
  expect(appStore.getState().account.userInfo.cid).toBe('7');
});

it('waits for the answer to what is being sent, instead of calling it unsaved', async () => {
  let isOpen = true;
  const stop = guardWork(() => isOpen);
  ToastLoading.show('正在提交中...');
  const opening = openNotification({ pushMessageType: 'CHECK_IN' });
  await new Promise((asked) => setTimeout(asked, 10));
  expect(opened).toEqual(stays);
  // The dialog closes a moment after the toast.
  ToastLoading.hide();
  setTimeout(() => (isOpen = false), 10);
  await opening;
  stop();
  expect(opened).toMatchObject([landing, { name: 'VodidiDailyClockIn' }]);
});

it.each([
  ['shows the state that the record has by now', {}, 'ALREADY_FAIL', 'VodidiUserLeaveDetail', 'ALREADY_FAIL'],
  [
    'opens the detail of its own that a record has',
    { busType: 'AgencyCompanyApproval' },
    'DONE',
    'VodidiSalaryWithholdAgentDetail',
    'DONE',
  ],
  [
    'takes a decided group policy as valid',
    { pageName: 'VodidiSalePolicySeckillGroupDetail' },
    'DONE',
    'VodidiUserLeaveDetail',
    'ALREADY_VALID',
  ],
])('%s', async (_what, pageConfig, status, name, _status) => {
  answer(common.getPageConfigByBusType, () => ({ pageConfig: { url: '/x', ...pageConfig }, busData: { status, reason: '家事' } }));
  await openNotification(leave);
  expect(opened[1]).toMatchObject({ name, params: { authorityId: 31, reason: '家事', auditState: _status, _status } });
});

it.each<[what: string, handOver: object, route: string | undefined]>([
  ['a followed lead', { pushJumpParams: { approvalType: 'CRM_CUSTOMER_CLUE_TRACKING', modelId: 1139 } }, 'CrmCustomerClueTracking'],
  ['a followed customer', { pushJumpParams: { approvalType: 'CRM_CUSTOMER_CLUE_TRACKING', modelId: '1111' } }, 'CrmCustomerTracking'],
  ['a late report', { pushJumpParams: { approvalType: 'DELAYED_OR_MISSING' } }, 'VodidiControlReportDelayAttrDetail'],
  ['never a contract', { pushPath: 'VodidiSaleCustomerContractDetail' }, undefined],
  ['nothing for other parameters', { pushType: 'other', pushPath: 'VodidiUserLeave' }, undefined],
])('a landing screen opens %s', (_what, handOver, route) => {
  const navigate = jest.fn();
  alipushJumpDetail(navigate, { pushType: 'alipush', ...handOver });
  expect(navigate.mock.calls.map(([name]) => name)).toEqual(route ? [route] : []);
});

describe('binding the device', () => {
  const bound: object[] = [];
  beforeEach(() => {
    bound.length = 0;
    config.APPREVIEW = false;
    jest.spyOn(push, 'getDeviceId').mockResolvedValue('d1');
    answer(account.addPushDevice, (device) => void bound.push(device));
  });

  it.each([
    ['Redmi', 'Android', 'XIAOMI', 'ANDROID'],
    ['Apple', 'iPadOS', 'APNS', 'IPAD'],
    ['Nokia', 'Android', 'ACCS', 'ANDROID'],
    ['vivo', 'Android', 'ACCS', 'ANDROID'],
  ])('sends the channel of %s', async (brand, system, sendChannel, deviceType) => {
    config.aliyunpush = { ...config.aliyunpush, makers: { xiaomi: {} } };
    jest.spyOn(unit, 'getBrand').mockReturnValue(brand);
    jest.spyOn(unit, 'getSystemName').mockReturnValue(system);
    await bindPushDevice();
    expect(bound).toEqual([{ deviceId: 'd1', deviceType, sendChannel, sendTerminal: 'APP' }]);
  });

  it('binds it for the account in the company to which the user changes', async () => {
    await openNotification({ companyId: 8, pushMessageType: 'CHECK_IN' });
    expect(bound).toHaveLength(1);
  });

  it('binds none while a store reviews the application, and bothers nobody with a failure', async () => {
    answer(account.addPushDevice, () => Promise.reject('系统繁忙'));
    await expect(bindPushDevice()).resolves.toBeUndefined();
    config.APPREVIEW = true;
    answer(account.addPushDevice, (device) => void bound.push(device));
    await bindPushDevice();
    expect(bound).toEqual([]);
  });
});
