import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { RefreshControl } from 'react-native';
import { Provider } from 'react-redux';
import MomHome from '@/app/home/MomHome';
import MomMenu from '@/app/home/MomMenu';
import { VodidiHome } from '@/app/home/VodidiHome';
import type { PageProps } from '@/components/page/pageProps';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { Toast } from '@/core/overlay/Toast';
import { socket } from '@/core/socket';
import { appStore } from '@/core/store/appStore';
import { noDetail, tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { adding } from '@/documents/usual';
import { frame } from '../server/handlers/frame';
import { momHome } from '../server/handlers/mom/home';
import { comeBack, connectStandIn, open, press, tap } from './standIn';

jest.mock('@/chat/messagingStart', () => ({ startMessaging: () => () => {} }));

/** The routes of the pages that the user may open. */
let granted: string[];

const openHome = (Home: React.ComponentType<any>): jest.Mock =>
  open((props: PageProps) => (
    <Provider store={appStore}>
      <Home {...props} />
    </Provider>
  ));

beforeAll(() => {
  connectStandIn([{ account: { getUserAuthorityById: () => authoritiesOf(menuTables, granted) } }, frame, momHome]);
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { uname: 'chenyu', token: 't1' } });
  jest.spyOn(socket, 'momClientSocket').mockReturnValue({ connect: () => {}, disconnect: () => {} } as never);
});
beforeEach(() => {
  granted = [];
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: [] });
});

test.each([
  ['the work tab', VodidiHome, '出差报销', 'VodidiUserTravelCost'],
  ['manufacturing', MomHome, '点检', 'MomDeviceCheckManage'],
])('whoever was refused a page opens it once it is granted: %s', async (_where, Home, name, route) => {
  const navigate = openHome(Home);
  await comeBack(6);
  await tap(name);
  await screen.findByText('您没有该模块的使用权限，请联系管理员');
  Toast.hide();
  granted = [route];
  await tap(name);
  await waitFor(() => expect(navigate).toHaveBeenLastCalledWith(route, expect.objectContaining({ authorityId: expect.any(Number) })));
});

test('a home that is pulled down shows the pages that were granted meanwhile', async () => {
  openHome(MomMenu);
  await screen.findByText('您没有任何模块的使用权限，请联系管理员');
  granted = ['MomDeviceCheckManage'];
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await screen.findByText('点检');
});

test('whoever was refused to add a document does so once it is granted, in the same list', async () => {
  const route = 'VodidiControlOfficeSupplies';
  const sent = jest.fn(async () => {});
  const list = tab<object>({ title: '单据', list: { method: async () => [], body: {} }, detail: noDetail, facts: () => [] });
  const add = adding({ send: () => ({ method: sent, body: {} }) });
  const { authorityId } = authoritiesOf(menuTables, [route]).find(({ authorityType }) => authorityType === 'MID_MENU')!;
  open(listOf({ title: '单据', tabs: [list], add }), { authorityId });
  await press('新增');
  await screen.findByText('您没有新增权限，请联系管理员');
  expect(sent).not.toHaveBeenCalled();
  Toast.hide();
  granted = [route];
  await press('新增');
  await waitFor(() => expect(sent).toHaveBeenCalled());
});
