import { act, screen, waitFor } from '@testing-library/react-native';
import { addNetworkStateListener } from 'expo-network';
import React from 'react';
import { Provider } from 'react-redux';
import CrmHome from '@/app/home/CrmHome';
import { crmHomePages, crmPages, currentBills } from '@/app/home/crmPages';
import CrmMenuList from '@/app/home/CrmMenuList';
import type { PageProps } from '@/components/page/pageProps';
import { missAnswer } from '@/core/connection';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { CrmLoyaltyCustomerBirthday } from '@/screens/crm/customers/loyalty/CrmLoyaltyCustomerBirthday';
import { type ListedMessage, openedBy } from '@/screens/crm/customers/messages/messages';
import { crmCustomers } from '../../server/handlers/crm/customers';
import { crmHome } from '../../server/handlers/crm/home';
import { crmLoyalty } from '../../server/handlers/crm/loyalty';
import { frame } from '../../server/handlers/frame';
import { homeBillsOf, serveIn } from '../../server/world/homeBills';
import { comeBack, connectStandIn, open, press, tap } from '../standIn';

const allow = (routes?: string[]): void => void appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authoritiesOf(menuTables, routes) });

beforeAll(() => {
  connectStandIn([frame, crmHome, crmCustomers, crmLoyalty], 'chenjing');
  appStore.dispatch({ type: 'SET_SYSID', sysId: 17 });
});
afterEach(() => {
  homeBillsOf('chenjing').length = 0;
  Toast.hide();
});

const Home = (props: PageProps): React.ReactNode => (
  <Provider store={appStore}>
    <CrmHome {...props} />
  </Provider>
);

describe('the pages at hand', () => {
  test('a first visit chooses twelve, which stand apart from those of other systems', async () => {
    allow();
    expect(await crmHomePages.load()).toHaveLength(12);
    expect(homeBillsOf('chenjing')[0]).toMatchObject({ url: 'CrmCustomerClue', name: '线索客户', sort: 0 });
    serveIn(16);
    expect(homeBillsOf('chenjing')).toEqual([]);
    serveIn(0);
  });

  test('a bill without a route gets it once, and the others stay', async () => {
    allow(['CrmCustomerClue', 'CrmProjectList']);
    const [clue, project] = crmPages.menu().filter(({ path }) => path);
    homeBillsOf('chenjing').push({ id: '1', authId: project!.authorityId }, { id: '2', authId: clue!.authorityId, url: clue!.path });
    const send = jest.spyOn(frame.account, 'addMomActionBillsByUid');
    expect((await crmHomePages.load())?.map(({ url }) => url)).toEqual(['CrmProjectList', 'CrmCustomerClue']);
    await crmHomePages.load();
    expect(send.mock.calls.map(([{ actionBills }]) => actionBills.map(({ url }) => url))).toEqual([['CrmProjectList']]);
    send.mockRestore();
  });

  test('a page is known by its authority or its route, and stands there once', () => {
    const granted = [
      { name: '甲', path: 'A', authorityId: 1 },
      { name: '乙', path: 'B', authorityId: 2 },
    ];
    const bills = [{ authId: 9, url: 'B' }, { authId: 1, url: 'Old' }, { authId: 2, url: 'B' }, { authId: 8, url: 'Gone' }, { authId: 7 }];
    expect(currentBills(granted, bills)).toEqual([
      { authId: 2, url: 'B' },
      { authId: 1, url: 'A' },
    ]);
  });

  test('all can be removed where they are arranged, even when an answer is lost', async () => {
    allow(['CrmCustomerClue', 'CrmProjectList']);
    await crmHomePages.load();
    const remove = frame.account.deleteMomActionBillsByUid;
    jest.spyOn(frame.account, 'deleteMomActionBillsByUid').mockImplementationOnce((asked, userName) => {
      remove(asked, userName);
      throw '网络连接失败';
    });
    open(CrmMenuList);
    await press('移除 线索客户');
    await waitFor(() => expect(screen.queryByLabelText('移除 线索客户')).toBeNull());
    await act(() => new Promise((resolve) => setTimeout(resolve, 450)));
    await press('移除 客户项目');
    await screen.findByText('还没有常用功能，请在下方添加');
    expect(homeBillsOf('chenjing')).toEqual([]);
  });
});

test('a notification that has opened the system leads on to its record', async () => {
  const named = { approvalType: 'CRM_CUSTOMER_CLUE_TRACKING', modelId: '1139' };
  const navigate = open(Home, { pushType: 'alipush', pushPath: '', pushJumpParams: named });
  await screen.findByText('最新消息提醒');
  expect(navigate.mock.calls).toEqual([['CrmCustomerClueTracking', expect.objectContaining(named)]]);
  await tap('资料');
  expect(navigate).toHaveBeenLastCalledWith('CrmCommonDocumentList', undefined);
});

test('whoever comes back after the night is greeted anew', async () => {
  const hour = jest.spyOn(Date.prototype, 'getHours').mockReturnValue(17);
  open(Home);
  await screen.findByText(/，下午好$/);
  hour.mockReturnValue(8);
  await comeBack(900);
  await screen.findByText(/，上午好$/);
  hour.mockRestore();
});

test('a home that could not be read when the phone woke up is read once there is a network', async () => {
  const read = jest.spyOn(crmHome.crmCustomerVisit, 'statisticsEmployeeRecord');
  open(Home);
  await waitFor(() => expect(read).toHaveBeenCalledTimes(1));
  missAnswer();
  const [[tellOfNetwork]] = (addNetworkStateListener as jest.Mock).mock.calls;
  await act(async () => tellOfNetwork({ type: 'WIFI', isConnected: true }));
  await waitFor(() => expect(read).toHaveBeenCalledTimes(2));
});

test('whoever comes back after the night reads whose birthday it is by now', async () => {
  const read = jest.spyOn(crmLoyalty.crmSatisfaction, 'getCustomerBirthdayPage');
  open(CrmLoyaltyCustomerBirthday);
  await screen.findByText(/^共有/);
  await comeBack(900);
  expect(read).toHaveBeenCalledTimes(2);
});

describe('a message', () => {
  const customer = { customerId: '5', customerName: '春晖装饰' };

  test.each<[string, ListedMessage, string[]]>([
    ['of an order', { newsType: 'ORDER', orderNo: 'XS1' }, ['CrmCommonCustomerOperationView']],
    ['of a visit', { newsType: 'VISIT', visitId: '7' }, ['CrmBusinessTripTaskApplyVisit']],
    ['of a tracking', { newsType: 'TRACK', customerTrackType: 'CLUE', ...customer }, ['CrmCustomerTrackingDetail']],
    ['of a tracking of no known type', { newsType: 'TRACK', ...customer }, []],
    ['of an activity', { newsType: 'TASK' }, ['CrmMessageDetail']],
    ['of a lead', { newsType: 'CLUE' }, ['CrmCustomerClueTracking']],
    [
      'of a tracked customer',
      { newsType: 'CUSTOMER', customerTrackType: 'HAS_COOPERATION', ...customer },
      ['CrmCustomerTrackingDetail', 'CrmCustomerTracking'],
    ],
    ['of a receipt', { newsType: 'RECEIPT', ...customer }, []],
    ['of a kind that nobody knows', {}, []],
  ])('%s opens its record', (_name, message, routes) => expect(openedBy(message).map(([route]) => route)).toEqual(routes));

  test.each<[ListedMessage, string]>([
    [{ newsType: 'ORDER' }, '订单号不能为空'],
    [{ newsType: 'VISIT' }, 'id不能为空'],
    [{ newsType: 'TRACK', customerTrackType: 'CLUE' }, '客户名称不能为空'],
  ])('%j opens nothing', (message, reason) => expect(() => openedBy(message)).toThrow(reason));
});
